import type { Context, MiddlewareHandler, Next } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import type { Socket } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

import type { ApiResponse } from '../../src/app/core/api/api-response.model';
import { Refusal } from '../http/answer';
import { memory } from '../http/memory';

/** How the next answer of a path differs from the usual one. */
export interface PlannedAnswer {
  method?: string;
  /** A path in which "*" stands for any text: "/order/app/cart/*". */
  path: string;
  /** The whole answer, in place of the usual one. */
  body?: unknown;
  status?: number;
  reason?: string;
  errorCode?: string;
  data?: unknown;
  /** Sent together with the error code, for example `{ retry: { nextAvailableDate } }`. */
  addInfo?: object;
  /** Whether a refusal contains the data of the usual answer. The server then does its work before it refuses. */
  keepData?: boolean;
  /** Milliseconds to wait before the answer. */
  delay?: number;
  dropConnection?: boolean;
  /** Whether the server does its work first, so that only its answer is late, lost or replaced. */
  afterWork?: boolean;
  /** How many calls get this answer, 1 by default. */
  times?: number;
}

interface RemainingAnswer extends PlannedAnswer {
  pattern: RegExp;
  left: number;
}

const remaining = memory<RemainingAnswer[]>(() => []);

export function planAnswer(planned: PlannedAnswer): void {
  const path = planned.path.replace(/\/+$/, '').replace(/[.+?^${}()|[\]\\]/g, '\\$&');
  const pattern = new RegExp(`^${path.replaceAll('*', '.*')}/?$`);
  remaining.current.push({ ...planned, pattern, left: planned.times ?? 1 });
}

/** Answers a call with the oldest planned answer that matches it. */
export const sendPlannedAnswers: MiddlewareHandler = async (c, next) => {
  const planned = remaining.current.find(
    ({ method = c.req.method, pattern, left }) =>
      left > 0 && method.toUpperCase() === c.req.method && pattern.test(c.req.path),
  );
  if (!planned) {
    await next();
    return undefined;
  }
  planned.left -= 1;
  const answer = planned.afterWork ? await answerOf(c, next) : undefined;
  if (planned.delay) await wait(planned.delay);
  if (planned.dropConnection) return breakConnection(c);
  const status = (planned.status ?? 200) as ContentfulStatusCode;
  if (planned.body !== undefined) return c.json(planned.body, status);
  if (planned.reason !== undefined || planned.errorCode || status !== 200) {
    const { reason = 'Planned refusal', errorCode, addInfo } = planned;
    const data = planned.keepData ? await usualData(c, next) : planned.data;
    throw new Refusal(reason, errorCode, status, data, addInfo);
  }
  if (planned.data !== undefined) return c.json({ success: true, data: planned.data });
  if (answer) c.res = answer;
  else await next();
  return undefined;
};

/** Runs the usual handler without sending its answer, so that the answer can be sent late, replaced or lost. */
async function answerOf(c: Context, next: Next): Promise<Response> {
  await next();
  const { res } = c;
  c.res = undefined;
  return res;
}

async function usualData(c: Context, next: Next): Promise<unknown> {
  const { data } = (await (await answerOf(c, next)).json()) as ApiResponse;
  return data;
}

/** Sends an invalid answer, because a browser silently repeats a call when its connection only closes. */
function breakConnection(c: Context): Response {
  const { incoming } = c.env as { incoming: { socket: Socket } };
  incoming.socket.end('no connection\r\n\r\n');
  return new Response(null);
}
