import { catchError, firstValueFrom, type Observable, of } from 'rxjs';

import type { ApiResponse } from './api-response.model';

/** Null for a call that got no answer. */
export function answerTo<T>(call: Observable<T>): Promise<T | null> {
  return firstValueFrom(call.pipe(catchError(() => of(null))), { defaultValue: null });
}

/** For whoever must know why: what is left of a failed call is no good reply, but may name the reason. */
export function answerOrFailure<T>(call: Observable<ApiResponse<T>>): Promise<ApiResponse<T>> {
  return firstValueFrom(call.pipe(catchError((failure: ApiResponse<T>) => of(failure))));
}
