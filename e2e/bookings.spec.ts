import { expect, type Page, test } from './journey';
import { breakableChannel, expectHome, openByPush, startAsMember } from './steps';

const SPACE = 'green-ink-airport-road-hebbal';

test('The Bookings tab offers directions to a booked desk, and "Book again" for past bookings', async ({
  page,
  look,
  sandbox,
}) => {
  const bookings = [0, -3, -40].map((inDays) => ({ at: SPACE, inDays }));
  await startAsMember(page, await sandbox.seed({ bookings }));
  await page.getByRole('button', { name: 'Bookings' }).click();
  const list = page.locator('app-bookings-list');
  const guide = page.getByText('Introducing Visit OTP!');
  await expect(guide).toBeVisible();
  await look('visit code');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(guide).toBeHidden();

  await expect(list.getByRole('article')).toContainText('ON GOING');
  const way = list.getByRole('button', { name: 'See how to reach Green Ink' });
  const directions = page.getByRole('link', { name: 'View location on map' });
  await sandbox.next({ path: `/workspace/app/v2/${SPACE}/howtoreach`, dropConnection: true });
  await way.click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await way.click();
  await expect(directions).toHaveAttribute('href', /destination=13\.\d+,77\.\d+$/);
  await look('the way');
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();

  await list.getByRole('tab', { name: 'Others' }).click();
  await expect(list.getByRole('article')).toHaveCount(2);
  await expect(list.locator('.month')).toHaveCount(1);
  await expect(guide).toBeHidden();
  await look('past');
  await list.getByRole('button', { name: 'Book again' }).first().click();
  await expect(page).toHaveURL(/\/tavlo\/book\//);
});

test('A member unticks "Desks" in the list of booked workspaces and sees only meeting rooms', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({
    bookings: [
      { at: 'green-ink-airport-road-hebbal', inDays: -3 },
      { at: 'orbit-desk-club-lakeside-one-bellandur', inDays: -2, slot: [690, 780] },
    ],
  });
  await startAsMember(page, member);
  await openByPush(page, '/bookings/workspaces');
  const cards = page.locator('app-booked-workspaces app-workspace-card');
  await expect(cards).toHaveCount(2);
  await look('both');
  await page.getByRole('checkbox', { name: 'Desks' }).click();
  await expect(cards).toHaveCount(1);
  await expect(cards).toContainText('Orbit Desk Club');
});

test('After a lost connection, a member taps "Retry" and scrolls through all their bookings', async ({
  page,
  look,
  sandbox,
}) => {
  const slot: [number, number] = [600, 660];
  const days = (count: number, from: number) => Array.from({ length: count }, (_, i) => from + i);
  const member = await sandbox.seed({
    bookings: [
      { at: SPACE, inDays: 1 },
      ...days(10, 2).map((inDays) => ({ at: SPACE, inDays, slot })),
      ...days(12, 12).map((inDays) => ({ at: SPACE, inDays })),
      ...days(25, -30).map((inDays) => ({ at: SPACE, inDays })),
    ],
  });
  await startAsMember(page, member);
  const path = '/users/app/v2/bookings/list';
  await sandbox.next({ path, dropConnection: true });
  await page.getByRole('button', { name: 'Bookings' }).click();
  const list = page.locator('app-bookings-list');
  const cards = list.getByRole('article');
  const retry = list.getByRole('button', { name: 'Retry' });
  await expect(retry).toBeVisible();
  await expect(list.getByText('No Bookings')).toHaveCount(0);
  await look('connection lost');
  await retry.click();
  await expect(cards.first()).toBeVisible();
  // A tap outside the guide closes the guide and also opens the tapped tab.
  await expect(page.getByText('Introducing Visit OTP!')).toBeVisible();
  const others = list.getByRole('tab', { name: 'Others' });
  await others.tap({ force: true });
  await expect(others).toHaveAttribute('aria-selected', 'true');

  // More bookings of the Upcoming tab arrive while the Others tab is open.
  await expect(cards).toHaveCount(10);
  await list.getByRole('tab', { name: 'Upcoming' }).click();
  await sandbox.next({ path, delay: 1500 });
  await scrollDown(page);
  await list.getByRole('tab', { name: 'Others' }).click();
  await page.waitForTimeout(2000);
  await scrollUntil(page, async () => (await cards.count()) === 25);
  await look('the end');
  await list.getByRole('tab', { name: 'Upcoming' }).click();
  await expect(cards.first()).toBeInViewport();
  await scrollUntil(page, async () => (await cards.count()) === 23);
});

test('The list of bookings stays at the same scroll position after a member cancels a booking far down the list', async ({
  page,
  sandbox,
}) => {
  // All bookings are on one day, because the heading of a second month would move the cards below it.
  const bookings = Array.from({ length: 9 }, () => ({ at: SPACE, inDays: 1 }));
  await startAsMember(page, await sandbox.seed({ bookings }));
  await page.getByRole('button', { name: 'Bookings' }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  const cards = page.locator('app-bookings-list').getByRole('article');
  const sixth = cards.nth(5);
  await sixth.getByText('Green Ink - Airport Road').hover();
  const place = await sixth.boundingBox();
  await sixth.getByText('Green Ink - Airport Road').click();
  await page.getByRole('button', { name: 'Cancel booking' }).click();
  await page.getByRole('button', { name: 'Yes, Cancel' }).click();
  await expect(page.getByText('Booking cancelled', { exact: true })).toBeVisible();
  await expect(cards).toHaveCount(8);
  expect(await sixth.boundingBox()).toEqual(place);
});

test.describe('On an iPhone', () => {
  test.use({ isIphone: true });

  test('the visible bookings stay in place when a booking above them is cancelled on another phone', async ({
    page,
    sandbox,
  }) => {
    const bookings = Array.from({ length: 9 }, () => ({ at: SPACE, inDays: 1 }));
    const member = await sandbox.seed({ bookings });
    const breakChannel = await breakableChannel(page);
    await startAsMember(page, member);
    await page.getByRole('button', { name: 'Bookings' }).click();
    await page.getByRole('button', { name: 'OK', exact: true }).click();
    const list = page.locator('app-bookings-list');
    await list.locator('ion-content').evaluate(async (content: HTMLIonContentElement) => {
      (await content.getScrollElement()).style.overflowAnchor = 'none';
    });
    const cards = list.getByRole('article');
    await cards.nth(5).getByText('Green Ink - Airport Road').hover();
    const { y } = (await cards.nth(5).boundingBox())!;

    const otherPhone = await page.context().newPage();
    await otherPhone.goto('/');
    await expectHome(otherPhone);
    await openByPush(otherPhone, `/bookings/details/${member.bookingIds[1] ?? ''}`);
    await otherPhone.getByRole('button', { name: 'Cancel booking' }).click();
    await otherPhone.getByRole('button', { name: 'Yes, Cancel' }).click();
    await expect(otherPhone.getByText('Booking cancelled', { exact: true })).toBeVisible();
    await breakChannel();
    await expect(cards).toHaveCount(8);
    expect((await cards.nth(4).boundingBox())?.y).toBeCloseTo(y, 0);
  });
});

async function scrollDown(page: Page): Promise<void> {
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 5000);
}

async function scrollUntil(page: Page, isReached: () => Promise<boolean>): Promise<void> {
  await expect(async () => {
    await scrollDown(page);
    expect(await isReached()).toBe(true);
  }).toPass();
}
