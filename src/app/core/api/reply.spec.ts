import { lastValueFrom, of, throwError, toArray } from 'rxjs';
import { expect, it, vi } from 'vitest';

import type { ApiResponse } from './api-response.model';
import { dataOf, refusalIn } from './reply';

const read = (call: Parameters<typeof dataOf>[0]) => lastValueFrom(dataOf(call).pipe(toArray()));
const ended = { status: 401 } as unknown as ApiResponse;

it('dataOf returns the data of a successful reply, even an empty list', async () => {
  expect(await read(of({ success: true, data: { name: 'Asha' } }))).toEqual([{ name: 'Asha' }]);
  expect(await read(of({ success: true, data: [] }))).toEqual([[]]);
});

it.each<[ApiResponse<object>, string, string, number]>([
  [
    { success: false, reason: 'Sold out' },
    'Sold out',
    "with the server's reason after a refusal",
    0,
  ],
  [{ success: true, data: {} }, '', 'with an empty message, and reports it, if `data` is {}', 1],
])('dataOf fails $2', async (reply, message, _, reports) => {
  const report = vi.fn();
  vi.stubGlobal('reportError', report);
  await expect(read(of(reply))).rejects.toMatchObject({ message, reply });
  vi.unstubAllGlobals();
  expect(report).toHaveBeenCalledTimes(reports);
});

it('dataOf completes without a value after a 401', async () => {
  expect(await read(of(ended))).toEqual([]);
  expect(await read(throwError(() => ended))).toEqual([]);
  await expect(read(throwError(() => 'offline'))).rejects.toBe('offline');
});

const no = { success: false, reason: 'Sold out' };

it.each([
  ['the reply if the server refuses with a 400', 400, no, no],
  [
    'the reply without its null fields if the server refuses with a 404',
    404,
    { success: false, reason: null, errors: null },
    { success: false },
  ],
  ['undefined for a 403, because a sign-in may help', 403, no, undefined],
  ['undefined for a 429, because a later call may succeed', 429, no, undefined],
  ['undefined for a 500, because the server has failed, not refused', 500, no, undefined],
  [
    'undefined for a 400 from a gateway, because its reply has no `success`',
    400,
    { message: 'Bad request' },
    undefined,
  ],
  ['undefined for the error page of a proxy', 404, '<html>', undefined],
])('refusalIn returns %s', (_, status, error, refusal) => {
  expect(refusalIn({ status, error })).toEqual(refusal);
});
