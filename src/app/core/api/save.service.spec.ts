import { TestBed } from '@angular/core/testing';
import { EMPTY, of, throwError } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { GlobalService } from '../common/global.service';
import { CONNECTION_LOST } from '../errors/connection-lost';
import { AuthTokenService } from './auth-token.service';
import { SaveService } from './save.service';

const refusal = { success: false, reason: 'Not today' };
const failure = { status: 500 };
const expired = { status: 401 };

it.each([
  ['calls `saved` after a success', of({ success: true }), ['saved', { success: true }]],
  ['calls `saved` if an old endpoint answers without `success`', of({}), ['saved', {}]],
  ['calls `refused` after a refusal', of(refusal), ['refused', refusal]],
  ['calls `refused` if the call fails with a 500', throwError(() => failure), ['refused', failure]],
  ['shows only the `signedOut` text if the reply is a 401', of(expired), ['signed out']],
  [
    'shows only the `signedOut` text if the call fails with a 401',
    throwError(() => expired),
    ['signed out'],
  ],
  [
    'calls `refused` if the call ends without an answer, but the session has not ended',
    EMPTY,
    ['refused', undefined],
  ],
])('save() %s', async (_, call, told) => {
  const outcomes: unknown[] = [];
  const presentToast = (text: string) => outcomes.push(text);
  TestBed.overrideProvider(GlobalService, { useValue: { presentToast } });
  TestBed.inject(AuthTokenService).setAuthTokenInStorageAndMemory('a token');
  await TestBed.inject(SaveService).save<{ success?: boolean }>(call, {
    saved: (reply) => outcomes.push('saved', reply),
    refused: (reply, error) => outcomes.push('refused', reply ?? error),
    signedOut: 'signed out',
  });
  expect(outcomes).toEqual(told);
});

it.each([
  ["the server's reason after a refusal", of(refusal), 'Not saved', ['Not today']],
  [
    'the text of `refused` after a refusal without a reason',
    of({ success: false }),
    'Not saved',
    ['Not saved'],
  ],
  [
    'the text of `refused` if the call fails with a 500',
    throwError(() => failure),
    'Not saved',
    ['Not saved'],
  ],
  [
    'the offline message, not the text of `refused`, after a lost connection',
    throwError(() => ({ status: 0 })),
    'Not saved',
    [CONNECTION_LOST],
  ],
  [
    'no second message if a service has already shown the offline message',
    throwError(() => CONNECTION_LOST),
    'Not saved',
    [],
  ],
  [
    'why the call failed if `refused` is missing',
    throwError(() => ({ error: 'Full' })),
    undefined,
    ['An error occurred. Full'],
  ],
  [
    'no second message if a service has already shown why the call failed',
    throwError(() => 'An error occurred. Full'),
    undefined,
    [],
  ],
])('save() shows %s', async (_, call, refused, told) => {
  const texts: string[] = [];
  const presentToast = (text: string) => texts.push(text);
  TestBed.overrideProvider(GlobalService, { useValue: { presentToast } });
  await TestBed.inject(SaveService).save<{ success?: boolean }>(call, { saved: vi.fn(), refused });
  expect(texts).toEqual(told);
});

it('save() calls neither `saved` nor `refused` if the session has ended', async () => {
  TestBed.inject(AuthTokenService).removeAuthTokenFromStorageAndMemory();
  const tell = vi.fn();
  await TestBed.inject(SaveService).save(EMPTY, { saved: tell, refused: tell });
  expect(tell).not.toHaveBeenCalled();
});
