interface PhoneShell {
  getPlatform: () => 'android' | 'ios' | 'web';
  isNativePlatform: () => boolean;
  nativePromise: <T>(plugin: string, method: string, options: object) => Promise<T>;
}

/**
 * It is there before any script; a browser has none. What runs first asks it directly, since the packages of the
 * plug-ins are larger than all that.
 */
const phoneShell = () => (globalThis as { Capacitor?: PhoneShell }).Capacitor;

/** Inside the phone's app shell, not in a browser. */
export function isOnPhone(): boolean {
  return phoneShell()?.isNativePlatform() === true;
}

export function isOnAndroidPhone(): boolean {
  return phoneShell()?.getPlatform() === 'android';
}

export function callPhone<T = void>(plugin: string, method: string, options = {}): Promise<T> {
  return (
    phoneShell()?.nativePromise<T>(plugin, method, options) ??
    Promise.reject(new Error(`${plugin}.${method} needs a phone`))
  );
}
