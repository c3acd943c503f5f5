import { catchError, firstValueFrom, type Observable, of, throwError } from 'rxjs';

import type { ApiResponse } from './api-response.model';
import { isExpiredSession, refusalIn } from './reply';

/** Null for a call that got no answer. The end of the session is one, also for what was not sent any more. */
export function answerTo<T>(call: Observable<T>): Promise<T | null> {
  const answer = (failure: unknown) => of(isExpiredSession(failure) ? (failure as T) : null);
  return firstValueFrom(call.pipe(catchError(answer)), { defaultValue: null });
}

/** The same where a refusal counts as an answer in whichever form it comes. */
export function answerOrRefusal<Reply>(call: Observable<Reply>): Promise<Reply | null> {
  const refusal = (failure: unknown) => {
    const reply = refusalIn(failure) as Reply | undefined;
    return reply ? of(reply) : throwError(() => failure);
  };
  return answerTo(call.pipe(catchError(refusal)));
}

/** For whoever must know why: what is left of a failed call is no good reply, but may name the reason. */
export function answerOrFailure<T>(call: Observable<ApiResponse<T>>): Promise<ApiResponse<T>> {
  return firstValueFrom(call.pipe(catchError((failure: ApiResponse<T>) => of(failure))));
}
