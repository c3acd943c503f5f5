import { openBrowserStore } from './browser-store';
import { canCallNativePlugins } from './phone-shell';
import type { KeyValueStore } from './key-value-store';

/** Opens the store of the phone or the browser, for data that the app keeps between runs. */
export async function openStore(): Promise<KeyValueStore> {
  if (canCallNativePlugins()) {
    const { openPhoneStore } = await import('./phone-store');
    return openPhoneStore();
  }
  return openBrowserStore();
}
