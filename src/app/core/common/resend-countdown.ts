import { map, type Observable, takeWhile, timer } from 'rxjs';

import { AppLimits } from '../constants/app-limits';

/**
 * The seconds until a code or link may be sent again, by the clock: an iPhone stops all timers while its owner
 * reads the message.
 */
export function resendCountdown(): Observable<number> {
  const end = Date.now() + AppLimits.RESEND_OTP_TIMING * 1000;
  return timer(0, 1000).pipe(
    map(() => Math.max(0, Math.round((end - Date.now()) / 1000))),
    takeWhile((seconds) => seconds > 0, true),
  );
}
