/** `npm run build` and `npm run build:qa`: a build with the settings of its deployment, which no source holds. */
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { loadEnvFile } from 'node:process';

const [kind = 'production', ...args] = process.argv.slice(2);

/** Setting of the app, and the variable that supplies it. */
const SUPPLIED = {
  baseUrl: 'OVRA_BASE_URL',
  razorpayKey: 'OVRA_RAZORPAY_KEY',
  GOOGLE_MAPS_API_KEY: 'OVRA_GOOGLE_MAPS_API_KEY',
  sentryDSN: 'OVRA_SENTRY_DSN',
  mixPanelToken: 'OVRA_MIXPANEL_TOKEN',
  imageUrlBase: 'OVRA_IMAGE_URL_BASE',
  websiteUrl: 'OVRA_WEBSITE_URL',
};
const CHAT_KEYS = {
  androidAppKey: 'OVRA_CHAT_ANDROID_APP_KEY',
  iosAppKey: 'OVRA_CHAT_IOS_APP_KEY',
  androidAccessKey: 'OVRA_CHAT_ANDROID_ACCESS_KEY',
  iosAccessKey: 'OVRA_CHAT_IOS_ACCESS_KEY',
};

const file = `.env.${kind}`;
if (existsSync(file)) loadEnvFile(file);

const missing = [...Object.values(SUPPLIED), ...Object.values(CHAT_KEYS)].filter(
  (name) => !process.env[name],
);
if (missing.length) {
  console.error(
    `The ${kind} build needs these settings, in the environment or in ${file}:\n  ${missing.join('\n  ')}`,
  );
  process.exit(1);
}

const read = (table) =>
  Object.fromEntries(Object.entries(table).map(([setting, name]) => [setting, process.env[name]]));
const settings = {
  ...read(SUPPLIED),
  zohoSalesIQKeys: read(CHAT_KEYS),
  googleClientIds: {
    web: process.env.OVRA_GOOGLE_WEB_CLIENT_ID ?? '',
    ios: process.env.OVRA_GOOGLE_IOS_CLIENT_ID ?? '',
  },
  staticMapsUrl: process.env.OVRA_STATIC_MAPS_URL ?? 'https://maps.googleapis.com',
};
settings.baseUrl = settings.baseUrl.replace(/\/+$/, '');

const { status } = spawnSync(
  process.execPath,
  [
    'node_modules/.bin/ng',
    'build',
    '--configuration',
    kind,
    '--define',
    `OVRA_SETTINGS=${JSON.stringify(settings)}`,
    ...args,
  ],
  { stdio: 'inherit' },
);
process.exit(status ?? 1);
