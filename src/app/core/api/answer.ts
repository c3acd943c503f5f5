import { catchError, firstValueFrom, type Observable, of } from 'rxjs';

import type { ApiResponse } from './api-response.model';
import { isExpiredSession } from './reply';

/** Null for a call that got no answer. The end of the session is one, also for what was not sent any more. */
export function answerTo<T>(call: Observable<T>): Promise<T | null> {
  const answer = (failure: unknown) => of(isExpiredSession(failure) ? (failure as T) : null);
  return firstValueFrom(call.pipe(catchError(answer)), { defaultValue: null });
}

/** For whoever must know why: what is left of a failed call is no good reply, but may name the reason. */
export function answerOrFailure<T>(call: Observable<ApiResponse<T>>): Promise<ApiResponse<T>> {
  return firstValueFrom(call.pipe(catchError((failure: ApiResponse<T>) => of(failure))));
}
