import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { defer, EMPTY, of, Subject, throwError } from 'rxjs';
import { expect, it, onTestFinished, vi } from 'vitest';

import { GlobalService } from '../common/global.service';
import { CONNECTION_LOST } from '../errors/connection-lost';
import { LatestRequest } from './latest-request';

it.each([
  ['after a lost connection', throwError(() => ({ status: 0 })), 0],
  [
    'after a lost connection, even if a service has already shown the offline message',
    throwError(() => new Error(CONNECTION_LOST)),
    0,
  ],
  ['after an error without a status', throwError(() => new Error('No')), null],
  ['if the first call ended without an answer', EMPTY, null],
  ['after a 401', of({ status: 401 }), null],
])('retry() sends the request again %s', (_, lost, status) => {
  const request = TestBed.runInInjectionContext(() => new LatestRequest());
  const answers = [lost, of('here')];
  const next = vi.fn();
  const call = vi.fn(() => answers.shift() ?? EMPTY);
  request.send(defer(call), { next, error: () => undefined });
  expect(request.failure()).toEqual({ status });
  request.retry();
  expect(next).toHaveBeenCalledExactlyOnceWith('here');
  expect([request.failure(), request.isLoading()]).toEqual([null, false]);
});

@Component({ selector: 'app-page', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
class PageComponent {
  readonly content = signal('');
  readonly request = new LatestRequest(this.content);
}

it('LatestRequest stops its request when the member leaves the page, and sends it again when they come back', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const fixture = TestBed.createComponent(PageComponent);
  const { request } = fixture.componentInstance;
  const happen = (event: string) =>
    (fixture.nativeElement as HTMLElement).dispatchEvent(new CustomEvent(event));
  const answers = [new Subject(), new Subject()];
  const call = vi.fn((): Subject<unknown> => answers[call.mock.calls.length - 1]!);
  const next = vi.fn();
  request.send(defer(call), { next });

  happen('ionViewWillLeave');
  answers[0]!.next('late');
  vi.advanceTimersByTime(1000);
  expect([next.mock.calls, request.isLoading(), request.failure()]).toEqual([[], true, null]);

  happen('ionViewWillEnter');
  vi.advanceTimersByTime(1000);
  answers[1]!.next('here');
  answers[1]!.complete();
  expect(next).toHaveBeenCalledExactlyOnceWith('here');

  happen('ionViewWillLeave');
  happen('ionViewWillEnter');
  vi.advanceTimersByTime(1000);
  expect(call).toHaveBeenCalledTimes(2);
  expect(request.isLoading()).toBe(false);
});

it.each<[string, unknown, number]>([
  ['shows a message if a refresh fails with 502', { status: 502 }, 1],
  ['shows no message if a refresh fails with 403, because the sign-in opens', { status: 403 }, 0],
  [
    'shows no message if a refresh fails with 401, because the session has ended',
    { status: 401 },
    0,
  ],
])('a page that already has content %s', (_, failure, times) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const mention = vi.fn().mockResolvedValue(true);
  TestBed.configureTestingModule({
    providers: [{ provide: GlobalService, useValue: { queueToast: mention } }],
  });
  const fixture = TestBed.createComponent(PageComponent);
  const { content, request } = fixture.componentInstance;
  const page = fixture.nativeElement as HTMLElement;
  const read = () => {
    request.send(throwError(() => failure));
  };
  read();
  expect(mention, 'the page offers another try').not.toHaveBeenCalled();

  content.set('here');
  read();
  expect(mention).toHaveBeenCalledTimes(times);
  document.dispatchEvent(new Event('visibilitychange'));
  vi.advanceTimersByTime(1000);
  expect(mention, 'tried again by itself').toHaveBeenCalledTimes(times);

  page.classList.add('ion-page-hidden');
  read();
  expect(mention, 'beneath another page').toHaveBeenCalledTimes(times);
  page.classList.remove('ion-page-hidden');
  document.dispatchEvent(new Event('visibilitychange'));
  vi.advanceTimersByTime(1000);
  expect(mention, 'told when the page is seen').toHaveBeenCalledTimes(2 * times);
});
