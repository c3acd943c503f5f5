import type { FeedRequest } from '../src/app/home/feed.model';
import { expect, type Page, test } from './journey';
import {
  countCalls,
  expectHome,
  returnHomeFromAccount,
  shortDay,
  signIn,
  startAsGuest,
  swipe,
} from './steps';

/** Counts only requests for the first page of the feed, because further pages load automatically. */
const countReads = (page: Page) =>
  countCalls(page, /\/feed$/, (request) => (request.postDataJSON() as FeedRequest).pageNo === 1);

test('Home reloads exactly once after a change of city or a sign-in', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({
    bookings: [{ at: 'green-ink-airport-road-hebbal', inDays: 1 }],
  });
  const reads = countReads(page);
  await startAsGuest(page);
  expect(reads()).toBe(1);

  await page.evaluate(() => {
    const detail = { url: 'https://ovra.example/hyderabad/tavlo' };
    dispatchEvent(new CustomEvent('appUrlOpen', { detail }));
  });
  await expectHome(page, 'Hyderabad');
  await look('another city');
  await page.waitForTimeout(500);
  expect(reads()).toBe(2);

  await page.getByRole('button', { name: 'Account' }).click();
  await signIn(page, member);
  await returnHomeFromAccount(page, 'Hyderabad');
  const home = page.locator('app-home-feed');
  await expect(home.getByRole('article').first()).toMatchAriaSnapshot(`
    - heading "Your upcoming booking"
    - text: /^Tomorrow, ${shortDay(1)}/
    - img /^\\d \\d \\d \\d$/
    - heading "Green Ink - Airport Road"
  `);
  await expect(home.getByRole('link', { name: 'Lamplight Works' }).first()).toMatchAriaSnapshot(`
    - heading "Lamplight Works - Pearl Heights"
    - paragraph: Gachibowli, Hyderabad
    - definition: 08:00 to 22:00
  `);
  await look('signed in');
  await page.waitForTimeout(500);
  expect(reads()).toBe(3);
});

test('A guest taps the heart of a workspace on Home, signs in and finds it shortlisted', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsGuest(page);
  const heart = page.getByRole('button', { name: 'Shortlist' }).first();
  await heart.click();
  await expect(page.getByRole('textbox', { name: 'Enter Mobile No.' })).toBeVisible();
  await look('sign-in over Home');
  await signIn(page, member);
  await expectHome(page);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  await look('liked');
  await page.reload();
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
});

test('A swipe over a photo on Home shows the next workspace', async ({ page }) => {
  await startAsGuest(page);
  const cards = page.locator('app-tavlo-workspace-card');
  const photo = cards.first().locator('app-carousel');
  await photo.click({ trial: true });
  const { y, height } = (await photo.boundingBox())!;
  await expect(cards.nth(1)).not.toBeInViewport({ ratio: 0.5 });
  await swipe(page, y + height / 2, 250, 200, 150, 100, 50);
  await expect(cards.nth(1)).toBeInViewport({ ratio: 0.9 });
});

test('If a part of Home fails to load, a guest can tap "Retry" and scroll to the end', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsGuest(page);
  const end = page.getByText('That is all for today');
  await sandbox.next({ path: '/workspace/app/v2/feed', status: 500 });
  const retry = page.getByRole('button', { name: 'Retry' });
  await scrollTo(page, retry);
  await look('a page failed');
  await retry.click();
  await scrollTo(page, end);
  await look('the end');

  const reads = countReads(page);
  await page.mouse.wheel(0, -20_000);
  // The feed can be pulled down only after it has stopped scrolling, at its top.
  const scrolled = () =>
    page
      .locator('app-home-feed ion-content')
      .evaluate(
        async (content: HTMLIonContentElement) => (await content.getScrollElement()).scrollTop,
      );
  await expect.poll(scrolled).toBe(0);
  await page.getByRole('heading', { name: 'Popular in Bengaluru' }).hover();
  await page.mouse.down();
  await page.mouse.move(200, 600, { steps: 10 });
  await look('pulled down');
  await page.mouse.up();
  // After a quick answer, a finger that still pulls loads Home once more.
  await expect.poll(reads).toBeGreaterThan(0);
  await expectHome(page);
});

test('Home loads more content automatically if the first part is too short to scroll', async ({
  page,
  sandbox,
}) => {
  const feed = [{ type: 'SOMETHING_NEW' }, { type: 'HORIZONTAL_PAGINATION', heading: 'Hello' }];
  const data = { feed, paginationParam: { next: 2 } };
  await sandbox.next({ path: '/workspace/app/v2/feed', data });
  await page.goto('/');
  await page.getByRole('button', { name: 'Bengaluru' }).click();
  await page.getByRole('button', { name: 'Select City' }).click();
  await expect(page.getByRole('heading', { name: 'Hello' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Around Bengaluru' })).toBeVisible();
});

test('A guest on Home chooses the size of a meeting room and then sees the booking page', async ({
  page,
  look,
}) => {
  await startAsGuest(page);
  const book = page.getByRole('button', { name: 'Book Meeting Room' }).first();
  await scrollTo(page, book);
  await book.click();
  const confirm = page.getByRole('button', { name: 'Confirm' });
  await expect(confirm).toBeDisabled();
  await look('sizes');
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(confirm).toHaveCount(0);
  expect(new URL(page.url()).pathname).toBe('/tabs/feed');

  await book.click();
  await page.getByRole('radio', { name: '8 Seater' }).click();
  await confirm.click();
  await expect(page).toHaveURL(/\/meeting-room\/book\/[^/]+\/8$/);
});

async function scrollTo(page: Page, target: ReturnType<Page['getByText']>): Promise<void> {
  await page.mouse.move(200, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(target).toBeAttached({ timeout: 200 });
  }).toPass();
  await target.scrollIntoViewIfNeeded();
}
