import {
  type ConsoleMessage,
  devices,
  expect,
  type Page,
  type Locator,
  type Request,
  type Route,
  test as base,
} from '@playwright/test';

import { CLOCK_AHEAD, moveClock } from '../sandbox/time/test-clock';
import { JourneySandbox } from './journey-sandbox';
import { Phone } from './phone/phone';

const BUILT_IN_PORT = 4310;
/** The server's address in the build that is tested. */
export const BUILT_IN_SERVER = `localhost:${BUILT_IN_PORT}`;

interface Journey {
  /** Whether the app looks as it does on an iPhone. LOOK_AS=iPhone sets this for all journeys. */
  isIphone: boolean;
  /** Saves a screenshot in `e2e/screenshots/`. */
  look: (name: string) => Promise<void>;
  /** Runs the app as on a phone, with its plug-ins, instead of as in a browser. */
  phone: Phone;
  /** Resets the sandbox. Fails the journey if the app left an error uncaught or wrote a secret to the console. */
  watch: undefined;
}

/** Has no page, for journeys in a browser that Playwright does not control. */
export const testWithSandbox = base.extend<object, { sandbox: JourneySandbox }>({
  sandbox: [
    async ({ browserName }, use) => {
      // Only Chromium can find the sandbox on another port than the built-in one.
      const sandbox = await JourneySandbox.create(browserName === 'chromium' ? 0 : BUILT_IN_PORT);
      await use(sandbox);
      await sandbox.stop();
    },
    { scope: 'worker' },
  ],
});

export const test = testWithSandbox.extend<Journey>({
  launchOptions: [
    async ({ launchOptions, browserName, sandbox }, use) => {
      const rule = `MAP ${BUILT_IN_SERVER} localhost:${sandbox.port}`;
      const args = browserName === 'chromium' ? [`--host-resolver-rules=${rule}`] : [];
      await use({ ...launchOptions, args });
    },
    { scope: 'worker' },
  ],
  isIphone: [process.env['LOOK_AS'] === 'iPhone', { option: true }],
  userAgent: async ({ isIphone }, use) => {
    await use(isIphone ? devices['iPhone 15'].userAgent : undefined);
  },
  context: async ({ context, browserName }, use, testInfo) => {
    await context.addInitScript(moveClock, CLOCK_AHEAD);
    if (browserName !== 'chromium') {
      const skip = () => {
        testInfo.skip(true, 'Only Chromium can play a moving finger or the edges of a screen');
      };
      Object.assign(context, { newCDPSession: skip });
    }
    await use(context);
  },
  page: async ({ page, isIphone, browserName }, use) => {
    if (isIphone && browserName === 'chromium') {
      // An iPhone draws its status bar and its home indicator over the page.
      const browser = await page.context().newCDPSession(page);
      await browser.send('Emulation.setSafeAreaInsetsOverride', {
        insets: { top: 47, bottom: 34 },
      });
    }
    await use(page);
  },
  phone: async ({ page, baseURL, sandbox }, use) => {
    const server = { builtIn: BUILT_IN_SERVER, actual: `localhost:${sandbox.port}` };
    await use(await Phone.play(page, baseURL!, server));
  },
  look: async ({ page }, use, { title }) => {
    let stops = 0;
    await use(async (name) => {
      stops += 1;
      const number = String(stops).padStart(2, '0');
      // Wait until sheets and messages have slid in.
      await page.waitForTimeout(400);
      await page.screenshot({ path: `e2e/screenshots/${title}/${number} ${name}.png` });
    });
  },
  watch: [
    async ({ page, sandbox }, use) => {
      await sandbox.reset();
      const errors: string[] = [];
      const lines: Promise<string>[] = [];
      const secrets = new Set<string>();
      page.on('pageerror', ({ message }) => errors.push(message));
      page.on('console', (line) => lines.push(wholeText(line)));
      page.on('request', (request) => {
        for (const secret of secretsOf(request)) secrets.add(secret);
      });
      await use(undefined);
      expect(errors, 'errors that nobody caught').toEqual([]);
      const told = (await Promise.all(lines)).filter((line) =>
        [...secrets].some((secret) => new RegExp(`(?<!\\w)${secret}(?!\\w)`).test(line)),
      );
      expect(told, 'secrets on the console').toEqual([]);
    },
    { auto: true },
  ],
});

/** Returns the line with all fields of logged objects: `text()` leaves some out. */
async function wholeText(line: ConsoleMessage): Promise<string> {
  const values = line.args().map((arg) => arg.jsonValue().catch(() => ''));
  return `${line.text()} ${JSON.stringify(await Promise.all(values))}`;
}

function secretsOf(request: Request): string[] {
  const token = request.headers()['authorization']?.replace('Bearer ', '');
  const { otp, hashedOtp, gst, voucherPromoCardNumber } = (
    isJson(request) ? request.postDataJSON() : {}
  ) as {
    otp?: number;
    hashedOtp?: string;
    gst?: { gstNumber: string };
    voucherPromoCardNumber?: string;
  };
  // Leave out short numbers: a code such as 0012 is sent as 12, and a price on the console may be 12, too.
  return [token, otp, hashedOtp, gst?.gstNumber, voucherPromoCardNumber]
    .map((secret) => String(secret ?? ''))
    .filter((secret) => secret.length > 3);
}

function isJson(request: Request): boolean {
  return request.headers()['content-type']?.includes('json') ?? false;
}

export { expect };
export type { Locator, Page, Request, Route };
