import { expect, it } from 'vitest';

import { Refusal } from '../api/reply';
import { failureOf } from './connection-lost';

const no = { success: false, reason: 'Back at six' };

it.each([
  ['a refusal', new Refusal(no), { status: null, reason: no.reason, refusal: no.reason }],
  [
    'a refusal that comes as a failed call',
    { status: 404, error: no },
    { status: 404, reason: no.reason, refusal: no.reason },
  ],
  [
    'a broken server, which has refused nothing',
    { status: 503, error: no },
    { status: 503, reason: no.reason },
  ],
  ['a gateway that answers with a text', { status: 502, error: 'Bad gateway' }, { status: 502 }],
  ['a lost connection', { status: 0, error: no }, { status: 0 }],
])('finds the reason and the refusal in %s', (_, cause, failure) => {
  expect(failureOf(cause)).toEqual(failure);
});
