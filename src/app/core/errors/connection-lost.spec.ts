import { expect, it, vi } from 'vitest';

import { Refusal } from '../api/reply';
import { failureOf } from './connection-lost';

const no = { success: false, reason: 'Back at six' };

it.each([
  [
    "the server's text as `reason` and as `refusal` for an error of the class `Refusal`",
    new Refusal(no),
    { status: null, reason: no.reason, refusal: no.reason },
  ],
  [
    "the server's text as `reason` and as `refusal` if the server refuses with a 404",
    { status: 404, error: no },
    { status: 404, reason: no.reason, refusal: no.reason },
  ],
  [
    "the server's text only as `reason` if the server fails with a 503",
    { status: 503, error: no },
    { status: 503, reason: no.reason },
  ],
  [
    'only the status if a gateway answers with plain text instead of data',
    { status: 502, error: 'Bad gateway' },
    { status: 502 },
  ],
  ['only the status 0 if the connection is lost', { status: 0, error: no }, { status: 0 }],
])('failureOf returns %s', (_, cause, failure) => {
  expect(failureOf(cause)).toEqual(failure);
});

it('failureOf reports a mistake in our code, but not a failed call', () => {
  const report = vi.fn();
  vi.stubGlobal('reportError', report);
  const mistake = new TypeError('list.map is not a function');
  for (const cause of [mistake, new Refusal(no), { status: 503, error: no }, { status: 0 }]) {
    failureOf(cause);
  }
  vi.unstubAllGlobals();
  expect(report.mock.calls).toEqual([[mistake]]);
});
