import { map, type Observable, scan, takeWhile, timer } from 'rxjs';

import { AppLimits } from '../constants/app-limits';

/**
 * Counts down the seconds until a code or link can be sent again. It reads the clock each time, because an iPhone stops
 * all timers while the member is in another app.
 */
export function resendCountdown(): Observable<number> {
  const end = Date.now() + AppLimits.RESEND_OTP_TIMING * 1000;
  return timer(0, 1000).pipe(
    map(() => Math.max(0, Math.round((end - Date.now()) / 1000))),
    // If the clock is set back, count on without it.
    scan((left, seconds) => Math.min(left - 1, seconds)),
    takeWhile((seconds) => seconds > 0, true),
  );
}
