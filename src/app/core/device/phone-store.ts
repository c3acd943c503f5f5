import { StorageKeys } from '../constants/storage-keys';
import { logWarning } from '../errors/console';
import type { KeyValueStore } from './key-value-store';
import { callNativePlugin, isOnAndroidPhone } from './phone-shell';
import { parseStored } from './stored-value';

const CREATED = 'storeCreated';
/** Stored encrypted and without a backup: they open an account, prove a payment or contain private texts. */
const SECRETS: readonly string[] = [
  StorageKeys.appAccessToken,
  StorageKeys.pendingPayments,
  StorageKeys.drafts,
];

const preferences: KeyValueStore = {
  get: async (key) =>
    (await callNativePlugin<{ value: string | null }>('Preferences', 'get', { key })).value,
  set: (key, value) => callNativePlugin('Preferences', 'set', { key, value }),
  remove: (key) => callNativePlugin('Preferences', 'remove', { key }),
};

const nameOf = (key: string) => ({ prefixedKey: `capacitor-storage_${key}`, sync: false });
/**
 * `KeychainAccess.afterFirstUnlockThisDeviceOnly`: push messages may start the app while the phone is locked, and a
 * backup must not sign in another phone.
 */
const ACCESS = 3;

/**
 * Android may lose the encryption key for ever, and the app must still start. On an iPhone, the store fails only before
 * the phone is first unlocked after a restart.
 */
function ignoreOnAndroid(failure: unknown): null {
  if (!isOnAndroidPhone()) {
    throw failure;
  }
  logWarning(failure);
  return null;
}

/** Uses the Keychain of an iPhone, or the Keystore of an Android phone. */
const secure: KeyValueStore = {
  get: async (key) => {
    const stored = await callNativePlugin<{ data: string | null }>(
      'SecureStorage',
      'internalGetItem',
      nameOf(key),
    ).catch(ignoreOnAndroid);
    return parseStored<string>(stored?.data ?? 'null');
  },
  set: (key, text) =>
    callNativePlugin('SecureStorage', 'internalSetItem', {
      ...nameOf(key),
      data: JSON.stringify(text),
      access: ACCESS,
    }),
  remove: (key) => callNativePlugin('SecureStorage', 'internalRemoveItem', nameOf(key)),
};

const storeOf = (key: string) => (SECRETS.includes(key) ? secure : preferences);

export async function openPhoneStore(): Promise<KeyValueStore> {
  if (!(await preferences.get(CREATED))) {
    // The Keychain keeps its data when the app is removed, but a new installation must not find an old session.
    for (const key of SECRETS) {
      await secure.remove(key).catch(ignoreOnAndroid);
    }
    await preferences.set(CREATED, 'true');
  }
  return {
    get: (key) => storeOf(key).get(key),
    set: (key, text) => storeOf(key).set(key, text),
    remove: (key) => storeOf(key).remove(key),
  };
}
