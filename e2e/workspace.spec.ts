import { expect, test } from './journey';
import {
  countCalls,
  expectHome,
  holdCalls,
  openByPush,
  pressPhoneBack,
  signIn,
  startAsGuest,
} from './steps';

const SPACE = 'filter-foam-5th-block-koramangala';

test('A guest taps the heart on the page of a workspace, signs in and finds the workspace shortlisted', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsGuest(page);
  const workspace = page.locator('app-workspace-details');
  // Until the slow server has answered, the page shows the data of the tapped card.
  const release = await holdCalls(page, `/workspace/app/v2/${SPACE}/`);
  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  await expect(workspace.getByText('Price per member/day')).toBeVisible();
  await expect(workspace.getByRole('heading', { name: 'Overview' })).toBeHidden();
  await look('from the card');
  await release();
  await expect(workspace).toMatchAriaSnapshot(`
    - main:
      - heading "Filter & Foam - 5th Block"
      - heading "Overview"
      - button /10:00 to 21:30$/
      - paragraph: 5th Block, Koramangala, Bengaluru
    - contentinfo:
      - text: /was 350 credits/
      - strong: FREE
  `);

  await workspace.locator('app-work-hour-popover-trigger button').click();
  await expect(page.getByText('Monday')).toBeVisible();
  await look('hours');
  await page.keyboard.press('Escape');

  await workspace.getByRole('img', { name: 'Photo 1' }).click();
  const modal = page.locator('ion-modal');
  await modal.getByRole('button', { name: 'Photo 2' }).dblclick();
  await expect(page.getByText('2 / 4')).toBeVisible();
  await look('photo');
  await page.keyboard.press('Escape');
  await expect(page.getByText('2 / 4')).toBeHidden();
  await modal.getByRole('button', { name: 'Close' }).click();
  await expect(modal).toHaveCount(0);

  await workspace.getByRole('button', { name: 'View all amenities' }).click();
  await expect(page.getByRole('heading', { name: 'Food and drink' })).toBeVisible();
  await look('amenities');
  await modal.getByRole('button', { name: 'Close' }).click();
  await expect(modal).toHaveCount(0);

  const allReviews = workspace.getByRole('button', { name: 'Read all reviews' });
  await page.mouse.move(200, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 300);
    await expect(allReviews).toBeVisible({ timeout: 500 });
  }).toPass();
  await allReviews.click();
  const reviews = modal.getByRole('article');
  await expect(reviews).toHaveCount(10);
  await reviews.last().hover();
  await page.mouse.wheel(0, 5000);
  await expect.poll(() => reviews.count()).toBeGreaterThan(10);
  await look('reviews');
  await modal.getByRole('button', { name: 'Close' }).click();
  await expect(modal).toHaveCount(0);

  const reads = countCalls(page, new RegExp(`/${SPACE}/`));
  const heart = workspace.getByRole('button', { name: 'Shortlist' });
  await heart.click();
  await signIn(page, member);
  await expect.poll(reads).toBeGreaterThan(0);
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  await look('liked');
  await workspace.getByRole('button', { name: /Book Now|Try Now/ }).click();
  await expect(page.getByText('Select Dates & Members').first()).toBeVisible();
  await look('booking');

  await page.goBack();
  await page.goBack();
  await expectHome(page);
});

test('A guest reads that a workspace is closed or has moved, and returns to Home', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsGuest(page);
  const open = (slug: string) =>
    page.evaluate((path) => {
      const detail = { url: `https://ovra.example/tavlo/coworking-space/${path}` };
      dispatchEvent(new CustomEvent('appUrlOpen', { detail }));
    }, slug);

  await open('monsoon-rooms-lotus-house-mg-road');
  await expect(page.getByText('This space is temporarily closed.')).toBeVisible();
  await look('closed');
  await page.getByRole('button', { name: 'Explore Other Workspaces' }).click();
  await expectHome(page);

  await sandbox.next({ path: `/workspace/app/v2/${SPACE}`, reason: 'It has moved' });
  await open(SPACE);
  await expect(page.getByText('It has moved')).toBeVisible();
  await expectHome(page);
  await look('gone');
});

test('A workspace changes from "Open now" to "Opens tomorrow" when the guest returns to the app at night', async ({
  page,
}) => {
  const today = new Date().toLocaleDateString('en-CA', { timeZone: 'Asia/Kolkata' });
  await page.clock.install({ time: `${today}T12:00:00+05:30` });
  await startAsGuest(page);
  await openByPush(page, '/tavlo/workspaces/details/lamplight-works-cedar-court-koramangala');
  await expect(page.getByRole('button', { name: /^Open now/ })).toBeVisible();
  await page.clock.setSystemTime(`${today}T23:00:00+05:30`);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(page.getByRole('button', { name: /^Opens tomorrow/ })).toBeVisible();
});

test('Back leads to the previous workspace after a guest has opened several similar workspaces', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsGuest(page);
  await sandbox.next({ path: `/workspace/app/v2/${SPACE}`, dropConnection: true });
  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  const top = page.locator('app-workspace-details:not(.ion-page-hidden)');
  await expect(top.getByRole('button', { name: 'Retry' })).toBeVisible();
  await look('connection lost');
  await top.getByRole('button', { name: 'Retry' }).click();
  await expect(top.getByRole('heading', { name: 'Overview' })).toBeVisible();

  const name = top.getByRole('heading', { level: 1 });
  const first = await name.innerText();
  const openSimilar = async (wanted = '') => {
    await page.mouse.move(200, 500);
    const cards = top.locator('app-tavlo-workspace-card-small');
    await expect(async () => {
      await page.mouse.wheel(0, 3000);
      await expect(cards.first()).toBeInViewport({ timeout: 200 });
    }).toPass();
    await cards.filter({ hasText: wanted }).first().click();
    // The previous page is hidden only after the next one has opened.
    await expect(top).toHaveCount(1);
  };
  await openSimilar();
  await expect(name).not.toHaveText(first);
  const second = await name.innerText();
  await openSimilar(first.split(' - ')[0]);
  await expect(name).toHaveText([first]);
  await expect(name).toBeInViewport();
  await page.goBack();
  await expect(name).toHaveText([second]);
});

test('The original of a photo loads only when the guest enlarges the photo, and the photo stays if the original fails to load', async ({
  page,
  sandbox,
}) => {
  // The app asks for small pictures only at the address of its own server, which is not that of this sandbox.
  await page.route('**/workspace/app/v2/**', async (route) => {
    const url = route.request().url().replace('4310', `${sandbox.port}`);
    const response = await route.fetch({ url });
    const body = (await response.text()).replaceAll(`:${sandbox.port}/image`, ':4310/image');
    await route.fulfill({ response, body });
  });
  await startAsGuest(page);
  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  await page.locator('app-workspace-details').getByRole('img', { name: 'Photo 1' }).click();
  const originals = countCalls(page, /^\/image\/upload\/(?!.*w_)/);
  await page.getByRole('button', { name: 'Photo 2' }).last().click();
  await expect(page.getByText('2 / 4')).toBeVisible();
  const photo = page.locator('.pswp').getByRole('img', { name: 'Photo 2' });
  await expect(photo).toHaveJSProperty('complete', true);
  expect(originals()).toBe(0);
  const address = await photo.evaluate(({ currentSrc }: HTMLImageElement) => currentSrc);
  await page.route(/\/image\/upload\/(?!.*w_)/, (route) => route.abort());
  const failure = page.evaluate(
    () =>
      new Promise((resolve) => {
        addEventListener('error', resolve, { capture: true, once: true });
      }),
  );
  await page.keyboard.press('z');
  await failure;
  expect(originals()).toBe(1);
  await expect(photo, 'the small photo again').toHaveJSProperty('currentSrc', address);
});

test('The app requests more reviews when the first reviews do not fill the screen', async ({
  page,
  sandbox,
}) => {
  await startAsGuest(page);
  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  const workspace = page.locator('app-workspace-details');
  await workspace.getByRole('heading', { name: 'Reviews & Ratings' }).scrollIntoViewIfNeeded();
  const readAll = workspace.getByRole('button', { name: 'Read all reviews' });
  await expect(readAll).toBeVisible();
  const review = { ratingValue: 5, timestamp: '2026-01-05T10:00:00.000Z', product: 'INDIVIDUAL' };
  const data = { reviews: Array(10).fill(review), paginationParam: { next: true } };
  const path = `/reviews/app/v2/workspaces/${SPACE}/list`;
  const modal = page.locator('ion-modal');
  // Members can rate a workspace without writing a review, so the list of reviews may be empty.
  await sandbox.next({ path, data: { reviews: [], paginationParam: {} } });
  await readAll.click();
  await expect(modal.getByText('Average rating for this workspace')).toBeVisible();
  await expect(modal.locator('.skeleton')).toHaveCount(0);
  await expect(modal.getByText('Overall Ratings')).toBeVisible();
  await modal.getByRole('button', { name: 'Close' }).click();
  await expect(modal).toHaveCount(0);
  await sandbox.next({ path, data });
  await sandbox.next({ path, dropConnection: true });
  await readAll.click();
  await modal.getByRole('button', { name: 'Retry' }).click();
  await expect.poll(() => modal.getByRole('article').count()).toBeGreaterThan(10);
});

test('The page of a workspace leaves the memory when the guest goes back after a look at its photos', async ({
  page,
}) => {
  await startAsGuest(page);
  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  const workspace = page.locator('app-workspace-details');
  await workspace.getByRole('img', { name: 'Photo 1' }).click();
  const photos = page.locator('ion-modal');
  await photos.getByRole('button', { name: 'Close' }).click();
  await expect(photos).toHaveCount(0);
  const reference = await workspace.evaluateHandle((element) => new WeakRef(element));
  await pressPhoneBack(page);
  await expect(workspace).toHaveCount(0);
  // The app remembers what was tapped last, so tap something else.
  await page.getByRole('button', { name: 'Search for workspaces' }).click();
  await expect(async () => {
    await page.requestGC();
    expect(await reference.evaluate((kept) => kept.deref() === undefined)).toBe(true);
  }).toPass();
});
