import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { StorageService } from './storage.service';

describe('what the phone keeps', () => {
  let store: StorageService;

  beforeEach(() => {
    localStorage.clear();
    store = TestBed.inject(StorageService);
  });

  afterEach(() => {
    vi.restoreAllMocks();
  });

  it.each([
    [new Date(2026, 2, 20)],
    [{ at: [new Date(0)], name: 'Asha', none: null }],
    [true],
    ['0427'],
  ])('comes back in the same shape: %o', async (value) => {
    await store.setItem('key', value);
    expect(await store.getItemAsPromise('key')).toEqual(value);
  });

  it.each([[{ version: 'V0', data: [1] }], [['of an older app']]])(
    'of another layout goes with the first look: %o',
    async (value) => {
      await store.setItem('key', value);
      expect(await store.getVersionedItem('key', 'V1')).toBeNull();
      expect(await store.getItemAsPromise('key')).toBeNull();
    },
  );

  it('can be opened later when it does not open at first', async () => {
    vi.spyOn(window, 'localStorage', 'get').mockImplementationOnce(() => {
      throw new Error('locked');
    });
    await expect(store.init()).rejects.toThrow('locked');
    await store.setItem('key', 1);
    expect(await store.getItemAsPromise('key')).toBe(1);
  });
});
