import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { openPhoneStore } from './phone-store';

type Options = Record<'key' | 'prefixedKey' | 'value' | 'data', string>;

const TOKEN = 'appAccessToken';
const SECRET = `capacitor-storage_${TOKEN}`;

describe('openPhoneStore', () => {
  const plain = new Map<string, string>();
  const secure = new Map<string, string>();
  const read = vi.fn(({ prefixedKey }: Options) => ({ data: secure.get(prefixedKey) ?? null }));
  const remove = vi.fn(({ prefixedKey }: Options) => void secure.delete(prefixedKey));
  const methods: Record<string, (options: Options) => unknown> = {
    'Preferences.get': ({ key }) => ({ value: plain.get(key) ?? null }),
    'Preferences.set': ({ key, value }) => void plain.set(key, value),
    'SecureStorage.internalGetItem': read,
    'SecureStorage.internalSetItem': ({ prefixedKey, data }) => void secure.set(prefixedKey, data),
    'SecureStorage.internalRemoveItem': remove,
  };
  const getPlatform = vi.fn();

  beforeEach(() => {
    plain.clear();
    secure.clear();
    const nativePromise = async (plugin: string, method: string, options: Options) => {
      await Promise.resolve();
      return methods[`${plugin}.${method}`]!(options);
    };
    vi.stubGlobal('Capacitor', { getPlatform, nativePromise });
  });

  afterEach(() => {
    vi.unstubAllGlobals();
  });

  it('deletes the token of an earlier installation, and encrypts the new token', async () => {
    secure.set(SECRET, '"of the last owner"');
    const store = await openPhoneStore();
    expect(await store.get(TOKEN)).toBeNull();

    await store.set(TOKEN, 'mine');
    await store.set('selectedLocation', 'Pune');
    const reopened = await openPhoneStore();
    expect(await reopened.get(TOKEN)).toBe('mine');
    expect([...secure.keys()]).toEqual([SECRET]);
    expect(plain.get('selectedLocation')).toBe('Pune');
  });

  it('if the phone cannot read the token, `get` returns null on Android, but fails on an iPhone', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const store = await openPhoneStore();
    const fail = (reason: string) =>
      read.mockImplementationOnce(() => {
        throw new Error(reason);
      });

    getPlatform.mockReturnValue('android');
    fail('key lost');
    expect(await store.get(TOKEN)).toBeNull();

    getPlatform.mockReturnValue('ios');
    fail('phone is locked');
    await expect(store.get(TOKEN)).rejects.toThrow('phone is locked');
  });

  it('if the phone refuses to delete an old token, opens on Android, but fails on an iPhone', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const refuse = () => {
      throw new Error('refused');
    };
    getPlatform.mockReturnValue('ios');
    remove.mockImplementationOnce(refuse);
    await expect(openPhoneStore()).rejects.toThrow('refused');

    getPlatform.mockReturnValue('android');
    remove.mockImplementationOnce(refuse);
    expect(await (await openPhoneStore()).get(TOKEN)).toBeNull();
  });
});
