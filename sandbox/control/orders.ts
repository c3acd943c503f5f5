import type { Context, MiddlewareHandler, Next } from 'hono';
import type { ContentfulStatusCode } from 'hono/utils/http-status';
import type { Socket } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

import type { ApiResponse } from '../../src/app/core/api/api-response.model';
import { Refusal } from '../http/answer';
import { memory } from '../http/memory';

/** How the next answer of a path differs from the usual one. */
export interface Order {
  method?: string;
  /** A path in which "*" stands for any text: "/order/app/cart/*". */
  path: string;
  /** The whole answer, in place of the usual one. */
  body?: unknown;
  status?: number;
  reason?: string;
  errorCode?: string;
  data?: unknown;
  /** Stands beside the error code: `{ retry: { nextAvailableDate } }`. */
  addInfo?: object;
  /** Lets the call happen and only then refuses it, with the data it would have had. */
  keepData?: boolean;
  /** Milliseconds to wait first. */
  delay?: number;
  dropConnection?: boolean;
  /** The server does its work first: only the answer is late or lost. */
  afterWork?: boolean;
  /** How many calls it holds for: one, unless said otherwise. */
  times?: number;
}

interface HeldOrder extends Order {
  pattern: RegExp;
  left: number;
}

const orders = memory<HeldOrder[]>(() => []);

export function placeOrder(order: Order): void {
  const path = order.path.replace(/\/+$/, '').replace(/[.+?^${}()|[\]\\]/g, '\\$&');
  const pattern = new RegExp(`^${path.replaceAll('*', '.*')}/?$`);
  orders.current.push({ ...order, pattern, left: order.times ?? 1 });
}

/** Fulfils the oldest order that fits the call. */
export const fulfilOrders: MiddlewareHandler = async (c, next) => {
  const order = orders.current.find(
    ({ method = c.req.method, pattern, left }) =>
      left > 0 && method.toUpperCase() === c.req.method && pattern.test(c.req.path),
  );
  if (!order) {
    await next();
    return undefined;
  }
  order.left -= 1;
  const answer = order.afterWork ? await answerOf(c, next) : undefined;
  if (order.delay) await wait(order.delay);
  if (order.dropConnection) return breakConnection(c);
  const status = (order.status ?? 200) as ContentfulStatusCode;
  if (order.body !== undefined) return c.json(order.body, status);
  if (order.reason !== undefined || order.errorCode || status !== 200) {
    const { reason = 'Ordered refusal', errorCode, addInfo } = order;
    const data = order.keepData ? await usualData(c, next) : order.data;
    throw new Refusal(reason, errorCode, status, data, addInfo);
  }
  if (order.data !== undefined) return c.json({ success: true, data: order.data });
  if (answer) c.res = answer;
  else await next();
  return undefined;
};

/** Taken out of the call, which may then be answered in another way. */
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

/** A browser silently repeats a call whose connection closed, so it gets an answer that is none. */
function breakConnection(c: Context): Response {
  const { incoming } = c.env as { incoming: { socket: Socket } };
  incoming.socket.end('no connection\r\n\r\n');
  return new Response(null);
}
