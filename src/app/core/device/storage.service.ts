import { Injectable } from '@angular/core';
import { from, type Observable } from 'rxjs';

import { logWarning } from '../errors/console';
import type { KeyValueStore } from './key-value-store';
import { openStore } from './open-store';
import { parseStored, stringifyStored } from './stored-value';

/** A stored value whose shape may change between versions of the app. */
export interface VersionedStorageItem<T> {
  version: string;
  data: T;
}

/** Reads and writes the data that the app keeps between runs. */
@Injectable({ providedIn: 'root' })
export class StorageService {
  /** Every call waits for this, because start-up reads the token while the store is still opening. */
  private opening?: Promise<KeyValueStore>;

  async init(): Promise<void> {
    await this.open();
  }

  /** Returns whether the value was stored. If the phone refuses to store it, the app goes on without it. */
  async setItem(key: string, value: unknown): Promise<boolean> {
    try {
      await (await this.open()).set(key, stringifyStored(value));
      return true;
    } catch (failure) {
      logWarning(failure);
      return false;
    }
  }

  getItem<T>(key: string): Observable<T | null> {
    return from(this.getItemAsPromise<T>(key));
  }

  async getItemAsPromise<T>(key: string): Promise<T | null> {
    const store = await this.open().catch(() => null);
    const text = await store?.get(key);
    return text === null || text === undefined ? null : parseStored<T>(text);
  }

  /** Does not fail if the phone refuses to remove the value: the app goes on, and the value stays. */
  removeItem(key: string): Promise<void> {
    return this.open()
      .then((store) => store.remove(key))
      .catch(logWarning);
  }

  /** Returns the data if it was stored with this version. Otherwise removes it and returns null. */
  async getVersionedItem<T>(key: string, version: string): Promise<T | null> {
    const item = await this.getItemAsPromise<Partial<VersionedStorageItem<T>>>(key);
    if (item && item.version !== version) {
      await this.removeItem(key);
      return null;
    }
    return item?.data ?? null;
  }

  setVersionedItem(key: string, version: string, data: unknown): Promise<boolean> {
    return this.setItem(key, { version, data } satisfies VersionedStorageItem<unknown>);
  }

  private open(): Promise<KeyValueStore> {
    this.opening ??= openStore().catch((failure: unknown) => {
      // Forget the failure, so that "Retry" at start-up can open the store again.
      this.opening = undefined;
      throw failure;
    });
    return this.opening;
  }
}
