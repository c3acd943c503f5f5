/** `npm run build` and `npm run build:qa`: builds the app with settings that are not in the source files. */
import { spawnSync } from 'node:child_process';
import { requireSettings } from './deployment.mjs';

const [kind = 'production', ...args] = process.argv.slice(2);

/** The settings that these builds need, each with the environment variable that contains it. */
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

requireSettings(kind, Object.values(SUPPLIED));
const chatKeys = Object.values(CHAT_KEYS);
// A build without any of these keys has no live chat. A build with one of them needs all four.
if (chatKeys.some((name) => process.env[name])) {
  requireSettings(kind, chatKeys);
}
const wrongAddresses = [
  'OVRA_BASE_URL',
  'OVRA_IMAGE_URL_BASE',
  'OVRA_SENTRY_DSN',
  'OVRA_STATIC_MAPS_URL',
  'OVRA_WEBSITE_URL',
].filter((name) => !/^(https?:\/\/|sandbox$|$)/.test(process.env[name] ?? ''));
if (wrongAddresses.length) {
  console.error(
    `These settings must begin with https:// or http://:\n  ${wrongAddresses.join('\n  ')}`,
  );
  process.exit(1);
}

const read = (table) =>
  Object.fromEntries(
    Object.entries(table).map(([setting, name]) => [setting, process.env[name] ?? '']),
  );
const settings = {
  ...read(SUPPLIED),
  zohoSalesIQKeys: read(CHAT_KEYS),
  googleClientIds: {
    web: process.env.OVRA_GOOGLE_WEB_CLIENT_ID ?? '',
    ios: process.env.OVRA_GOOGLE_IOS_CLIENT_ID ?? '',
  },
  appStoreId: process.env.OVRA_APP_STORE_ID ?? '',
  googleMapsIosKey: process.env.OVRA_GOOGLE_MAPS_IOS_KEY ?? '',
  staticMapsUrl: process.env.OVRA_STATIC_MAPS_URL ?? 'https://maps.googleapis.com',
};
// The app adds paths to these addresses and expects a slash only at the end of `imageUrlBase`.
const withoutSlash = (url) => url.replace(/\/+$/, '');
settings.baseUrl = withoutSlash(settings.baseUrl);
settings.websiteUrl = withoutSlash(settings.websiteUrl);
settings.imageUrlBase = `${withoutSlash(settings.imageUrlBase)}/`;

const { status } = spawnSync(
  process.execPath,
  [
    'node_modules/@angular/cli/bin/ng.js',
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
