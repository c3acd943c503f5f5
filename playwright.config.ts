import { defineConfig } from '@playwright/test';

import { findBrowser } from './scripts/find-browser.mjs';

const appPort = 4210;

/** Journeys of a member through the built app, on a phone's screen, against sandboxes of their own. */
export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  retries: 0,
  // Also on a busy machine.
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
    launchOptions: { executablePath: findBrowser() },
    screenshot: 'only-on-failure',
  },
  webServer: {
    command: `node scripts/serve.mjs dist ${appPort}`,
    port: appPort,
    reuseExistingServer: false,
  },
});
