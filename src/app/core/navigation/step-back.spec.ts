import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { expect, it, vi } from 'vitest';

import { handlePhoneBack } from './step-back';

const closeMap = vi.fn();

@Component({
  selector: 'app-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
class MapComponent {
  constructor() {
    handlePhoneBack(() => false, closeMap);
  }
}

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MapComponent],
  template: '<div id="tabs"><div id="desks"><app-map /></div></div>',
})
class TabsComponent {}

it('Back does not close the map of a hidden tab after the member has returned to the tabs from another page', () => {
  let pressBack: (passOn: () => void) => void = vi.fn();
  const subscribeWithPriority = (_: number, press: typeof pressBack) => {
    pressBack = press;
    return { unsubscribe: vi.fn() };
  };
  TestBed.configureTestingModule({
    providers: [{ provide: Platform, useValue: { backButton: { subscribeWithPriority } } }],
  });
  const element = TestBed.createComponent(TabsComponent).nativeElement as HTMLElement;
  const send = (page: string, event: string) =>
    element.querySelector(page)?.dispatchEvent(new CustomEvent(event));
  const passOn = vi.fn();
  pressBack(passOn);
  expect(closeMap).toHaveBeenCalledOnce();

  // The member opens Home, and from there a page outside the tabs.
  send('#desks', 'ionViewWillLeave');
  element.querySelector('#desks')?.classList.add('ion-page-hidden');
  send('#tabs', 'ionViewWillLeave');
  send('#tabs', 'ionViewWillEnter');
  pressBack(passOn);
  expect(closeMap).toHaveBeenCalledOnce();
  expect(passOn).toHaveBeenCalledOnce();
});
