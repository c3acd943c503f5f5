import { expect, test } from './journey';
import { startAsMember } from './steps';

const SPACE = 'green-ink-airport-road-hebbal';

test('A member finds the way to a booked desk, and books one of the past again', async ({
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
