import { Capacitor } from '@capacitor/core';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { openPhoneStore } from './phone-store';

const { plain, secure, read } = vi.hoisted(() => {
  const plainTexts = new Map<string, string>();
  const secureTexts = new Map<string, string>();
  return {
    plain: plainTexts,
    secure: secureTexts,
    read: vi.fn((key: string) => Promise.resolve(secureTexts.get(key) ?? null)),
  };
});
vi.mock('@capacitor/preferences', () => ({
  Preferences: {
    get: ({ key }: { key: string }) => Promise.resolve({ value: plain.get(key) ?? null }),
    set: ({ key, value }: { key: string; value: string }) =>
      Promise.resolve(void plain.set(key, value)),
  },
}));
vi.mock('@aparajita/capacitor-secure-storage', () => ({
  KeychainAccess: {},
  SecureStorage: {
    get: read,
    set: (key: string, text: string) => Promise.resolve(void secure.set(key, text)),
    remove: (key: string) => Promise.resolve(secure.delete(key)),
  },
}));

const TOKEN = 'appAccessToken';

describe('the store of a phone', () => {
  beforeEach(() => {
    plain.clear();
    secure.clear();
  });

  afterEach(() => {
    vi.restoreAllMocks();
  });

  it('keeps only the session secret, and none from before the installation', async () => {
    secure.set(TOKEN, 'of the last owner');
    const store = await openPhoneStore();
    expect(await store.get(TOKEN)).toBeNull();

    await store.set(TOKEN, 'mine');
    await store.set('selectedLocation', 'Pune');
    const reopened = await openPhoneStore();
    expect(await reopened.get(TOKEN)).toBe('mine');
    expect([...secure.keys()]).toEqual([TOKEN]);
    expect(plain.get('selectedLocation')).toBe('Pune');
  });

  it('reads a session that Android can no longer decrypt as none', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const platform = vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android');
    const store = await openPhoneStore();
    read.mockRejectedValueOnce(new Error('key lost'));
    expect(await store.get(TOKEN)).toBeNull();

    platform.mockReturnValue('ios');
    read.mockRejectedValueOnce(new Error('phone is locked'));
    await expect(store.get(TOKEN)).rejects.toThrow('phone is locked');
  });
});
