import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

interface PluginHeader {
  name: string;
  methods: { name: string; rtype?: 'promise' | 'callback' }[];
}

const PACKAGES = 'node_modules';
const SHELL = join(PACKAGES, '@capacitor/android/capacitor/src/main');
const SHELL_PLUGINS = ['CapacitorHttp', 'CapacitorCookies', 'SystemBars', 'WebView'];
const OWN_PLUGINS = 'android/app/src';

const read = (...path: string[]) => readFileSync(join(...path), 'utf8');
const filesOf = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file));

/** Returns the script that Capacitor runs on a phone before the app's own scripts, read from the installed packages. */
export function shellScript(app: string): string {
  const dependencies = Object.keys(
    (JSON.parse(read('package.json')) as { dependencies: object }).dependencies,
  );
  return [
    `window.androidBridge = {
       postMessage: (call) => playedPhone(call).then((answer) => answer && Capacitor.fromNative(answer)),
     };
     window.CapacitorHttpAndroidInterface = { isEnabled: () => true };
     window.CapacitorCookiesAndroidInterface = { isEnabled: () => false };
     window.Capacitor = { DEBUG: false, isLoggingEnabled: false, Plugins: {} };
     window.WEBVIEW_SERVER_URL = '${app}';`,
    read(SHELL, 'assets/native-bridge.js'),
    `Capacitor.PluginHeaders = ${JSON.stringify([
      ...dependencies.flatMap(headersOf),
      ...headersIn(OWN_PLUGINS),
      ...shellHeaders(),
    ])};`,
    read(PACKAGES, '@capacitor/core/cordova.js'),
    cordovaPlugins(dependencies),
  ].join('\n');
}

function headersOf(name: string): PluginHeader[] {
  const { capacitor } = JSON.parse(read(PACKAGES, name, 'package.json')) as {
    capacitor?: { android?: { src: string } };
  };
  return capacitor?.android ? headersIn(join(PACKAGES, name, capacitor.android.src, 'src')) : [];
}

function headersIn(folder: string): PluginHeader[] {
  return filesOf(folder)
    .filter((file) => /\.(java|kt)$/.test(file))
    .flatMap((file) => headerIn(read(file)) ?? []);
}

function shellHeaders(): PluginHeader[] {
  return SHELL_PLUGINS.flatMap(
    (name) => headerIn(read(SHELL, 'java/com/getcapacitor/plugin', `${name}.java`)) ?? [],
  );
}

/** Reads the methods that the page may call from the annotations in a plug-in's Java or Kotlin code. */
function headerIn(source: string): PluginHeader | null {
  const plugin =
    /@(?:Capacitor|Native)Plugin\s*(?:\(([\s\S]*?)\)\s*)?(?:public\s+|final\s+|open\s+)*class\s+(\w+)/.exec(
      source,
    );
  if (!plugin) {
    return null;
  }
  const methods = source.matchAll(
    /@PluginMethod\s*(\([^)]*\))?\s*(?:@\w+(?:\([^)]*\))?\s*)*(?:\w+\s+)*?(?:void|fun)\s+(\w+)/g,
  );
  const own = [...methods].map(([, options = '', name = '']) => ({
    name,
    ...(!options.includes('NONE') && {
      rtype: options.includes('CALLBACK') ? ('callback' as const) : ('promise' as const),
    }),
  }));
  const inherited = [
    { name: 'addListener' },
    { name: 'removeListener' },
    ...['removeAllListeners', 'checkPermissions', 'requestPermissions'].map((name) => ({
      name,
      rtype: 'promise' as const,
    })),
  ].filter(({ name }) => !own.some((method) => method.name === name));
  return {
    name: /name\s*=\s*"(\w+)"/.exec(plugin[1] ?? '')?.[1] ?? plugin[2]!,
    methods: [...own, ...inherited],
  };
}

/** Returns the scripts that Cordova plug-ins bring along, and the list by which `cordova.js` finds them. */
function cordovaPlugins(dependencies: string[]): string {
  const modules = dependencies
    .filter((name) => name.startsWith('cordova-plugin-'))
    .flatMap((name) =>
      [
        ...read(PACKAGES, name, 'plugin.xml').matchAll(
          /<js-module name="(\w+)" src="([^"]+)">\s*<clobbers target="([^"]+)"/g,
        ),
      ].map(([, module = '', file = '', target = '']) => ({
        id: `${name}.${module}`,
        clobbers: [target],
        script: read(PACKAGES, name, file),
      })),
    );
  const define = (id: string, script: string) =>
    `cordova.define('${id}', function (require, exports, module) {\n${script}\n});`;
  const list = modules.map(({ id, clobbers }) => ({ id, file: '', pluginId: id, clobbers }));
  return [
    ...modules.map(({ id, script }) => define(id, script)),
    define('cordova/plugin_list', `module.exports = ${JSON.stringify(list)};`),
  ].join('\n');
}
