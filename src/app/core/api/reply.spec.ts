import { lastValueFrom, of, throwError, toArray } from 'rxjs';
import { expect, it } from 'vitest';

import type { ApiResponse } from './api-response.model';
import { dataOf, refusalIn } from './reply';

const read = (call: Parameters<typeof dataOf>[0]) => lastValueFrom(dataOf(call).pipe(toArray()));
const ended = { status: 401 } as unknown as ApiResponse;

it('hands on the data of a good reply, and an empty list is data', async () => {
  expect(await read(of({ success: true, data: { name: 'Asha' } }))).toEqual([{ name: 'Asha' }]);
  expect(await read(of({ success: true, data: [] }))).toEqual([[]]);
});

it.each([
  [{ success: false, reason: 'Sold out' }, 'Sold out'],
  [{ success: true, data: {} }, ''],
])('fails for %o with what the member is to read', async (reply, message) => {
  await expect(read(of(reply))).rejects.toMatchObject({ message, reply });
});

it('says nothing after the end of a session, in whichever form it comes', async () => {
  expect(await read(of(ended))).toEqual([]);
  expect(await read(throwError(() => ended))).toEqual([]);
  await expect(read(throwError(() => 'offline'))).rejects.toBe('offline');
});

const no = { success: false, reason: 'Sold out' };

it.each([
  ['a refusal', 400, no, no],
  ['one with gaps', 404, { success: false, reason: null, errors: null }, { success: false }],
  ['a call that has to wait for a sign-in', 403, no, undefined],
  ['one that came too early', 429, no, undefined],
  ['a broken server', 500, no, undefined],
  ["a gateway's own words", 400, { message: 'Bad request' }, undefined],
  ['the web page of a proxy', 404, '<html>', undefined],
])('finds in %s what was refused for good', (_, status, error, refusal) => {
  expect(refusalIn({ status, error })).toEqual(refusal);
});
