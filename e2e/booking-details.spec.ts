import { expect, test } from './journey';
import {
  breakableChannel,
  countCalls,
  expectHome,
  openByPush,
  pressPhoneBack,
  shortDay,
  signIn,
  startAsGuest,
  startAsMember,
} from './steps';

const SPACE = 'green-ink-airport-road-hebbal';
const OPEN_DAILY = 'orbit-desk-club-lakeside-one-bellandur';

test('A member cancels a desk booking for their guest, but not for themselves, and gets credits back', async ({
  page,
  sandbox,
  look,
}) => {
  const asha = await sandbox.seed({
    name: 'Asha Rao',
    credits: 100,
    bookings: [{ at: OPEN_DAILY, inDays: 3, guest: 'Ravi Menon' }],
  });
  await startAsMember(page, asha);
  await page.getByRole('button', { name: 'Bookings' }).click();
  const card = page.locator('app-bookings-list').getByRole('article');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  const rooms = page.getByRole('checkbox', { name: 'Meeting Room' });
  await rooms.click();
  await card.click();
  const details = page.locator('app-bookings-details');
  await expect(details).toMatchAriaSnapshot(`
    - main:
      - paragraph:
        - text: /${shortDay(3)}$/
        - img "2 member(s)"
      - heading "Orbit Desk Club - Lakeside One"
      - paragraph: "Working hours: 08:00 to 22:00"
      - paragraph:
        - strong: Asha Rao
        - text: Self
      - img /^\\d \\d \\d \\d$/
      - paragraph:
        - strong: Ravi Menon
        - text: Guest
      - text: 860 credits Paid in CREDITS
  `);
  await look('booking');

  // If the workspace does not load, Back still leads to the booking.
  await sandbox.next({ path: `/workspace/app/v2/${OPEN_DAILY}`, dropConnection: true });
  await details.getByRole('button', { name: 'See workspace details' }).click();
  await expect(page.getByText('Price and details could not be loaded')).toBeVisible();
  await pressPhoneBack(page);

  await details.getByRole('button', { name: 'View booking details' }).click();
  await expect(page.getByText('Credits Paid')).toBeVisible();
  await look('charges');
  await page.getByRole('button', { name: 'Back' }).last().click();

  await details.getByRole('button', { name: 'Cancel booking' }).click();
  await page.getByLabel('Ravi Menon').check();
  await look('whose part');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(
    page.locator('ion-alert').getByText('430 credits for each person return'),
  ).toBeVisible();
  await look('terms');
  const late = { afterWork: true, delay: 1500 };
  await sandbox.next({ method: 'PUT', path: '/reservations/app/v2/cancel', ...late });
  const readings = countCalls(page, /\/reservations\/desk\//);
  const readMeanwhile = page.waitForResponse(/\/app\/v2\/cancel$/).then(readings);
  await page.getByRole('button', { name: 'Yes, Cancel' }).dblclick();
  await expect(details.locator('button[aria-busy]')).toBeVisible();
  expect(await readMeanwhile, 'the booking, read again while the button is busy').toBe(0);
  await expect(page.getByText('Booking cancelled', { exact: true })).toBeVisible();
  await expect(rooms, 'as the member left the list').not.toBeChecked();
  await card.click();
  await expect(details.getByText('Refunded after cancellation')).toBeVisible();
  await look('after the cancellation');
  await openByPush(page, '/account/wallet/tavlo');
  await expect(page.locator('app-tavlo-wallet app-account-balance')).toContainText('530');
  await pressPhoneBack(page);

  // Home no longer shows the visit code after the last person has cancelled.
  await details.getByRole('button', { name: 'Cancel booking' }).click();
  await page.getByLabel('Asha Rao').check();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('button', { name: 'Yes, Cancel' }).click();
  await expect(page.getByText('Booking cancelled', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Home', exact: true }).click();
  const onHome = page.locator('app-home-feed app-tavlo-booking-card');
  await expect(onHome).toContainText('CANCELLED');
  await look('on Home');
  await openByPush(page, '/transactions');
  await expect(page.locator('app-transaction-card').first()).toContainText('+ 430 Credits');
});

test('A member reads the current refund terms and then cancels a booked meeting room', async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed({
    credits: 100,
    bookings: [{ at: SPACE, inDays: 3, slot: [690, 780] }],
  });
  await startAsMember(page, member);
  const answer = page.waitForResponse(/\/meeting-room\/app\/v2\/.*\/details$/);
  await openByPush(page, `/meeting-room/bookings/details/${member.bookingIds[0] ?? ''}`);
  const { data } = (await (await answer).json()) as { data: { reservation: object } };
  const details = page.locator('app-bookings-details');
  await expect(details).toMatchAriaSnapshot(`
    - main:
      - paragraph: /${shortDay(3)} 11:30 AM - 1:00 PM \\(1.5 hr\\)$/
      - heading "4 Seater Meeting Room"
      - paragraph: Marigold
      - paragraph: Green Ink - Airport Road
      - text: 390 credits Paid in CREDITS
  `);
  await look('booked room');
  await sandbox.next({ path: `/meeting-room/app/v2/${SPACE}`, delay: 1500 });
  await details.getByRole('button', { name: 'See meeting room details' }).click();
  const room = page.locator('app-workspace-details');
  await expect(room.getByText('4 Seater Meeting Room')).toBeVisible();
  expect(await room.getByText('FREE').count(), 'a price before it is known').toBe(0);
  await expect(room.getByText('260 credits')).toBeVisible();
  await pressPhoneBack(page);
  const question = page.locator('ion-alert');
  const path = '/reservations/meeting-room/app/v2/*/details';
  // The app loads the current refund terms before it asks for a confirmation. Without them, it does not ask.
  await sandbox.next({ path, dropConnection: true });
  await details.getByRole('button', { name: 'Cancel booking' }).click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await expect(question).toHaveCount(0);
  const confirmationDialogue = { title: 'Cancel late?', description: 'Half of the price returns.' };
  const cancellationPolicy = { cancellationAllowed: true, confirmationDialogue };
  await sandbox.next({
    path,
    data: { reservation: { ...data.reservation, cancellationPolicy } },
  });
  await details.getByRole('button', { name: 'Cancel booking' }).click();
  await expect(question).toContainText('Half of the price returns.');
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await expect(question).toHaveCount(0);
  // The question whether to cancel closes when a push message opens another page.
  await details.getByRole('button', { name: 'Cancel booking' }).click();
  await expect(question).toBeVisible();
  await openByPush(page, '/account/wallet/tavlo');
  await expect(page.locator('app-tavlo-wallet')).toBeVisible();
  await expect(question).toHaveCount(0);
  await pressPhoneBack(page);
  await details.getByRole('button', { name: 'Cancel booking' }).click();
  await sandbox.next({
    method: 'PUT',
    path: '/reservations/meeting-room/app/v2/*',
    errorCode: 'CANCELLATION_WINDOW_EXPIRED',
  });
  await page.getByRole('button', { name: 'Yes, Cancel' }).click();
  await expect(page.getByText('cancellation window is expired')).toBeVisible();
  await details.getByRole('button', { name: 'Cancel booking' }).click();
  // A push message is tapped during the cancellation. Its page opens afterwards, above the list of bookings.
  await sandbox.next({ method: 'PUT', path: '/reservations/meeting-room/app/v2/*', delay: 3000 });
  await page.getByRole('button', { name: 'Yes, Cancel' }).click();
  await openByPush(page, '/account/wallet/tavlo');
  await expect(page.getByText('Booking cancelled', { exact: true })).toBeVisible();
  await expect(page.locator('app-tavlo-wallet')).toBeVisible();
  await pressPhoneBack(page);
  await expect(page).toHaveURL('/tabs/bookings');
});

test('A cancelled booking moves from "Upcoming" to "Others" even if the answer of the server gets lost', async ({
  page,
  sandbox,
  look,
}) => {
  const breakChannel = await breakableChannel(page);
  const member = await sandbox.seed({ credits: 100, bookings: [{ at: SPACE, inDays: 3 }] });
  await startAsMember(page, member);
  const onHome = page.locator('app-home-feed').getByText('Your upcoming booking');
  await expect(onHome).toBeVisible();
  await page.getByRole('button', { name: 'Bookings' }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  const rooms = page.getByRole('checkbox', { name: 'Meeting Room' });
  await rooms.click();
  const card = page.locator('app-bookings-list').getByRole('article');
  const details = page.locator('app-bookings-details');
  const cancel = details.getByRole('button', { name: 'Cancel booking' });
  const question = page.getByRole('button', { name: 'Yes, Cancel' });

  // The member leaves the page before the server answers. The question whether to cancel must not open elsewhere.
  const preview = '/reservations/app/v2/*/cancel';
  await sandbox.next({ method: 'GET', path: preview, delay: 1500 });
  await card.click();
  const late = page.waitForResponse(
    (reply) => reply.request().method() === 'GET' && reply.url().endsWith('/cancel/'),
  );
  await cancel.click();
  await pressPhoneBack(page);
  await expect(details).toHaveCount(0);
  await late;
  await card.click();
  await cancel.click();
  await expect(question).toHaveCount(1);
  await pressPhoneBack(page);
  await expect(question).toHaveCount(0);

  await cancel.click();
  await expect(question).toBeVisible();
  // The connection is lost. Home therefore loads again when the member returns to it.
  await page.route(/socket\.io/, (route) => route.abort());
  await breakChannel();
  await sandbox.next({
    method: 'PUT',
    path: '/reservations/app/v2/cancel',
    afterWork: true,
    delay: 1000,
    dropConnection: true,
  });
  // Until the connection is back, the app cannot load the booking to see whether it was cancelled.
  await sandbox.next({
    method: 'GET',
    path: '/reservations/desk/app/v2/*',
    dropConnection: true,
  });
  await question.click();
  await expect(question).toHaveCount(0);
  await pressPhoneBack(page);
  await expect(page.getByText('Check your internet connection').last()).toBeVisible();
  await expect(async () => {
    await page.evaluate(() => dispatchEvent(new Event('online')));
    await expect(details.getByText('Refunded after cancellation')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await expect(cancel).toHaveCount(0);
  await look('cancelled all the same');
  await details.getByRole('button', { name: 'Back' }).click();
  await expect(card).toHaveCount(0);
  await expect(rooms, 'as the member left the list').not.toBeChecked();
  await page.getByRole('tab', { name: 'Others' }).click();
  await expect(card).toHaveCount(1);
  await look('among the others');
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(onHome).toHaveCount(0);
});

test('If the session ends while a member cancels a booking, the member reads "Your booking was not cancelled"', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ bookings: [{ at: SPACE, inDays: 3 }] });
  await startAsMember(page, member);
  await openByPush(page, `/bookings/details/${member.bookingIds[0] ?? ''}`);
  await page.getByRole('button', { name: 'Cancel booking' }).click();
  await sandbox.next({ method: 'PUT', path: '/reservations/app/v2/cancel', status: 401 });
  await page.getByRole('button', { name: 'Yes, Cancel' }).click();
  await expect(page.getByRole('textbox', { name: 'Enter Mobile No.' })).toBeVisible();
  await expect(page.getByText('Your booking was not cancelled')).toBeVisible();
});

test('After a lost connection, the details of a booking show that the member has cancelled it on another phone', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ bookings: [{ at: SPACE, inDays: 3 }] });
  const path = `/bookings/details/${member.bookingIds[0] ?? ''}`;
  const breakChannel = await breakableChannel(page);
  await startAsMember(page, member);
  await openByPush(page, path);
  await expect(page.getByRole('button', { name: 'Cancel booking' })).toBeVisible();

  const otherPhone = await page.context().newPage();
  await otherPhone.goto('/');
  await expectHome(otherPhone);
  await openByPush(otherPhone, path);
  await otherPhone.getByRole('button', { name: 'Cancel booking' }).click();
  await otherPhone.getByRole('button', { name: 'Yes, Cancel' }).click();
  await expect(otherPhone.getByText('Booking cancelled', { exact: true })).toBeVisible();
  await breakChannel();
  await expect(page.getByText('Refunded after cancellation')).toBeVisible();
});

test('A booking that the staff have cancelled is no longer shown as booked after the member has opened it', async ({
  page,
  sandbox,
}) => {
  // The server tells the app nothing about the cancellation.
  await page.routeWebSocket(/socket\.io/, (channel) => {
    const server = channel.connectToServer();
    server.onMessage((message) => {
      if (!String(message).includes('reservationCarousal')) channel.send(message);
    });
  });
  const member = await sandbox.seed({ bookings: [{ at: SPACE, inDays: 3 }] });
  await startAsMember(page, member);
  const onHome = page.locator('app-home-feed app-tavlo-booking-card');
  await expect(onHome).toContainText(/booked/i);
  await page.getByRole('button', { name: 'Bookings' }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  const card = page.locator('app-bookings-list').getByRole('article');
  await expect(card).toContainText(/booked/i);
  const cancellation = await page.request.put(
    `http://localhost:${sandbox.port}/reservations/app/v2/cancel`,
    {
      data: { reservations: [{ _id: member.bookingIds[0] }] },
      headers: {
        Accept: 'application/vnd.ovra.v2+json',
        Authorization: `Bearer ${member.token}`,
      },
    },
  );
  expect(cancellation.ok()).toBe(true);
  await card.click();
  await expect(page.getByText('Refunded after cancellation')).toBeVisible();
  await pressPhoneBack(page);
  await expect(card).toHaveCount(0);
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(onHome).toContainText(/cancelled/i);
});

test('A booking shows "Today" instead of "Tomorrow" when the member returns to the app the next day without a connection', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ bookings: [{ at: SPACE, inDays: 1 }] });
  await page.clock.install();
  await startAsGuest(page);
  await openByPush(page, `/bookings/details/${member.bookingIds[0] ?? ''}`);
  await signIn(page, member);
  const details = page.locator('app-bookings-details');
  await expect(details.getByText('Tomorrow')).toBeVisible();
  // A link without the id of a booking does not close this booking.
  await openByPush(page, '/bookings');
  await expect(page.getByText('Unable to get booking id')).toBeVisible();
  // The next day, "Tomorrow" becomes "Today" even without a connection.
  const path = '/reservations/desk/app/v2/*';
  await sandbox.next({ path, dropConnection: true, times: 2 });
  await page.clock.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
  const comeBack = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await comeBack();
  await expect(details.getByText('Today')).toBeVisible();
  await expect(details.getByText('ON GOING')).toBeVisible();
  // The app reports the lost connection only once, not each time the member returns to it.
  const news = page.getByText("Something's not right");
  await expect(news).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(news).toHaveCount(0);
  const failure = page.waitForEvent('requestfailed', (request) => request.url().includes('/desk/'));
  await comeBack();
  await failure;
  await page.waitForTimeout(1000);
  expect(await page.locator('ion-toast').count()).toBe(0);
});
