import type { ApiResponse } from './api-response.model';

/** A reply is good only when the server said so and sent its data. */
export function isGoodReply<Reply extends Pick<ApiResponse, 'success' | 'data'>>(
  reply: Reply | null | undefined,
): reply is Reply & { data: NonNullable<Reply['data']> } {
  return reply?.success === true && reply.data !== undefined && reply.data !== null;
}

/**
 * An expired session reaches the caller as an ordinary value, after the sign-in page has become the root;
 * calls that a page behind it still makes fail in the same form. Nothing is to be shown and no page is to move.
 */
export function isExpiredSession(reply: unknown): boolean {
  return (reply as { status?: unknown } | null | undefined)?.status === 401;
}
