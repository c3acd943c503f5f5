import { headStart } from '../common/head-start';
import { apiHeaders } from './api-headers';
import type { ApiResponse } from './api-response.model';

/** An answer from the start says nothing to a page that opens much later. */
const LONGEST_USE = 15_000;

interface Question {
  method: string;
  url: string;
  /** Undefined for a question without one. */
  body?: unknown;
}

const keyOf = ({ method, url, body }: Question, authorization: string | null | undefined) =>
  JSON.stringify([method, url, body ?? null, authorization ?? null]);

const { answers } = headStart;

/** Asks the server before the framework is there, for the same question of the app to find its answer. */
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

/** Once, and only for the same session; null when the server refused or did not answer. */
export function takeEarlyAnswer(
  question: Question,
  authorization: string | null,
): Promise<unknown> | undefined {
  const key = keyOf(question, authorization);
  const answer = answers.get(key);
  answers.delete(key);
  return answer;
}
