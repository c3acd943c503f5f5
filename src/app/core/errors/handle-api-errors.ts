import type { HttpErrorResponse } from '@angular/common/http';
import { catchError, defer, finalize, type MonoTypeOperatorFunction, tap } from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import type { ErrorHandlingOptions, ErrorService } from './error.service';

/** For screens that decide themselves what the member sees; a refusal still reaches the caller. */
export function handleApiErrors<T extends ApiResponse>(
  errorService: ErrorService,
  options: ErrorHandlingOptions = {},
): MonoTypeOperatorFunction<T> {
  return (source) =>
    source.pipe(
      catchError((failure: HttpErrorResponse) =>
        errorService.handleHTTPResponseError(failure, options),
      ),
      tap((reply) => {
        errorService.handleHTTPResponseSuccessFalse(reply, options);
      }),
    );
}

/** Tells whether the call is under way, however it ends. */
export function toggleLoader<T>(
  callback: (isLoading: boolean) => void,
): MonoTypeOperatorFunction<T> {
  return (source) =>
    defer(() => {
      callback(true);
      return source;
    }).pipe(
      finalize(() => {
        callback(false);
      }),
    );
}
