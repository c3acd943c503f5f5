import { headStart } from '../speed/head-start';
import { apiHeaders } from './api-headers';
import type { ApiResponse } from './api-response.model';

/** Milliseconds. After this time, an early answer may be out of date and is no longer used. */
const LONGEST_USE = 15_000;

interface Question {
  method: string;
  url: string;
  body?: unknown;
}

const keyOf = ({ method, url, body }: Question, authorization: string | null | undefined) =>
  JSON.stringify([method, url, body ?? null, authorization ?? null]);

const { answers } = headStart;

/** Sends a call while the app is still loading. The app gets the answer from `takeEarlyAnswer`. */
export function askEarly(question: Question, token: string): void {
  const { method, url, body } = question;
  const headers = apiHeaders(token);
  const key = keyOf(question, headers['Authorization']);
  if (answers.has(key)) {
    return;
  }
  const answer = fetch(url, {
    method,
    headers: body ? { ...headers, 'Content-Type': 'application/json' } : headers,
    body: JSON.stringify(body),
  })
    .then((response) => response.json() as Promise<ApiResponse>)
    .then((reply) => (reply.success ? reply : null))
    .catch(() => null);
  answers.set(key, answer);
  setTimeout(() => answers.delete(key), LONGEST_USE);
}

/** Returns each early answer once, and only to the same session. The answer is null if the call did not succeed. */
export function takeEarlyAnswer(
  question: Question,
  authorization: string | null,
): Promise<unknown> | undefined {
  const key = keyOf(question, authorization);
  const answer = answers.get(key);
  answers.delete(key);
  return answer;
}
