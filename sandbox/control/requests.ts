import type { MiddlewareHandler } from 'hono';

import { memory } from '../http/memory';

export interface RecordedRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
}

const MOST_KEPT = 1000;

const recorded = memory<RecordedRequest[]>(() => []);

export const recordRequests: MiddlewareHandler = async (c, next) => {
  const { method, path } = c.req;
  const headers = c.req.header();
  const isJson = headers['content-type']?.includes('json');
  const text = isJson || headers['content-type']?.startsWith('text/') ? await c.req.text() : '';
  recorded.current.push({ method, path, query: c.req.query(), headers, body: read(text) });
  if (recorded.current.length > MOST_KEPT) recorded.current.shift();
  await next();
};

export function recordedRequests(): RecordedRequest[] {
  return recorded.current;
}

function read(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text || undefined;
  }
}
