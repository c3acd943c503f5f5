import type { HttpErrorResponse } from '@angular/common/http';
import { catchError, defer, finalize, type MonoTypeOperatorFunction, tap } from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import type { ErrorHandlingOptions, ErrorService } from './error.service';

/**
 * Shows a message if the call fails, or if the server refuses with a reason. `options` can change that. The caller gets
 * no error: a failed call completes without a reply, and a refusal arrives like any other reply.
 */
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

/** Calls `callback` with true when the call starts, and with false when it ends, fails or is cancelled. */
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
