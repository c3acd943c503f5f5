/**
 * `npm run phone`, `phone:qa` and `phone:sandbox`: builds the app, writes the settings that the phone projects need,
 * and copies the app into `android/` and `ios/`.
 */
import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { requireSettings } from './deployment.mjs';

const [kind = 'production'] = process.argv.slice(2);
const SETTINGS_FILE = 'phone-settings.xcconfig';

/** Environment variables that are written to the settings file without a change. */
const KEYS = [
  'OVRA_BRANCH_HOST',
  'OVRA_BRANCH_KEY',
  'OVRA_FACEBOOK_APP_ID',
  'OVRA_FACEBOOK_CLIENT_TOKEN',
  'OVRA_GOOGLE_IOS_CLIENT_ID',
  'OVRA_GOOGLE_MAPS_ANDROID_KEY',
  'OVRA_WEBENGAGE_KEY',
];

const run = (...args) => {
  const { status } = spawnSync(process.execPath, args, { stdio: 'inherit' });
  if (status !== 0) process.exit(status ?? 1);
};

if (kind === 'sandbox') {
  run('node_modules/@angular/cli/bin/ng.js', 'build', '--configuration', 'development');
  // Without keys, nothing that is tried in the app reaches a real account.
  writeSettings({});
} else {
  const forThePage = [
    'OVRA_APP_STORE_ID',
    'OVRA_GOOGLE_MAPS_IOS_KEY',
    'OVRA_GOOGLE_WEB_CLIENT_ID',
    'OVRA_WEBSITE_URL',
  ];
  requireSettings(kind, [...KEYS, ...forThePage]);
  run('scripts/build.mjs', kind);
  writeSettings(deploymentSettings());
  if (kind === 'production') uploadSourceMaps();
}
// Remove the report about the build, because the app on the phone does not need it.
rmSync('dist/browser-stats.json', { force: true });
run('node_modules/@capacitor/cli/bin/capacitor', 'sync');

/** Uploads the source maps, with which Sentry finds an error's place in the source. They do not belong in the app. */
function uploadSourceMaps() {
  if (process.env.SENTRY_AUTH_TOKEN) {
    // Angular ends each script with a debug id. Sentry's tool leaves out scripts that already have one.
    for (const file of readdirSync('dist').filter((name) => name.endsWith('.js'))) {
      const script = readFileSync(`dist/${file}`, 'utf8');
      writeFileSync(`dist/${file}`, script.replace(/^\/\/# debugId=.*$/m, ''));
    }
    for (const step of ['inject', 'upload']) {
      const command = `npx --yes @sentry/cli@3.8.3 sourcemaps ${step} dist`;
      const { status } = spawnSync(command, { stdio: 'inherit', shell: true });
      if (status !== 0) process.exit(status ?? 1);
    }
  } else {
    console.log('Without SENTRY_AUTH_TOKEN, error reports will not name places in the source.');
  }
  for (const file of readdirSync('dist').filter((name) => name.endsWith('.map'))) {
    rmSync(`dist/${file}`);
  }
}

function deploymentSettings() {
  return {
    ...Object.fromEntries(KEYS.map((name) => [name, process.env[name]])),
    OVRA_APP_NAME: kind === 'production' ? 'Ovra' : 'Ovra QA',
    // Shared links can also use this second form of the domain.
    OVRA_BRANCH_ALTERNATE_HOST: process.env.OVRA_BRANCH_HOST.replace(
      /\.(test-)?app\.link$/,
      '-alternate$&',
    ),
    OVRA_GOOGLE_IOS_URL_SCHEME: process.env.OVRA_GOOGLE_IOS_CLIENT_ID.split('.')
      .reverse()
      .join('.'),
    OVRA_LIVE_CHAT: process.env.OVRA_CHAT_ANDROID_APP_KEY ? 'YES' : 'NO',
    OVRA_WEBSITE_HOST: new URL(process.env.OVRA_WEBSITE_URL).hostname,
  };
}

function writeSettings(settings) {
  const { version } = JSON.parse(readFileSync('package.json', 'utf8'));
  const [major, minor, patch] = version.split('.').map(Number);
  const lines = {
    ...settings,
    MARKETING_VERSION: version,
    CURRENT_PROJECT_VERSION: major * 100000 + minor * 100 + patch,
  };
  // Xcode and Gradle both read lines of this form.
  writeFileSync(
    SETTINGS_FILE,
    Object.entries(lines)
      .map(([name, value]) => `${name} = ${value}\n`)
      .join(''),
  );
}
