import { openBrowserStore } from './browser-store';
import { takesCalls } from './phone-shell';
import type { KeyValueStore } from './key-value-store';

/** What the app keeps between runs: on a phone with the system's stores, else in the browser's. */
export async function openStore(): Promise<KeyValueStore> {
  if (takesCalls()) {
    const { openPhoneStore } = await import('./phone-store');
    return openPhoneStore();
  }
  return openBrowserStore();
}
