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
  ['a good reply', of({ success: true }), ['saved', { success: true }]],
  ['a reply of an old endpoint', of({}), ['saved', {}]],
  ['a refusal', of(refusal), ['refused', refusal]],
  ['a lost connection', throwError(() => failure), ['refused', failure]],
  ['the end of the session', of(expired), ['signed out']],
  ['a call after the end of the session', throwError(() => expired), ['signed out']],
  ['a failure that the member has read', EMPTY, ['refused', undefined]],
])('tells one outcome of %s', async (_, call, told) => {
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
  ['the reason of a refusal', of(refusal), 'Not saved', ['Not today']],
  ['the words of the page', of({ success: false }), 'Not saved', ['Not saved']],
  ['them for a failed call, too', throwError(() => failure), 'Not saved', ['Not saved']],
  ['of a lost connection', throwError(() => ({ status: 0 })), 'Not saved', [CONNECTION_LOST]],
  ['of it only once', throwError(() => CONNECTION_LOST), 'Not saved', []],
  [
    'why a call failed',
    throwError(() => ({ error: 'Full' })),
    undefined,
    ['An error occurred. Full'],
  ],
  ['that only once', throwError(() => 'An error occurred. Full'), undefined, []],
])('tells the member %s', async (_, call, refused, told) => {
  const texts: string[] = [];
  const presentToast = (text: string) => texts.push(text);
  TestBed.overrideProvider(GlobalService, { useValue: { presentToast } });
  await TestBed.inject(SaveService).save<{ success?: boolean }>(call, { saved: vi.fn(), refused });
  expect(texts).toEqual(told);
});

it('tells nothing of a call that ended with the session', async () => {
  TestBed.inject(AuthTokenService).removeAuthTokenFromStorageAndMemory();
  const tell = vi.fn();
  await TestBed.inject(SaveService).save(EMPTY, { saved: tell, refused: tell });
  expect(tell).not.toHaveBeenCalled();
});
