import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import {
  catchError,
  filter,
  of,
  type OperatorFunction,
  switchMap,
  throwError,
  timeout,
} from 'rxjs';

import { isRecord, removeNulls } from '../common/records';
import { hasData } from './reply';

const LONGEST_WAIT = 30_000;
/** Longer than `LONGEST_WAIT`, because photos are large and some networks are slow. */
const LONGEST_UPLOAD = 180_000;

/**
 * Lets only real answers of the server pass. A late or empty answer counts as a lost connection, and so does a web
 * page, such as the sign-in of a Wi-Fi. The server may still have done its work.
 */
export function requireServerReply(
  request: HttpRequest<unknown>,
  needsData: boolean,
): OperatorFunction<HttpEvent<unknown>, HttpResponse<unknown>> {
  const noAnswer = (error?: unknown) =>
    new HttpErrorResponse({
      error,
      status: 0,
      statusText: 'No answer',
      url: request.urlWithParams,
    });
  return (events) =>
    events.pipe(
      filter((event) => event instanceof HttpResponse),
      timeout({
        first: request.body instanceof FormData ? LONGEST_UPLOAD : LONGEST_WAIT,
        with: () => throwError(noAnswer),
      }),
      catchError((failure: unknown) =>
        throwError(() => (isUnreadableReply(failure) ? noAnswer(failure) : failure)),
      ),
      switchMap((response) => {
        const { body } = response;
        if (!isAnswer(body, needsData)) {
          if (isRecord(body)) {
            reportError(new Error(`A successful reply without data: ${request.url}`));
          }
          return throwError(() => noAnswer(body));
        }
        removeNulls(body);
        return of(response);
      }),
    );
}

function isUnreadableReply(failure: unknown): boolean {
  if (!(failure instanceof HttpErrorResponse) || [401, 403].includes(failure.status)) {
    return false;
  }
  const body: unknown = failure.error;
  // An error with a 2xx status means that the body could not be read as JSON.
  return Math.floor(failure.status / 100) === 2 || (typeof body === 'string' && /^\s*</.test(body));
}

function isAnswer(body: unknown, needsData: boolean): body is Record<string, unknown> {
  if (!isRecord(body)) {
    return false;
  }
  const { success } = body as { success?: unknown };
  return !needsData || success !== true || hasData(body);
}
