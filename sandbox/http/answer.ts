import type { Context } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

import type { ApiResponse } from '../../src/app/core/api/api-response.model';

/** Thrown anywhere below a route: the member's wish is refused with a reason to read. */
export class Refusal extends Error {
  constructor(
    readonly reason: string,
    readonly errorCode?: string,
    readonly status: ContentfulStatusCode = 200,
    /** What some refusals carry besides, such as the dates that are sold out. */
    readonly data?: unknown,
  ) {
    super(reason);
  }
}

/** `beside` holds the few fields that stand next to `data` instead of in it. */
export function ok(c: Context, data: unknown = {}, beside: object = {}): Response {
  return c.json({ success: true, data, ...beside } satisfies ApiResponse);
}

export function refuse(c: Context, refusal: Refusal): Response {
  const { reason, errorCode, status, data } = refusal;
  const errors = errorCode ? [{ errorCode, errorMessage: reason }] : [];
  return c.json({ success: false, reason, errors, data } satisfies ApiResponse, status);
}
