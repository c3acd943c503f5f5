import { catchError, EMPTY, filter, map, type Observable, throwError } from 'rxjs';

import { forgetNulls, isRecord } from '../common/records';
import type { ApiResponse } from './api-response.model';

/** A wish that the server has refused. The message is its reason for the member, and may be empty. */
export class Refusal extends Error {
  constructor(readonly reply: Pick<ApiResponse, 'reason' | 'errors' | 'data'>) {
    super(reply.reason ?? '');
  }
}

/**
 * What a page reads: good data, or an error. That is a `Refusal`, or what is left of a failed call. `unexplained` is
 * for a server that gives no reason, where a message tells of it; beside "Retry" stands the `problem` of `app-loading`.
 *
 *     this.request.send(dataOf(this.guests.getGuestsList()), {
 *       next: (list) => { this.list.set(list); },
 *       error: (failure) => { this.giveUp(failure); },
 *     });
 *
 * Each other way is for one thing:
 * - `replyOf`: a refusal that brings data too, or an old endpoint without an envelope
 * - `SaveService`: what a member changes
 * - `answerTo`: what may be missing
 * - `catchError(this.errors.handleError)`, in services: the toast that tells why a call failed where no page does
 * - `handleApiErrors`, only where the toast is to tell of refusals, too, or a screen says it in its own words
 */
export function dataOf<T>(
  call: Observable<ApiResponse<T>>,
  unexplained = '',
): Observable<NonNullable<T>> {
  return replyOf(call).pipe(
    map((reply) => {
      if (!isGoodReply(reply)) {
        throw new Refusal({ ...reply, reason: reply.reason || unexplained });
      }
      return reply.data;
    }),
  );
}

/** Somebody has to sign in, or it was too late or too early: the same may be granted another time. */
const NOT_NOW = [401, 403, 408, 429];

/**
 * The refusal in a failed call, which is how some servers send it. A broken server answers in the same form, and a
 * gateway in words of its own: these have refused nothing.
 */
export function refusalIn(failure: unknown): ApiResponse<never> | undefined {
  const { status = 0, error } = (failure ?? {}) as { status?: number; error?: unknown };
  const isFinal = Math.floor(status / 100) === 4 && !NOT_NOW.includes(status);
  if (!isFinal || !isRecord(error) || error['success'] !== false) {
    return undefined;
  }
  forgetNulls(error);
  return error as unknown as ApiResponse<never>;
}

/** After the end of a session the call just completes: there is nothing to show then, and no page to open. */
export function replyOf<T>(call: Observable<T>): Observable<T> {
  return call.pipe(
    filter((reply) => !isExpiredSession(reply)),
    catchError((failure: unknown) =>
      isExpiredSession(failure) ? EMPTY : throwError(() => failure),
    ),
  );
}

/** A reply is good only when the server said so and sent its data. */
export function isGoodReply<Reply extends Pick<ApiResponse, 'success' | 'data'>>(
  reply: Reply | null | undefined,
): reply is Reply & { data: NonNullable<Reply['data']> } {
  return reply?.success === true && hasData(reply);
}

/** An empty record tells nothing; an empty list does. */
export function hasData({ data }: { data?: unknown }): boolean {
  return typeof data === 'object' && !Array.isArray(data)
    ? Object.keys(data ?? {}).length > 0
    : data !== undefined;
}

/**
 * An expired session reaches the caller as an ordinary value, after the sign-in page has become the root;
 * calls that a page behind it still makes fail in the same form. Nothing is to be shown and no page is to move.
 */
export function isExpiredSession(reply: unknown): boolean {
  return (reply as { status?: unknown } | null | undefined)?.status === 401;
}
