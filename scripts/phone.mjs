/**
 * `npm run phone` and `npm run phone:qa`: builds the app, writes the settings that the phone projects themselves
 * need, and hands both over to `android/` and `ios/`.
 */
import { spawnSync } from 'node:child_process';
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { requireSettings } from './deployment.mjs';

const [kind = 'production'] = process.argv.slice(2);

const KEYS = [
  'OVRA_BRANCH_HOST',
  'OVRA_BRANCH_KEY',
  'OVRA_FACEBOOK_APP_ID',
  'OVRA_FACEBOOK_CLIENT_TOKEN',
  'OVRA_GOOGLE_IOS_CLIENT_ID',
  'OVRA_GOOGLE_MAPS_API_KEY',
  'OVRA_GOOGLE_WEB_CLIENT_ID',
  'OVRA_WEBENGAGE_KEY',
  'OVRA_WEBSITE_URL',
];
requireSettings(kind, KEYS);

const run = (...args) => {
  const { status } = spawnSync(process.execPath, args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
};
run('scripts/build.mjs', kind);
// A report about the build, which members need not carry around.
rmSync('dist/browser-stats.json', { force: true });

const { version } = JSON.parse(readFileSync('package.json', 'utf8'));
const [major, minor, patch] = version.split('.').map(Number);
const settings = {
  ...Object.fromEntries(
    KEYS.filter((name) => name !== 'OVRA_WEBSITE_URL').map((name) => [name, process.env[name]]),
  ),
  OVRA_WEBSITE_HOST: new URL(process.env.OVRA_WEBSITE_URL).hostname,
  OVRA_GOOGLE_IOS_URL_SCHEME: process.env.OVRA_GOOGLE_IOS_CLIENT_ID.split('.').reverse().join('.'),
  MARKETING_VERSION: version,
  CURRENT_PROJECT_VERSION: major * 10000 + minor * 100 + patch,
};
// Xcode and Gradle both read lines of this form.
writeFileSync(
  'phone-settings.xcconfig',
  Object.entries(settings)
    .map(([name, value]) => `${name} = ${value}\n`)
    .join(''),
);

run('node_modules/@capacitor/cli/bin/capacitor', 'sync');
