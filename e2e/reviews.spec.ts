import { expect, test } from './journey';
import { openByPush, pressPhoneBack, startAsMember } from './steps';

const SPACE = 'green-ink-airport-road-hebbal';

test('A member can rate a visit on Home and on the Bookings page', async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed({
    name: 'Asha Rao',
    bookings: [
      { at: SPACE, inDays: -2 },
      { at: SPACE, inDays: -5 },
    ],
  });
  await startAsMember(page, member);
  // Open the list of bookings first, because a list that is already loaded must notice the review, too.
  await page.getByRole('button', { name: 'Bookings' }).click();
  await page.getByRole('tab', { name: 'Others' }).click();
  await expect(page.getByRole('button', { name: 'Rate experience' })).toHaveCount(2);
  await page.getByRole('tab', { name: 'Upcoming' }).click();
  await page.getByRole('button', { name: 'Home' }).click();
  const panel = page.locator('app-bottom-action-panel');
  const form = page.locator('app-workspace-reservation-review-form-modal');
  await expect(panel.getByText('How was your day at')).toBeInViewport();
  await look('home asks');
  // The panel does not cover a button that is scrolled into view, as when a keyboard moves the focus to it.
  const reached = page.getByRole('button', { name: 'Book Again' }).first();
  await reached.evaluate((button) => {
    button.scrollIntoView({ block: 'end' });
  });
  await expect.poll(() => reached.evaluate(isOnTop)).toBe(true);
  // A member who closes the form with Back finds the feed where it was.
  const place = await reached.boundingBox();
  await panel.getByRole('radio', { name: '3 stars' }).click();
  await expect(page.getByPlaceholder('Anything else?')).toBeVisible();
  await pressPhoneBack(page);
  await expect(form).toHaveCount(0);
  expect(await reached.boundingBox()).toEqual(place);
  // The end of the feed can be scrolled up until the panel no longer covers it.
  const end = page.getByText('That is all for today');
  await page.mouse.move(200, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    const [text, question] = [await end.boundingBox(), await panel.locator('aside').boundingBox()];
    expect(text!.y + text!.height).toBeLessThan(question!.y);
  }).toPass();

  await panel.getByRole('radio', { name: '5 stars' }).click();
  await expect(page.getByText('A good day!')).toBeVisible();
  await page.getByRole('button', { name: 'Great ambience' }).click();
  await page.getByRole('button', { name: 'Fast Wi-Fi' }).click();
  await page.getByRole('radio', { name: '3 stars' }).last().click();
  await expect(page.getByRole('button', { name: 'Great ambience' })).toHaveAttribute(
    'aria-pressed',
    'true',
  );
  const comment = page.getByPlaceholder('Anything else?');
  await comment.fill('Bring a jumper');
  // A push message closes the form. The text is still there when the member returns.
  await openByPush(page, '/account/wallet/tavlo');
  await expect(page.locator('app-tavlo-wallet')).toBeVisible();
  await pressPhoneBack(page);
  await panel.getByRole('radio', { name: '3 stars' }).click();
  await expect(comment).toHaveValue('Bring a jumper');
  await look('review');
  // A tap beside the form closes it, and the text is kept again.
  await page.mouse.click(195, 20);
  await expect(form).toHaveCount(0);
  await panel.getByRole('radio', { name: '3 stars' }).click();
  await expect(comment).toHaveValue('Bring a jumper');
  await page.getByRole('button', { name: 'Submit' }).dblclick();
  await expect(page.getByText('Thank you!')).toBeVisible();
  await look('thanks');
  await page.mouse.click(195, 780);
  await expect(form).toHaveCount(0);
  await expect(panel.getByText('How was your day at')).not.toBeInViewport();

  await page.getByRole('button', { name: 'Bookings' }).click();
  await page.getByRole('tab', { name: 'Others' }).click();
  const card = page.locator('app-bookings-list').getByRole('article');
  await expect(card).toHaveCount(2);
  await expect(page.getByRole('button', { name: 'Rate experience' })).toHaveCount(1);
  await card.first().click();
  await expect(page.getByText('Bring a jumper')).toBeVisible();
  await look('own review');
  await page.getByRole('button', { name: 'Back' }).last().click();
  const rate = page.getByRole('button', { name: 'Rate experience' });
  await sandbox.next({ path: '/reviews/app/v2/config', dropConnection: true });
  await rate.click();
  await expect(page.getByText('questions could not be loaded')).toBeVisible();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await pressPhoneBack(page);
  await expect(form).toHaveCount(0);
  await rate.click();
  await expect(page.getByText('Click the stars to rate the workspace')).toBeVisible();
  await look('without stars');
  // The server saves the review, but its answer is lost. The app finds the review and does not ask again.
  await sandbox.next({
    method: 'POST',
    path: '/reviews/app/v2/reservations/*',
    afterWork: true,
    dropConnection: true,
  });
  await page.getByRole('radio', { name: '4 stars' }).last().click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Your review has arrived.')).toBeVisible();
  await expect(page.getByText('Check your internet connection')).toHaveCount(0);
  await expect(form).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Rate experience' })).toHaveCount(0);
  await look('an answer lost');

  await openByPush(page, `/tavlo/workspaces/details/${SPACE}`);
  await page.getByRole('heading', { name: 'Reviews & Ratings' }).scrollIntoViewIfNeeded();
  await page.getByRole('button', { name: 'Read all reviews' }).click();
  await expect(page.locator('ion-modal').getByText('Bring a jumper')).toBeVisible();
});

function isOnTop(element: Element): boolean {
  const { x, y, width, height } = element.getBoundingClientRect();
  return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
}
