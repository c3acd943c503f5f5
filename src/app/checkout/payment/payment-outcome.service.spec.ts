import { TestBed } from '@angular/core/testing';
import { Router, UrlSerializer } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { expect, it, vi } from 'vitest';

import { countOverlayClosings } from '../../core/overlays/overlays';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { EDIT_BOOKING, getPaymentErrorModalConfig } from '../booking-failure-modals';
import { PaymentOutcomeService } from './payment-outcome.service';
import { type PendingPayment, PendingPaymentsService } from './pending-payments.service';

it.each([
  [
    '/checkout/c/summary?redirectUrl=%252Ftavlo%252Fbook%252Fb',
    ['/tavlo/book/b'],
    'the page that `redirectUrl` in the address names',
  ],
  ['/checkout/c/summary', [], 'no page if there is no `redirectUrl`'],
  ['/tabs/feed', ['/tavlo/book/earlier'], 'the booking that needed the credits, if Home is open'],
])('closing the message about an earlier credit purchase on $0 opens $2', async (url, pages) => {
  // While the screen is not blocked, a second tap can open another page, which cancels this navigation.
  const navigateForward = vi.fn<(page: string) => Promise<boolean>>(() =>
    Promise.resolve(screen.isBlocked()),
  );
  const parseUrl = (address: string) => TestBed.inject(UrlSerializer).parse(address);
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: { url, parseUrl } },
      { provide: NavController, useValue: { navigateForward } },
      {
        provide: PendingPaymentsService,
        useValue: { isOwn: () => true, remove: () => Promise.resolve(true) },
      },
    ],
  });
  const screen = TestBed.inject(ScreenBlockService);
  const modal = TestBed.inject(GenericStatusModalService);
  const message = { heading: 'Payment Successful!', buttonConfigs: [{ label: 'Continue' }] };
  const redirectUrl = '%2Ftavlo%2Fbook%2Fearlier';
  const payment = { amount: 823.05, redirectUrl } as PendingPayment;
  await TestBed.inject(PaymentOutcomeService).showLateOutcome(payment, { type: 'TOLD', message });
  expect(modal.genericStatusModalConfig?.instruction).toContain('₹823.05');
  const before = countOverlayClosings();
  modal.reportOpened();
  await vi.waitUntil(() => !screen.isBlocked(), 10_000);
  modal.didDismiss$.next({});
  await new Promise((resolve) => setTimeout(resolve));
  expect(navigateForward.mock.calls.map(([page]) => page)).toEqual(pages);
  expect(countOverlayClosings() - before, 'so that what is being typed is kept').toBe(pages.length);
});

it.each([
  [
    'a refused booking has only the button "Close"',
    { heading: 'Sold Out!', buttonConfigs: [EDIT_BOOKING] },
    ['Close'],
  ],
  [
    'a refused payment has the buttons "Close" and "Go to home"',
    getPaymentErrorModalConfig(),
    ['Close', 'Go to home'],
  ],
])(
  'the message about %s if the result arrives after the member has stopped waiting for it',
  async (_, message, buttons) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useValue: {} },
        {
          provide: PendingPaymentsService,
          useValue: { isOwn: () => true, remove: () => Promise.resolve(true) },
        },
      ],
    });
    const payment = { amount: 590 } as PendingPayment;
    const outcome = { type: 'REFUSED' as const, reason: 'INVENTORY', message };
    await TestBed.inject(PaymentOutcomeService).showLateOutcome(payment, outcome);
    const { buttonConfigs } = TestBed.inject(GenericStatusModalService).genericStatusModalConfig!;
    expect(buttonConfigs.map(({ label }) => label)).toEqual(buttons);
  },
);
