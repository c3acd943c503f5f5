import { catchError, EMPTY, filter, map, type Observable, throwError } from 'rxjs';

import { isRecord, removeNulls } from '../common/records';
import type { ApiResponse } from './api-response.model';

/** The error when the server refuses a request or sends no data. Its message is for the member, and may be empty. */
export class Refusal extends Error {
  constructor(readonly reply: Pick<ApiResponse, 'reason' | 'errors' | 'data'>) {
    super(reply.reason ?? '');
  }
}

/**
 * Emits the data of a good reply. Fails with a `Refusal` if the reply has `success: false` or no data. If the call
 * itself fails, passes its error on. If the session has ended, completes without a value. `unexplained` is the message
 * of the `Refusal` if the server gives no reason. For a text beside "Retry", use `problem` of `app-loading` instead.
 *
 *     this.request.send(dataOf(this.guests.getGuestsList()), {
 *       next: (list) => { this.list.set(list); },
 *       error: (failure) => { this.giveUp(failure); },
 *     });
 *
 * Other helpers, each for one purpose:
 * - `replyOf`: for refusals that also contain data, and for old endpoints that do not send an `ApiResponse`
 * - `SaveService`: blocks the screen during the call, for example while a form is saved
 * - `withDefaults`: for data that may be empty, for example because the member has no credits yet
 * - `answerOrNull`: returns null after a failed call, for data that the page can do without
 * - `catchError(this.errors.handleError)`: shows a toast about a failed call, in services whose pages show no message
 * - `handleApiErrors`: only if the toast must also report refusals, or if the page has its own text for it
 */
export function dataOf<T>(
  call: Observable<ApiResponse<T>>,
  unexplained = '',
): Observable<NonNullable<T>> {
  // Create the error here, so that its report names the caller.
  const noData = new Error('A successful reply without data');
  return replyOf(call).pipe(
    map((reply) => {
      if (!isGoodReply(reply)) {
        if (reply.success) {
          reportError(noData);
        }
        throw new Refusal({ ...reply, reason: reply.reason || unexplained });
      }
      return reply.data;
    }),
  );
}

/** Errors that are no refusals: the call may succeed after a sign-in (401, 403) or a little later (408, 429). */
const TEMPORARY_ERRORS = [401, 403, 408, 429];

/**
 * Returns the reply of a server that refuses with an HTTP error. Returns undefined for errors that are no refusals, for
 * example those of a broken server or a gateway.
 */
export function refusalIn(failure: unknown): ApiResponse<never> | undefined {
  const { status = 0, error } = (failure ?? {}) as { status?: number; error?: unknown };
  const isFinal = Math.floor(status / 100) === 4 && !TEMPORARY_ERRORS.includes(status);
  if (!isFinal || !isRecord(error) || error['success'] !== false) {
    return undefined;
  }
  removeNulls(error);
  return error as unknown as ApiResponse<never>;
}

/** Whether the server has refused the request or sent no data. A refusal may also arrive as an HTTP error. */
export function isRefusal(failure: unknown): boolean {
  return failure instanceof Refusal || refusalIn(failure) !== undefined;
}

/** Passes the reply on. Completes without one if the session has ended, because the app then opens the sign-in page. */
export function replyOf<T>(call: Observable<T>): Observable<T> {
  return call.pipe(
    filter((reply) => !isExpiredSession(reply)),
    catchError((failure: unknown) =>
      isExpiredSession(failure) ? EMPTY : throwError(() => failure),
    ),
  );
}

/** Adds missing fields to the data of a good reply, because `dataOf` takes empty data for a refusal. */
export function withDefaults<T>(reply: ApiResponse<T>, defaults: T): ApiResponse<T> {
  return reply.success ? { ...reply, data: { ...defaults, ...reply.data } } : reply;
}

/** Whether the reply has `success: true` and data. */
export function isGoodReply<Reply extends Pick<ApiResponse, 'success' | 'data'>>(
  reply: Reply | null | undefined,
): reply is Reply & { data: NonNullable<Reply['data']> } {
  return reply?.success === true && hasData(reply);
}

/** Whether there is data. An empty list counts as data, an empty object does not. */
export function hasData({ data }: { data?: unknown }): boolean {
  return typeof data === 'object' && !Array.isArray(data)
    ? Object.keys(data ?? {}).length > 0
    : data !== undefined;
}

/**
 * Returns whether the session has ended. The 401 may arrive as the reply or as the error of a call. Callers need not
 * report it, because the app opens the sign-in page.
 */
export function isExpiredSession(reply: unknown): boolean {
  return (reply as { status?: unknown } | null | undefined)?.status === 401;
}
