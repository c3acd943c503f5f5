import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { earlyAnswersInterceptor } from './early-answers-interceptor';
import { askEarly } from './early-calls';

const FEED = { method: 'POST', url: 'https://api.test/feed', body: { city: 'pune' } };
const EARLY = { success: true, data: 'early' };

let received: unknown[];
const reply = vi.fn<typeof fetch>();

beforeEach(() => {
  received = [];
  reply.mockReset();
  vi.stubGlobal('fetch', reply);
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([earlyAnswersInterceptor])),
      provideHttpClientTesting(),
    ],
  });
});
afterEach(() => {
  TestBed.inject(HttpTestingController).verify();
  vi.unstubAllGlobals();
});

function ask(city = 'pune', token = 'asha'): void {
  TestBed.inject(HttpClient)
    .post(FEED.url, { city }, { headers: { Authorization: `Bearer ${token}` } })
    .subscribe((body) => received.push(body));
}

/** Answers the call that the app itself has sent. */
function answerAnew(): void {
  TestBed.inject(HttpTestingController).expectOne(FEED.url).flush({ from: 'later' });
}

it('earlyAnswersInterceptor uses the answer from `askEarly` only once', async () => {
  reply.mockResolvedValue(Response.json(EARLY));
  askEarly(FEED, 'asha');
  ask();
  await vi.waitFor(() => {
    expect(received).toEqual([EARLY]);
  });
  ask();
  answerAnew();
  expect(received).toHaveLength(2);
});

it.each([
  ['about a different city', 'goa', 'asha'],
  ['with a different token', 'pune', 'kabir'],
])(
  'earlyAnswersInterceptor does not use the answer from `askEarly` for a call %s',
  (_, city, token) => {
    reply.mockResolvedValue(Response.json(EARLY));
    askEarly(FEED, 'asha');
    ask(city, token);
    answerAnew();
    expect(received).toEqual([{ from: 'later' }]);
    ask();
  },
);

it.each([
  ['got a 401', () => Promise.resolve(Response.json({ success: false }, { status: 401 }))],
  ['got a refusal', () => Promise.resolve(Response.json({ success: false, reason: 'No' }))],
  ['lost the connection', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['got a web page instead of data', () => Promise.resolve(new Response('<html>'))],
])('earlyAnswersInterceptor sends the call again if `askEarly` %s', async (_, answer) => {
  reply.mockImplementation(answer);
  askEarly(FEED, 'asha');
  ask();
  await vi.waitFor(answerAnew, 10_000);
  expect(received).toEqual([{ from: 'later' }]);
});
