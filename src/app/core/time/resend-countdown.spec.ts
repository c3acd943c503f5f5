import { expect, it, onTestFinished, vi } from 'vitest';

import { resendCountdown } from './resend-countdown';

it('the countdown to a new code goes on if the clock is set back by an hour', () => {
  vi.useFakeTimers();
  onTestFinished(() => {
    vi.useRealTimers();
  });
  const seconds: number[] = [];
  const countdown = resendCountdown().subscribe((left) => seconds.push(left));
  vi.advanceTimersByTime(1001);
  vi.setSystemTime(Date.now() - 60 * 60 * 1000);
  vi.advanceTimersByTime(1000);
  countdown.unsubscribe();
  const [first = 0] = seconds;
  expect(seconds).toEqual([first, first - 1, first - 2]);
});
