import type { Context } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';

import type { ApiErrorItem, ApiResponse } from '../../src/app/core/api/api-response.model';

/** Thrown while a call is answered, to refuse it with a reason that the app can show. */
export class Refusal extends Error {
  constructor(
    readonly reason: string,
    readonly errorCode?: string,
    readonly status: ContentfulStatusCode = 200,
    /** Some refusals contain data, for example the booking's summary. */
    readonly data?: unknown,
    /** More about the error, for example the next free date. */
    readonly addInfo?: object,
  ) {
    super(reason);
  }

  with(data: unknown): Refusal {
    return new Refusal(this.reason, this.errorCode, this.status, data, this.addInfo);
  }

  record(): ApiErrorItem & { addInfo?: object } {
    const { reason: errorMessage, errorCode = 'OTHER', addInfo } = this;
    return { errorCode, errorMessage, ...(addInfo && { addInfo }) };
  }
}

/** `beside` holds the few fields that stand next to `data` instead of in it. */
export function ok(c: Context, data?: unknown, beside: object = {}): Response {
  return c.json({ success: true, data, ...beside } satisfies ApiResponse);
}

export function refuse(c: Context, refusal: Refusal): Response {
  const { reason, errorCode, status, data } = refusal;
  const errors = errorCode ? [refusal.record()] : [];
  return c.json({ success: false, reason, errors, data } satisfies ApiResponse, status);
}
