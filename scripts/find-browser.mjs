import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
/** Where Chrome is on a Mac and on Windows. */
const PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  ...['PROGRAMFILES', 'PROGRAMFILES(X86)', 'LOCALAPPDATA'].map((folder) =>
    join(process.env[folder] ?? '', 'Google/Chrome/Application/chrome.exe'),
  ),
];

/** Returns the path of a browser: `BROWSER_PATH`, or an installed Chromium or Chrome. Undefined if there is none. */
export function findBrowser() {
  if (process.env.BROWSER_PATH) return process.env.BROWSER_PATH;
  for (const name of NAMES) {
    const { status, stdout } = spawnSync('which', [name], { encoding: 'utf8' });
    if (status === 0) return stdout.trim();
  }
  return PLACES.find(existsSync);
}

export function findOrInstallBrowser() {
  if (!findBrowser()) install('Chromium', 'chromium');
  return findBrowser();
}

/** Returns whether the journeys of `e2e/webkit.spec.ts` can be played. */
export function hasWebKit() {
  return ['WebKitWebDriver', 'Xvfb'].every((name) => spawnSync('which', [name]).status === 0);
}

export function findOrInstallWebKit() {
  if (!hasWebKit()) install('WebKit', 'webkit2gtk-driver', 'xvfb');
  return hasWebKit();
}

/** Installs a browser, but only on Debian or Ubuntu as root: nobody has to confirm it then. */
function install(browser, ...packages) {
  if (!existsSync('/etc/debian_version') || process.getuid?.() !== 0) return;
  console.log(`${browser} not found: installing it`);
  spawnSync('apt-get', ['update', '-q'], { stdio: 'ignore' });
  spawnSync('apt-get', ['install', '-yq', ...packages], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
}
