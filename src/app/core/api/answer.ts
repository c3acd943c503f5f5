import { catchError, firstValueFrom, type Observable, of, throwError } from 'rxjs';

import { reportMistake } from '../errors/report-mistake';
import type { ApiResponse } from './api-response.model';
import { isExpiredSession, refusalIn } from './reply';

/** Returns the reply, or null if there is none. Returns the 401 if the session has ended: see `isExpiredSession`. */
export function answerOrNull<T>(call: Observable<T>): Promise<T | null> {
  const answer = (failure: unknown) => {
    reportMistake(failure);
    return of(isExpiredSession(failure) ? (failure as T) : null);
  };
  return firstValueFrom(call.pipe(catchError(answer)), { defaultValue: null });
}

/** Like `answerOrNull`, but also returns the reply of a server that refuses with an HTTP error. See `refusalIn`. */
export function answerOrRefusal<Reply>(call: Observable<Reply>): Promise<Reply | null> {
  const refusal = (failure: unknown) => {
    const reply = refusalIn(failure) as Reply | undefined;
    return reply ? of(reply) : throwError(() => failure);
  };
  return answerOrNull(call.pipe(catchError(refusal)));
}

/** Returns the reply, or the error of a failed call, which may contain the reason. */
export function answerOrFailure<T>(call: Observable<ApiResponse<T>>): Promise<ApiResponse<T>> {
  return firstValueFrom(call.pipe(catchError((failure: ApiResponse<T>) => of(failure))));
}
