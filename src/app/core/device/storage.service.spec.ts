import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { StorageService } from './storage.service';

describe('StorageService', () => {
  let store: StorageService;

  beforeEach(() => {
    localStorage.clear();
    store = TestBed.inject(StorageService);
  });

  afterEach(() => {
    vi.restoreAllMocks();
  });

  it.each<[unknown, string]>([
    [new Date(2026, 2, 20), 'a stored date'],
    [{ at: [new Date(0)], name: 'Asha', none: null }, 'a stored object that contains a date'],
    [true, 'the stored value true'],
    ['0427', 'the stored text "0427"'],
  ])('does not change $1', async (value) => {
    await store.setItem('key', value);
    expect(await store.getItemAsPromise('key')).toEqual(value);
  });

  it.each<[unknown, string]>([
    [{ version: 'V0', data: [1] }, 'of an older version'],
    [['of an older app'], 'that has no version'],
  ])('getVersionedItem removes a stored value $1', async (value) => {
    await store.setItem('key', value);
    expect(await store.getVersionedItem('key', 'V1')).toBeNull();
    expect(await store.getItemAsPromise('key')).toBeNull();
  });

  it('setItem returns false if the phone refuses to store the value', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
      throw new Error('full');
    });
    expect(await store.setItem('key', 1)).toBe(false);
  });

  it('opens the store at the next call if the first try has failed', async () => {
    vi.spyOn(window, 'localStorage', 'get').mockImplementationOnce(() => {
      throw new Error('locked');
    });
    await expect(store.init()).rejects.toThrow('locked');
    await store.setItem('key', 1);
    expect(await store.getItemAsPromise('key')).toBe(1);
  });
});
