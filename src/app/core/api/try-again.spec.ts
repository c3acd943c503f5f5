import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, onTestFinished, vi } from 'vitest';

import type { Failure } from '../errors/connection-lost';
import { tryAgainWhenBack } from './try-again';

const failure = signal<Failure | null>(null);
const tryAgain = vi.fn();

@Component({ selector: 'app-part', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
class PartComponent {
  constructor() {
    tryAgainWhenBack(failure, tryAgain);
  }
}

@Component({
  selector: 'app-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PartComponent],
  template: '<app-part />',
})
class PageComponent {}

const LOST = { status: 0 };
const REFUSED = { status: 500 };
const reconnect = () => window.dispatchEvent(new Event('online'));
const wake = () => document.dispatchEvent(new Event('visibilitychange'));
const enter = (page: HTMLElement) => page.dispatchEvent(new CustomEvent('ionViewWillEnter'));
const leave = (page: HTMLElement) => page.dispatchEvent(new CustomEvent('ionViewWillLeave'));
const cover = (page: HTMLElement) => {
  leave(page);
  page.classList.add('ion-page-hidden');
};
const uncover = (page: HTMLElement) => {
  page.classList.remove('ion-page-hidden');
  enter(page);
};
const loadByItself = () => {
  failure.set({ status: 0 });
};

it.each<[string, Failure | null, ((page: HTMLElement) => unknown)[], number]>([
  ['when the connection is back', LOST, [reconnect], 1],
  ['once for a connection that comes and goes', LOST, [reconnect, reconnect, reconnect], 1],
  ['when the phone wakes', REFUSED, [wake], 1],
  ['when the member comes back to the page', REFUSED, [leave, enter], 1],
  ['not when the page is shown for the first time', LOST, [enter], 0],
  ['once the page is no longer covered', LOST, [cover, reconnect, uncover], 1],
  ['not while it is covered', LOST, [cover, reconnect], 0],
  [
    'not once it is gone',
    LOST,
    [
      (page) => {
        page.remove();
      },
      reconnect,
    ],
    0,
  ],
  ['not when another page is shown', LOST, [() => enter(document.createElement('i'))], 0],
  ['not for a connection that was not the cause', REFUSED, [reconnect], 0],
  ['not when the page has just tried itself', LOST, [leave, enter, loadByItself], 0],
  ['not when nothing failed', null, [leave, enter, reconnect], 0],
])('what failed is tried again %s', (_, cause, events, times) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  tryAgain.mockClear();
  failure.set(cause);
  const fixture = TestBed.createComponent(PageComponent);
  fixture.detectChanges();
  for (const happen of events) {
    happen(fixture.nativeElement as HTMLElement);
  }
  vi.advanceTimersByTime(1000);
  expect(tryAgain).toHaveBeenCalledTimes(times);
});
