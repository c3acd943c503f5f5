import type { WebSocketRoute } from '@playwright/test';

import type { SeededMember } from '../sandbox/control-client';
import { expect, type Locator, type Page, type Request } from './journey';

type Login = Pick<SeededMember, 'phone' | 'otp'>;

export async function startAsGuest(page: Page, city = 'Bengaluru'): Promise<void> {
  await page.goto('/');
  await chooseCity(page, city);
}

export async function chooseCity(page: Page, city: string): Promise<void> {
  await page.getByRole('button', { name: city }).click();
  await page.getByRole('button', { name: 'Select City' }).click();
  await expectHome(page, city);
}

export async function startAsMember(page: Page, member: Login): Promise<void> {
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Account' }).click();
  await signIn(page, member);
  await returnHomeFromAccount(page);
}

/** After a sign-in with the "Account" button, the app is on the account page. */
export async function returnHomeFromAccount(page: Page, city?: string): Promise<void> {
  await expect(page.getByRole('button', { name: 'View profile' })).toBeVisible();
  await pressPhoneBack(page);
  await expectHome(page, city);
}

export async function expectHome(page: Page, city = 'Bengaluru'): Promise<void> {
  await expect(page.getByRole('heading', { name: `Popular in ${city}` })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Book Desk' }).first()).toBeVisible();
}

/** Signs in on the sign-in page or in its modal, starting with the phone number. */
export async function signIn(page: Page, { phone, otp }: Login): Promise<void> {
  await askForCode(page, phone);
  await enterCode(page, otp);
}

export async function askForCode(page: Page, phone: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Enter Mobile No.' }).fill(phone);
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('heading', { name: 'Enter OTP' })).toBeVisible();
}

/** Types the one-time password. The app sends it after the last digit. */
export async function enterCode(page: Page, code: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Digit 1 of 4' }).click();
  await page.keyboard.type(code);
}

export async function applyReferral(page: Page, code: string): Promise<void> {
  await page.getByRole('button', { name: 'Do you have a referral code?' }).click();
  await page.getByRole('textbox', { name: 'Enter Referral Code' }).fill(code);
  await page.getByRole('button', { name: 'Apply' }).click();
}

/** Checks only once, after a second: a message that should not be there would close automatically later. */
export async function expectNoModalOrToast(page: Page): Promise<void> {
  await page.waitForTimeout(1000);
  expect(await page.locator('ion-modal, ion-toast').count(), 'open sheets and messages').toBe(0);
}

/** Opens a page as a tap on a push message does. */
export async function openByPush(
  page: Page,
  url: string,
  queryParams?: Record<string, string>,
): Promise<void> {
  await page.evaluate((value) => {
    const custom = [{ key: 'navigationData', value }];
    // The app reads `custom` on Android and `customData` on an iPhone.
    const detail = { custom, customData: custom };
    window.dispatchEvent(new CustomEvent('pushTapped', { detail }));
  }, JSON.stringify({ url, queryParams }));
}

/** After this, nobody is signed in at the app's next start. */
export async function clearAppStorage(page: Page): Promise<void> {
  await page.evaluate(() => {
    localStorage.clear();
  });
}

/** Counts the app's requests to `path` from now on. Returns a function that tells the current count. */
export function countCalls(
  page: Page,
  path: RegExp,
  counts: (request: Request) => boolean = () => true,
): () => number {
  let count = 0;
  page.on('request', (request) => {
    const isAsked = request.method() !== 'OPTIONS' && path.test(new URL(request.url()).pathname);
    if (isAsked && counts(request)) count += 1;
  });
  return () => count;
}

/** Holds back the app's calls to `path`. The returned function waits for the first of them, and then sends them. */
export async function holdCalls(page: Page, path: string): Promise<() => Promise<void>> {
  let isCalled = false;
  let release: () => void = () => undefined;
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(
    ({ pathname }) => pathname === path,
    async (route) => {
      isCalled = true;
      await isReleased;
      await route.continue();
    },
  );
  return async () => {
    await expect.poll(() => isCalled, `the app calls ${path}`).toBe(true);
    release();
  };
}

/**
 * Returns a function that breaks the channel on which the server sends booking cards. The app then connects again, and
 * loads its bookings.
 */
export async function breakableChannel(page: Page): Promise<() => Promise<void>> {
  const channels: WebSocketRoute[] = [];
  await page.routeWebSocket(/socket\.io/, (channel) => {
    channel.connectToServer();
    channels.push(channel);
  });
  return async () => {
    await expect.poll(() => channels.length, 'channels for booking cards').toBe(1);
    // Otherwise, the app would load its bookings up to a minute later.
    await page.evaluate(() => {
      Math.random = () => 0;
    });
    await channels[0]!.close();
  };
}

/** Presses Back as on Android: the handler with the highest priority runs, and may pass Back on to the next one. */
export async function pressPhoneBack(page: {
  evaluate: (script: () => void) => Promise<unknown>;
}): Promise<void> {
  await page.evaluate(() => {
    const handlers: { priority: number; handler: (passOn: () => void) => unknown }[] = [];
    const register = (priority: number, handler: (passOn: () => void) => unknown): void => {
      handlers.unshift({ priority, handler });
    };
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    handlers.sort((a, b) => b.priority - a.priority);
    const run = (): unknown => handlers.shift()?.handler(run);
    run();
  });
}

/**
 * Taps twice on the same spot, even if `button` has gone after the first tap. The pause is too long for a double tap,
 * but a button that pays, books or sends and has appeared in the meantime still has to ignore the second tap.
 */
export async function tapTwice(page: Page, button: Locator): Promise<void> {
  await ignoreEarlyTapsLonger(page);
  await button.click({ trial: true });
  const { x = 0, y = 0, width = 0, height = 0 } = (await button.boundingBox()) ?? {};
  const [centre, middle] = [x + width / 2, y + height / 2];
  await page.touchscreen.tap(centre, middle);
  await page.waitForTimeout(500);
  await page.touchscreen.tap(centre, middle);
}

/** Buttons that pay, book or send ignore early taps for 5 seconds, because a busy machine taps late. */
export async function ignoreEarlyTapsLonger(page: Page): Promise<void> {
  const content = '.ignores-early-taps { animation-duration: 5s !important; }';
  await page.addStyleTag({ content });
}

/** Runs `check` while the texts are as large as the largest type of a phone makes them. */
export async function withLargestType(page: Page, check: () => Promise<void>): Promise<void> {
  const style = await page.addStyleTag({ content: 'html { font-size: 200% !important; }' });
  await check();
  await style.evaluate((tag) => tag.parentNode?.removeChild(tag));
}

/** Finds the cards of the Bookings tab only, because the previous page may still be on the screen. */
export function bookedCards(page: Page): Locator {
  return page.locator('app-bookings-list').getByRole('article');
}

/** Returns the date in India `inDays` days from now, for example "4 December". */
export function dayThere(inDays: number): string {
  return new Date(Date.now() + inDays * 86_400_000).toLocaleDateString('en-GB', {
    day: 'numeric',
    month: 'long',
    timeZone: 'Asia/Kolkata',
  });
}

/** Returns the same date as most pages show it, for example "04 Dec". */
export function shortDay(inDays: number): string {
  const [day = '', month = ''] = dayThere(inDays).split(' ');
  return `${day.padStart(2, '0')} ${month.slice(0, 3)}`;
}

/** Taps a day in the calendar of a filter or a meeting room. For the days of a desk booking, use `chooseDay`. */
export async function pickDay(page: Page, inDays: number): Promise<void> {
  const day = page.getByRole('button', { name: new RegExp(`, ${dayThere(inDays)}$`) });
  const next = page.getByRole('button', { name: 'Next month' });
  await expect(day.or(next).first()).toBeVisible();
  if (!(await day.isVisible())) await next.click();
  await day.click();
}

/** Swipes with one finger at the height `y`, from `start` over the x positions in `places`. */
export async function swipe(
  page: Page,
  y: number,
  start: number,
  ...places: number[]
): Promise<void> {
  await moveFinger(
    page,
    [start, ...places].map((x) => ({ x, y })),
  );
}

/** Touches the screen at the first of these points, and leaves it at the last. */
export async function moveFinger(page: Page, points: { x: number; y: number }[]): Promise<void> {
  // Without this, Chromium itself could also react to a swipe. The web view of the installed app does not.
  await page.addStyleTag({ content: 'html { overscroll-behavior-x: none; }' });
  const browser = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: typeof points) =>
    browser.send('Input.dispatchTouchEvent', { type, touchPoints });
  for (const [index, point] of points.entries()) {
    await touch(index ? 'touchMove' : 'touchStart', point);
    await page.waitForTimeout(16);
  }
  await touch('touchEnd');
}
