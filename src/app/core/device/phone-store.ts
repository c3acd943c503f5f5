import { StorageKeys } from '../constants/storage-keys';
import { logWarning } from '../errors/console';
import type { KeyValueStore } from './key-value-store';
import { callPhone, isOnAndroidPhone } from './phone-shell';
import { parseStored } from './stored-value';

const CREATED = 'storeCreated';
/** What opens an account or proves a payment. */
const SECRETS: readonly string[] = [StorageKeys.appAccessToken, StorageKeys.pendingPayments];

const preferences: KeyValueStore = {
  get: async (key) =>
    (await callPhone<{ value: string | null }>('Preferences', 'get', { key })).value,
  set: (key, value) => callPhone('Preferences', 'set', { key, value }),
  remove: (key) => callPhone('Preferences', 'remove', { key }),
};

const nameOf = (key: string) => ({ prefixedKey: `capacitor-storage_${key}`, sync: false });
/**
 * Of the Keychain's ways to keep a text "after the first unlock, on this device only": push messages start the
 * app while the phone lies locked, and a backup must not sign another phone in.
 */
const ACCESS = 3;

/** Keychain and Keystore. */
const secure: KeyValueStore = {
  get: async (key) => {
    const stored = callPhone<{ data: string | null }>(
      'SecureStorage',
      'internalGetItem',
      nameOf(key),
    );
    const { data } = await stored.catch((failure: unknown) => {
      // Android may lose its key to the text. Without an answer the app would never start again; an
      // iPhone that cannot read is only locked.
      if (isOnAndroidPhone()) {
        logWarning(failure);
        return { data: null };
      }
      throw failure;
    });
    return parseStored<string>(data ?? 'null');
  },
  set: (key, text) =>
    callPhone('SecureStorage', 'internalSetItem', {
      ...nameOf(key),
      data: JSON.stringify(text),
      access: ACCESS,
    }),
  remove: (key) => callPhone('SecureStorage', 'internalRemoveItem', nameOf(key)),
};

const storeOf = (key: string) => (SECRETS.includes(key) ? secure : preferences);

export async function openPhoneStore(): Promise<KeyValueStore> {
  if (!(await preferences.get(CREATED))) {
    // The Keychain outlives the app: a fresh installation must not find the last owner's session.
    for (const key of SECRETS) {
      await secure.remove(key);
    }
    await preferences.set(CREATED, 'true');
  }
  return {
    get: (key) => storeOf(key).get(key),
    set: (key, text) => storeOf(key).set(key, text),
    remove: (key) => storeOf(key).remove(key),
  };
}
