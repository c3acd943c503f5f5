import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, expect, it } from 'vitest';

import { StorageKeys } from '../core/constants/storage-keys';
import { StorageService } from '../core/device/storage.service';
import { UserService } from '../core/session/user.service';
import { RecentSearchService } from './recent-search.service';

const key = StorageKeys.recentSearchWorkspace;
let searches: RecentSearchService;
let storage: StorageService;

beforeEach(async () => {
  storage = TestBed.inject(StorageService);
  await storage.removeItem(key);
  searches = TestBed.inject(RecentSearchService);
});

const idsAfter = async (...ids: string[]) => {
  for (const _id of ids) {
    await searches.setRecentSearch(key, { _id });
  }
  return (await firstValueFrom(searches.getRecentSearch(key))).map(({ _id }) => _id);
};

it('lists the last five searches, newest first, and does not move a repeated search to the top', async () => {
  expect(await idsAfter('a', 'b', 'c', 'd', 'e', 'b')).toEqual(['e', 'd', 'c', 'b', 'a']);
  expect(await idsAfter('f')).toEqual(['f', 'e', 'd', 'c', 'b']);
});

it('hides the searches of a member from guests and other members on the same phone', async () => {
  const users = TestBed.inject(UserService);
  const signIn = (_id: string | null) => {
    users.setUser(_id ? { _id, name: '', email: '', phone: '' } : null);
  };
  expect(await idsAfter('by a guest')).toHaveLength(1);
  signIn('m1');
  expect(await idsAfter('by m1')).toHaveLength(2);
  for (const other of [null, 'm2']) {
    signIn(other);
    expect(await idsAfter()).toEqual(['by a guest']);
  }
  await idsAfter('1', '2', '3', '4', '5');
  expect(await idsAfter()).toEqual(['5', '4', '3', '2', '1']);
  signIn('m1');
  expect(await idsAfter()).toEqual(['by m1', 'by a guest']);
});

it('lists two places as separate searches when only their place_id differs', async () => {
  await searches.setRecentSearch(key, { place_id: '1' });
  await searches.setRecentSearch(key, { place_id: '2' });
  expect(await firstValueFrom(searches.getRecentSearch(key))).toHaveLength(2);
});

it.each<[object, string]>([
  [{ version: 'V0', data: [{ _id: 'a' }] }, 'with the old version number V0'],
  [[{ _id: 'a' }], 'if they have no version number'],
])('deletes stored recent searches $1', async (stored) => {
  await storage.setItem(key, stored);
  expect(await idsAfter()).toEqual([]);
  expect(await storage.getItemAsPromise(key)).toBeNull();
});
