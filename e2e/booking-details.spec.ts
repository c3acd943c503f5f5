import { expect, test } from './journey';
import { openByPush, startAsMember } from './steps';

const SPACE = 'green-ink-airport-road-hebbal';

test('One of several members leaves a booking, and everything agrees at once', async ({
  page,
  sandbox,
  look,
}) => {
  const asha = await sandbox.seed({
    name: 'Asha Rao',
    credits: 100,
    bookings: [{ at: SPACE, inDays: 3, guest: 'Ravi Menon' }],
  });
  await startAsMember(page, asha);
  await page.getByRole('button', { name: 'Bookings' }).click();
  const card = page.locator('app-bookings-list').getByRole('article');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await card.click();
  const details = page.locator('app-bookings-details');
  await expect(details.getByText('Ravi Menon')).toBeVisible();
  await look('booking');

  await details.getByRole('button', { name: 'View booking details' }).click();
  await expect(page.getByText('Credits Paid')).toBeVisible();
  await look('charges');
  await page.getByRole('button', { name: 'Back' }).last().click();

  await details.getByRole('button', { name: 'Cancel booking' }).click();
  await page.getByLabel('Ravi Menon').check();
  await look('whose part');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('410 credits for each person return')).toBeVisible();
  await look('terms');
  await page.getByRole('button', { name: 'Yes, Cancel' }).dblclick();
  await expect(page.getByText('Booking cancelled')).toBeVisible();
  await card.click();
  await expect(details.getByText('Refunded after cancellation')).toBeVisible();
  await look('after the cancellation');
  await openByPush(page, '/account/wallet/tavlo');
  await expect(page.locator('app-tavlo-wallet app-account-balance')).toContainText('510');
  await openByPush(page, '/transactions');
  await expect(page.locator('app-transaction-card').first()).toContainText('+ 410 Credits');
});

test('A booked room is cancelled by its terms', async ({ page, sandbox, look }) => {
  const member = await sandbox.seed({
    credits: 100,
    bookings: [{ at: SPACE, inDays: 3, slot: [690, 780] }],
  });
  await startAsMember(page, member);
  await openByPush(page, `/meeting-room/bookings/details/${member.bookingIds[0] ?? ''}`);
  const details = page.locator('app-bookings-details');
  await expect(details.getByText('11:30 AM - 1:00 PM (1.5 hr)')).toBeVisible();
  await look('booked room');
  await details.getByRole('button', { name: 'Cancel booking' }).click();
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await details.getByRole('button', { name: 'Cancel booking' }).click();
  await sandbox.next({
    method: 'PUT',
    path: '/reservations/meeting-room/app/v2/*',
    errorCode: 'CANCELLATION_WINDOW_EXPIRED',
  });
  await page.getByRole('button', { name: 'Yes, Cancel' }).click();
  await expect(page.getByText('cancellation window is expired')).toBeVisible();
  await details.getByRole('button', { name: 'Cancel booking' }).click();
  await page.getByRole('button', { name: 'Yes, Cancel' }).click();
  await expect(page.getByText('Booking cancelled')).toBeVisible();
  await expect(page).toHaveURL(/tabs\/bookings/);
});
