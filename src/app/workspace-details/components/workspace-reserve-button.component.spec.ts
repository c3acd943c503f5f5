import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import {
  WorkspaceReserveButtonComponent,
  type WorkspaceReserveButtonConfig,
} from './workspace-reserve-button.component';

const config: WorkspaceReserveButtonConfig = {
  buttonLabel: 'Book Now',
  pricingLabel: 'Price',
  showLoader: false,
  offerTag: '20% Off',
};

function show(change: Partial<WorkspaceReserveButtonConfig>) {
  const fixture = TestBed.createComponent(WorkspaceReserveButtonComponent);
  fixture.componentRef.setInput('config', { ...config, ...change });
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  const text = (selector: string) =>
    element.querySelector(selector)?.textContent.trim().replace(/\s+/g, ' ');
  return { fixture, element, text };
}

it.each([
  [{ credits: 400, rackCredits: 500 }, '500 credits', '20% Off', '400 credits'],
  [
    { credits: 400, rackCredits: 500, isFreeTrialAvailable: true },
    '500 credits',
    'Free Trial',
    'FREE',
  ],
  [{ credits: 400, isFreeTrialAvailable: true }, '400 credits', 'Free Trial', 'FREE'],
  [{ credits: 0, rackCredits: 500 }, '500 credits', '100% Off', '0 credits - FREE'],
  [{}, undefined, undefined, '0 credits - FREE'],
  [{ credits: 500, rackCredits: 500 }, undefined, undefined, '500 credits'],
  [{ credits: 1234.4 }, undefined, undefined, '1,234 credits'],
])('shows "$3" for the price data %j', (price, former, offer, now) => {
  const { text } = show(price);
  expect([text('s'), text('.offer'), text('strong')]).toEqual([former, offer, now]);
});

it.each([{ showLoader: true }, { disabled: true }])(
  'ignores taps when its config contains $0',
  (state) => {
    const { fixture, element } = show({});
    const reserved = vi.fn();
    fixture.componentInstance.primaryCallback.subscribe(reserved);
    const tap = () => element.querySelector<HTMLElement>('app-button button')?.click();
    tap();
    expect(reserved).toHaveBeenCalledOnce();
    fixture.componentRef.setInput('config', { ...config, ...state });
    fixture.detectChanges();
    tap();
    expect(reserved).toHaveBeenCalledOnce();
  },
);
