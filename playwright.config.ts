import { defineConfig } from '@playwright/test';

import { findBrowser } from './scripts/find-browser.mjs';

const appPort = 4210;

/** Plays the journeys of members and guests through the built app, on the screen of a phone. */
export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  retries: 0,
  // Long enough for a busy machine.
  timeout: 180_000,
  expect: { timeout: 20_000 },
  reporter: [['list']],
  use: {
    actionTimeout: 60_000,
    baseURL: `http://localhost:${appPort}`,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    timezoneId: 'Asia/Kolkata',
    locale: 'en-IN',
    screenshot: 'only-on-failure',
  },
  projects: [
    process.env['PLAY_IN'] === 'WebKit'
      ? // Only one sandbox can use the port that the build expects.
        { name: 'WebKit', workers: 1, use: { browserName: 'webkit' } }
      : { use: { launchOptions: { executablePath: findBrowser() } } },
  ],
  webServer: {
    command: `node scripts/serve.mjs dist ${appPort}`,
    port: appPort,
    reuseExistingServer: false,
  },
});
