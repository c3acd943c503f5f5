interface PhoneShell {
  getPlatform?: () => string;
  nativePromise?: <T>(plugin: string, method: string, options: object) => Promise<T>;
}

/**
 * The global `Capacitor`. A phone provides it before any script runs. In a browser, it exists only after the package of
 * a plug-in has loaded. Code that runs at start-up imports no plug-in, because these packages are large.
 */
const phoneShell = () => (globalThis as { Capacitor?: PhoneShell }).Capacitor;

/** Whether the app runs on a phone, not in a browser. */
export function isOnPhone(): boolean {
  const shell = phoneShell();
  return shell !== undefined && shell.getPlatform?.() !== 'web';
}

export function isOnAndroidPhone(): boolean {
  return phoneShell()?.getPlatform?.() === 'android';
}

export function canCallNativePlugins(): boolean {
  return phoneShell()?.nativePromise !== undefined;
}

export function callNativePlugin<T = void>(
  plugin: string,
  method: string,
  options = {},
): Promise<T> {
  return (
    phoneShell()?.nativePromise?.<T>(plugin, method, options) ??
    Promise.reject(new Error(`${plugin}.${method} needs a phone`))
  );
}
