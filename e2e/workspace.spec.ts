import { expect, test } from './journey';
import { countCalls, expectHome, signIn, startAsGuest } from './steps';

const SPACE = 'filter-foam-5th-block-koramangala';

test('A guest reads all about a workspace, likes it after signing in, and goes on to book', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsGuest(page);
  const workspace = page.locator('app-workspace-details');
  // A slow answer: the page opens with what the card knows.
  await sandbox.next({ path: `/workspace/app/v2/${SPACE}`, delay: 1500 });
  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  await expect(workspace.getByText('Price per member/day')).toBeVisible();
  await expect(workspace.getByRole('heading', { name: 'Overview' })).toBeHidden();
  await look('from the card');
  await expect(workspace.getByRole('heading', { name: 'Overview' })).toBeVisible();

  await workspace.locator('app-work-hour-popover-trigger button').click();
  await expect(page.getByText('Monday')).toBeVisible();
  await look('hours');
  await page.keyboard.press('Escape');

  await workspace.getByRole('img', { name: 'Photo 1' }).click();
  const modal = page.locator('ion-modal');
  await modal.getByRole('button', { name: 'Photo 2' }).click();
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

  await workspace.getByRole('heading', { name: 'Reviews & Ratings' }).scrollIntoViewIfNeeded();
  await workspace.getByRole('button', { name: 'Read all reviews' }).click();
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
  await heart.click();
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  await look('liked');
  await workspace.getByRole('button', { name: /Book Now|Try Now/ }).click();
  await expect(page.getByText('Select Dates & Members').first()).toBeVisible();
  await look('booking');

  await page.goBack();
  await page.goBack();
  await expectHome(page);
});

test('A workspace that cannot be had says so, and one that is gone leads Home', async ({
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
