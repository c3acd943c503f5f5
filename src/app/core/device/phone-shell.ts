interface PhoneShell {
  getPlatform?: () => string;
  nativePromise?: <T>(plugin: string, method: string, options: object) => Promise<T>;
}

/**
 * It is there before any script. A browser gets one with the first plug-in's package. What runs first asks it
 * directly, since those packages are larger than all that.
 */
const phoneShell = () => (globalThis as { Capacitor?: PhoneShell }).Capacitor;

/** Inside the phone's app shell, not in a browser. */
export function isOnPhone(): boolean {
  const shell = phoneShell();
  return shell !== undefined && shell.getPlatform?.() !== 'web';
}

export function isOnAndroidPhone(): boolean {
  return phoneShell()?.getPlatform?.() === 'android';
}

/** A browser takes none, nor does a phone that is only played in one. */
export function takesCalls(): boolean {
  return phoneShell()?.nativePromise !== undefined;
}

export function callPhone<T = void>(plugin: string, method: string, options = {}): Promise<T> {
  return (
    phoneShell()?.nativePromise?.<T>(plugin, method, options) ??
    Promise.reject(new Error(`${plugin}.${method} needs a phone`))
  );
}
