import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EMPTY, type Observable, throwError } from 'rxjs';

import type { ApiResponse } from '../api/api-response.model';
import { isExpiredSession } from '../api/reply';
import { GlobalService, NO_REASON } from '../common/global.service';
import { ApiErrorKind } from './api-error.model';
import { CONNECTION_LOST, isConnectionLost } from './connection-lost';
import { reportMistake } from './report-mistake';

export interface ErrorHandlingOptions {
  /** Replaces the message that the service would show. */
  message?: string;
  closable?: boolean;
  silent?: boolean;
  onError?: (info: ApiErrorInfo) => void;
}

export interface QuietOption {
  /** Whether to show no message when the call fails. The caller gets the error, and decides what to show. */
  isQuiet?: boolean;
}

export interface ApiErrorInfo {
  kind: ApiErrorKind;
  message: string;
  res?: ApiResponse;
  httpError?: HttpErrorResponse;
}

/** Turns failed calls and refusals into messages for the member. */
@Injectable({ providedIn: 'root' })
export class ErrorService {
  private readonly global = inject(GlobalService);

  getErrorMessage(failure: unknown): string {
    if (typeof failure === 'string') {
      return failure;
    }
    reportMistake(failure);
    const { status, message = '' } = (failure ?? {}) as Partial<HttpErrorResponse>;
    const body: unknown = (failure as Partial<HttpErrorResponse> | null)?.error;
    if (isConnectionLost(failure)) {
      return CONNECTION_LOST;
    }
    const reason = (body as Partial<ApiResponse> | null | undefined)?.reason;
    if (reason) {
      return `An error occurred: ${reason}`;
    }
    if (typeof body === 'string' && body) {
      return `An error occurred. ${body}`;
    }
    // Leave out the address of the call, because it means nothing to the member.
    return status === undefined
      ? NO_REASON
      : `Server returned code: ${status}, error message is: ${message.replace(/ for .*: /, ': ')}`;
  }

  /** For `catchError`: shows a toast, and fails with its text. If the session has ended, fails without a toast. */
  readonly handleError = (failure: unknown): Observable<never> => {
    if (isExpiredSession(failure)) {
      return throwError(() => failure);
    }
    const message = this.getErrorMessage(failure);
    void this.global.presentToast(message, true);
    return throwError(() => message);
  };

  /** Ignores a success and the end of the session. Handles all other replies, also `null`, as refusals. */
  handleHTTPResponseSuccessFalse(
    res: ApiResponse | null,
    options: ErrorHandlingOptions = {},
  ): void {
    if (res?.success || isExpiredSession(res)) {
      return;
    }
    const message = options.message ?? res?.reason ?? '';
    if (message && !options.silent) {
      void this.global.presentToast(message, options.closable ?? false);
    }
    options.onError?.({ kind: ApiErrorKind.SUCCESS_FALSE, message, res: res ?? undefined });
  }

  handleHTTPResponseError(
    httpError: HttpErrorResponse,
    options: ErrorHandlingOptions = {},
  ): Observable<never> {
    const message = options.message ?? this.getErrorMessage(httpError);
    const isOver = isExpiredSession(httpError);
    if (!options.silent && !isOver) {
      void this.global.presentToast(message, options.closable ?? true);
    }
    if (!isOver) {
      options.onError?.({ kind: ApiErrorKind.HTTP_ERROR, message, httpError });
    }
    return EMPTY;
  }
}
