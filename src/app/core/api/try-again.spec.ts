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
const enterAnother = (page: HTMLElement) => {
  const other = document.createElement('i');
  page.after(other);
  enter(other);
  other.remove();
};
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
  [
    'a lost connection, tryAgainWhenBack calls `tryAgain` when the connection is back',
    LOST,
    [reconnect],
    1,
  ],
  [
    'a lost connection, tryAgainWhenBack calls `tryAgain` only once if the connection comes back several times',
    LOST,
    [reconnect, reconnect, reconnect],
    1,
  ],
  ['a failure, tryAgainWhenBack calls `tryAgain` when the phone wakes up', REFUSED, [wake], 1],
  [
    'a failure, tryAgainWhenBack calls `tryAgain` when the member comes back to the page',
    REFUSED,
    [leave, enter],
    1,
  ],
  [
    'a failure, tryAgainWhenBack does not call `tryAgain` when the page is shown for the first time',
    LOST,
    [enter],
    0,
  ],
  [
    'a failure, tryAgainWhenBack calls `tryAgain` when the member comes back to a page that was under another page',
    LOST,
    [cover, reconnect, uncover],
    1,
  ],
  [
    'a failure, tryAgainWhenBack does not call `tryAgain` while the page is under another page',
    LOST,
    [cover, reconnect],
    0,
  ],
  [
    'a failure, tryAgainWhenBack does not call `tryAgain` if the page has been removed',
    LOST,
    [
      (page) => {
        page.remove();
      },
      reconnect,
    ],
    0,
  ],
  [
    'a failure, tryAgainWhenBack does not call `tryAgain` when the member opens another page',
    LOST,
    [leave, enterAnother],
    0,
  ],
  [
    'a reply with status 500, tryAgainWhenBack does not call `tryAgain` when the connection comes back',
    REFUSED,
    [reconnect],
    0,
  ],
  [
    'a failure, tryAgainWhenBack does not call `tryAgain` if the page itself has just tried again',
    LOST,
    [leave, enter, loadByItself],
    0,
  ],
  [
    'a load without a failure, tryAgainWhenBack does not call `tryAgain`',
    null,
    [leave, enter, reconnect],
    0,
  ],
])('after %s', (_, cause, events, times) => {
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
