import type { KeyValueStore } from './key-value-store';

const PREFIX = 'ovra.';

export function openBrowserStore(): KeyValueStore {
  // Throws if the browser does not allow storage, so that start-up can show an error.
  const store = window.localStorage;
  return {
    get: (key) => Promise.resolve(store.getItem(PREFIX + key)),
    set: async (key, text) => {
      await Promise.resolve();
      store.setItem(PREFIX + key, text);
    },
    remove: async (key) => {
      await Promise.resolve();
      store.removeItem(PREFIX + key);
    },
  };
}
