import { KeychainAccess, SecureStorage } from '@aparajita/capacitor-secure-storage';
import { Capacitor } from '@capacitor/core';
import { Preferences } from '@capacitor/preferences';

import { StorageKeys } from '../constants/storage-keys';
import { logWarning } from '../errors/console';
import type { KeyValueStore } from './key-value-store';

const CREATED = 'storeCreated';
/** What opens an account or proves a payment. */
const SECRETS: readonly string[] = [StorageKeys.appAccessToken, StorageKeys.takenPayments];

const preferences: KeyValueStore = {
  get: async (key) => (await Preferences.get({ key })).value,
  set: (key, value) => Preferences.set({ key, value }),
  remove: (key) => Preferences.remove({ key }),
};

/** Keychain and Keystore. */
const secure: KeyValueStore = {
  get: async (key) => {
    const value = await SecureStorage.get(key).catch((failure: unknown) => {
      // Android may lose its key to the text. Without an answer the app would never start again; an
      // iPhone that cannot read is only locked.
      if (Capacitor.getPlatform() === 'android') {
        logWarning(failure);
        return null;
      }
      throw failure;
    });
    return typeof value === 'string' ? value : null;
  },
  // Push messages start the app while the phone lies locked; a backup must not sign another phone in.
  set: (key, text) =>
    SecureStorage.set(key, text, false, false, KeychainAccess.afterFirstUnlockThisDeviceOnly),
  remove: async (key) => {
    await SecureStorage.remove(key);
  },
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
