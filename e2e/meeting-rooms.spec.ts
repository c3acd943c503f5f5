import { amountIn, balance, confirmElsewhere, payInSheet } from './booking-steps';
import { expect, type Page, test } from './journey';
import {
  askForCode,
  bookedCards,
  countCalls,
  dayThere,
  enterCode,
  holdCalls,
  openByPush,
  pickDay,
  pressPhoneBack,
  shortDay,
  signIn,
  startAsGuest,
  startAsMember,
  swipe,
} from './steps';

const INDIA_AHEAD = 330 * 60_000;
const ROOMS = '/reservations/meeting-room/app/v2';
/** A workspace with two meeting rooms for six people, open and free every day. */
const SPACE = { at: 'orbit-desk-club-lakeside-one-bellandur', capacity: 6 };

test('A member books a meeting room for tomorrow, and finds the booking under Bookings and on Home', async ({
  page,
  look,
  sandbox,
}) => {
  const confirmations = countCalls(page, /\/confirm$/);
  await startAsMember(page, await sandbox.seed({ credits: 1500 }));
  const workspace = await findRoomsForSix(page, 'Orbit Desk Club');
  // Until the slow server has answered, the page shows the price of the tapped card.
  const release = await holdCalls(page, `/meeting-room/app/v2/${SPACE.at}/`);
  await workspace.getByRole('heading').first().click();
  const room = page.locator('app-workspace-details');
  await expect(room.getByRole('contentinfo')).toContainText('340 credits');
  await expect(room.getByRole('heading', { name: 'Overview' })).toBeHidden();
  await release();
  await expect(room).toMatchAriaSnapshot(`
    - main:
      - text: 6 Seater Meeting Room
      - heading "Orbit Desk Club - Lakeside One"
      - button /08:00 to 22:00$/
      - heading "Equipment"
      - text: TV screen Whiteboard Wi-Fi
      - paragraph: Lakeside One, Bellandur, Bengaluru
    - contentinfo:
      - strong: 340 credits
  `);
  await look('the rooms of a workspace');
  await page.getByRole('button', { name: 'Select Room' }).dblclick();
  await expect(page.getByRole('button', { name: /Booking for.*Tomorrow/ })).toBeVisible();
  await hour(page, '3:00 PM').dblclick();
  await expect(hour(page, '4:00 PM')).toHaveAccessibleName(/stay longer/);
  await hour(page, '4:00 PM').dblclick();
  await expect(page.getByText('3:00 PM to 5:00 PM selected')).toBeVisible();
  const booking = page.locator('app-meeting-room-booking');
  await expect(booking.getByRole('article').first()).toMatchAriaSnapshot(`
    - heading "Marigold"
    - text: "| Floor 2"
    - button "All equipment": + 2
    - button "8:00 AM - 8:30 AM"
  `);
  await expect(booking.getByRole('contentinfo')).toMatchAriaSnapshot(`
    - group "Your selection":
      - paragraph: 6 Seater | Marigold
      - paragraph: /3:00 PM - 5:00 PM \\(2 hr\\)$/
    - strong: 680 credits
  `);
  await look('three to five');
  await page.getByRole('button', { name: 'Continue' }).dblclick();

  await page.getByRole('button', { name: /^Workspace Offers/ }).click();
  await page.getByRole('button', { name: 'Apply MEET20' }).click();
  await expect(page.getByRole('dialog', { name: 'MEET20' })).toBeFocused();
  await page.getByRole('button', { name: 'Got It!' }).click();
  await expect(page.locator('app-booking-confirmation')).toMatchAriaSnapshot(`
    - main:
      - paragraph:
        - strong: 6 Seater Meeting Room
        - text: Orbit Desk Club - Lakeside One | Marigold Bellandur, Bengaluru
      - paragraph:
        - strong: /^${shortDay(1)}/
      - paragraph:
        - strong: 3:00 PM - 5:00 PM (2 hr)
      - definition: 340 credits
      - definition: "2"
      - definition:
        - text: 544 credits
        - deletion: was 680 credits
      - paragraph: Congrats! 136 credits saved with this offer
  `);
  await look('the price');
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByText('will be deducted from wallet')).toContainText('544');
  await page.getByRole('button', { name: 'Confirm Booking' }).dblclick();
  await expect(page.locator('app-booking-success')).toMatchAriaSnapshot(`
    - main:
      - heading "Booking Confirmed!"
      - paragraph:
        - strong: 6 Seater Meeting Room
        - text: Orbit Desk Club - Lakeside One | Marigold Bellandur, Bengaluru
      - paragraph:
        - strong: /^${shortDay(1)}/
      - paragraph:
        - strong: 3:00 PM - 5:00 PM (2 hr)
  `);
  await expect(balance(page)).toContainText('956');
  expect(confirmations()).toBe(1);
  await look('booked');

  await page.getByRole('button', { name: 'View Booking' }).click();
  const card = page.getByRole('article');
  for (const fact of [/Tomorrow, \d\d \w{3}/, '3:00 PM - 5:00 PM (2 hr)', '6 Seater', 'Marigold']) {
    await expect(card).toContainText(fact);
  }
  await look('under Bookings');
  await card.getByRole('button', { name: 'See how to reach Orbit Desk Club' }).click();
  await expect(page.getByText('Lakeside One, Bellandur, Bengaluru')).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Home', exact: true }).click();
  await expect(
    page.getByRole('article').filter({ hasText: '6 Seater Meeting Room' }),
  ).toBeVisible();
  await look('on Home');
});

test('A guest chooses a meeting room, signs in and pays in rupees with a coupon', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 20 });
  await startAsGuest(page);
  await openRooms(page);
  await tapHours(page, '11:00 AM', '12:00 PM');
  await page.getByRole('button', { name: 'Continue' }).click();
  await signIn(page, member);
  await expect(page.getByLabel('Your selection')).toContainText('11:00 AM - 1:00 PM (2 hr)');
  await expect(balance(page)).toContainText('20');
  await sandbox.next({ method: 'POST', path: `${ROOMS}/initiate`, status: 401 });
  await page.getByRole('button', { name: 'Continue' }).click();
  await look('signed out meanwhile');
  await askForCode(page, member.phone);
  await enterCode(page, await sandbox.otp(member.phone));
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('radio', { name: 'Pay with preferred payment method' }).click();
  await page.getByRole('button', { name: 'Pay for this Booking' }).click();

  const pay = page.getByRole('button', { name: 'Proceed to pay' });
  const fullPrice = await amountIn(pay);
  await page.getByRole('button', { name: 'Apply Coupon/Referral Code' }).click();
  await page.getByRole('button', { name: 'Apply MEET20' }).click();
  await page.getByRole('button', { name: 'Got It!' }).click();
  expect(await amountIn(pay)).toBeLessThan(fullPrice);
  await look('the order');
  await payInSheet(page);
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await page.getByRole('button', { name: 'View Booking' }).click();
  await expect(bookedCards(page)).toContainText('11:00 AM - 1:00 PM (2 hr)');
});

test('A team member books a meeting room that the company pays for', async ({
  page,
  look,
  sandbox,
}) => {
  const accounts = ['INDIVIDUAL' as const, 'CORPORATE' as const];
  await startAsMember(page, await sandbox.seed({ credits: 0, activeAccounts: accounts }));
  const account = page.getByRole('switch', { name: 'Book from the corporate account' });
  await openByPush(page, '/meeting-room/book/ws-the-long-table-brigade-arcade-mg-road/20');
  await account.click();
  await expect(page.getByText('as per your team policy')).toBeVisible();
  await look('not for the team');
  await account.click();
  await expect(page.getByRole('button', { name: /^Booking for/ })).toBeVisible();
  await pressPhoneBack(page);
  await openRooms(page);
  await account.click();
  await expect(page.getByText('Booking from Corporate Account')).toBeVisible();
  await tapHours(page, '9:00 PM');
  await look('for the team');
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText("You don't have to pay anything.")).toBeVisible();
  await confirmElsewhere(page);
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await page.getByRole('button', { name: 'View Booking' }).click();
  await expect(bookedCards(page)).toContainText('9:00 PM - 10:00 PM (1 hr)');
});

test('If the chosen hour is taken, a member can book the meeting room for a later hour', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 1500 }));
  // Open the list of bookings first, because a list that is already loaded must show the new booking, too.
  await page.getByRole('button', { name: 'Bookings' }).click();
  await expect(page.getByRole('heading', { name: 'No Bookings' })).toBeVisible();
  await openRooms(page);
  await tapHours(page, '3:00 PM');
  await sandbox.takeRoom({ ...SPACE, inDays: 1, slot: [900, 960] });
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('no longer free for the selected slot')).toBeVisible();
  await expect(hour(page, '3:00 PM')).toHaveAccessibleName(/unavailable/);
  await expect(page.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await hour(page, '3:00 PM').click();
  await expect(page.getByText('3:00 PM - 4:00 PM is not free')).toBeVisible();
  await look('taken meanwhile');

  await tapHours(page, '5:00 PM');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByRole('button', { name: 'Confirm Booking' })).toBeVisible();
  await sandbox.takeRoom({ ...SPACE, inDays: 1, slot: [1020, 1080] });
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByText('Booking Not Confirmed')).toBeVisible();
  await page.getByRole('button', { name: 'Edit Booking' }).click();
  await expect(balance(page)).toContainText('1,500');

  await expect(page.getByRole('button', { name: /Booking for.*Tomorrow/ })).toBeVisible();
  await tapHours(page, '7:00 PM');
  const loseAnswerTo = (step: string) =>
    sandbox.next({
      method: 'POST',
      path: `${ROOMS}/${step}`,
      afterWork: true,
      dropConnection: true,
    });
  await loseAnswerTo('initiate');
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('button', { name: 'Proceed' })).toBeVisible();
  await sandbox.next({ path: `${ROOMS}/room-list/*`, dropConnection: true });
  await pressPhoneBack(page);
  await expect(page.getByText('Connection Error')).toBeVisible();
  await page.waitForTimeout(1000);
  expect(await page.locator('ion-toast').count(), 'messages that say the same again').toBe(0);
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByRole('button', { name: 'Confirm Booking' })).toBeVisible();
  await sandbox.next({ path: `${ROOMS}/*`, dropConnection: true });
  await pressPhoneBack(page);
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByRole('button', { name: 'Confirm Booking' })).toBeVisible();
  await loseAnswerTo('*/confirm');
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByText('Booking status in progress')).toBeVisible();
  await look('not known');
  await page.getByRole('button', { name: 'Check booking details' }).click();
  await expect(bookedCards(page)).toContainText('7:00 PM - 8:00 PM (1 hr)');
  await pressPhoneBack(page);
  await expect(page.getByRole('button', { name: 'Confirm Booking' })).toBeHidden();
});

test('A member who has paid for a room that is no longer available reads about the refund', async ({
  page,
  look,
  sandbox,
}) => {
  const reachPayment = async (start: string) => {
    await tapHours(page, start);
    await page.getByRole('button', { name: 'Continue' }).click();
    await page.getByRole('button', { name: 'Proceed' }).click();
    await page.getByRole('radio', { name: 'Pay with preferred payment method' }).click();
  };
  await startAsMember(page, await sandbox.seed({ credits: 1500 }));
  await openRooms(page);
  await reachPayment('3:00 PM');
  await page.getByRole('button', { name: 'Pay for this Booking' }).click();
  await expect(page.getByRole('heading', { name: 'Order Summary' })).toBeVisible();
  await sandbox.takeRoom({ ...SPACE, inDays: 1, slot: [900, 960] });
  await payInSheet(page);
  await expect(page.getByText('the amount will get refunded')).toBeVisible();
  await look('paid for and gone');
  await page.getByRole('button', { name: 'Edit Booking' }).click();
  await expect(page.getByRole('button', { name: /Booking for.*Tomorrow/ })).toBeVisible();

  await reachPayment('7:00 PM');
  await sandbox.next({ path: `${ROOMS}/room-booking-*`, errorCode: 'INVENTORY', times: 9 });
  await page.getByRole('radio', { name: 'Pay with Ovra Wallet' }).click();
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await page.getByRole('button', { name: 'Edit Booking' }).click();
  await expect(hour(page, '8:00 PM')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Edit Booking' })).toBeHidden();
});

test('The day from a push message stays selected when a guest chooses a room size', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsGuest(page);
  const selectedDate = new Date(Date.now() + 2 * 86_400_000).toISOString();
  await openByPush(page, `/meeting-room/${SPACE.at}`, { selectedDate });
  await page.getByRole('radio', { name: /^6/ }).click();
  await look('which size');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('button', { name: 'Select Room' }).click();
  await expect(page.getByRole('button', { name: /^Booking for/ })).toContainText(shortDay(2));

  // The server may answer with a room of another size than the one in the message.
  const workspace = { name: 'Orbit Desk Club', meetingroominventories: [{ capacity: 8 }] };
  await sandbox.next({ path: `/meeting-room/app/v2/${SPACE.at}`, data: { workspace } });
  await openByPush(page, `/meeting-room/${SPACE.at}`, { capacity: '7' });
  await expect(page.getByText('8 Seater Meeting Room')).toBeVisible();
});

test('If a workspace is closed, a member can choose another workspace or another day', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 1500 }));
  const closed = await findRoomsForSix(page, 'Monsoon Rooms');
  await closed.getByRole('heading').first().click();
  await expect(page.getByText('This meeting room is temporarily closed.')).toBeVisible();
  await look('closed for now');
  await pressPhoneBack(page);
  await closed.getByRole('button', { name: 'Book Meeting Room' }).click();
  await expect(page.locator('app-meeting-room-booking')).toContainText('Monsoon Rooms');
  await sandbox.next({
    path: `/meeting-room/app/v2/${SPACE.at}`,
    data: {
      workspace: { slug: SPACE.at, name: 'Orbit Desk Club', meetingroominventories: [] },
      workspaceBookability: { bookable: false, reason: { message: 'Closed for a wedding' } },
    },
  });
  await openByPush(page, `/meeting-room/${SPACE.at}`, { capacity: '6' });
  await expect(page.getByText('Closed for a wedding')).toBeVisible();
  await page.getByRole('button', { name: 'Explore Other Meeting Rooms' }).click();

  const card = page.getByRole('link').filter({ hasText: 'Banyan Hall - Temple Street' });
  await card.getByRole('button', { name: 'Book Meeting Room' }).click();
  const sunday = (7 - new Date(Date.now() + INDIA_AHEAD).getUTCDay()) % 7 || 7;
  await chooseDay(page, sunday);
  const news = page.getByRole('status').filter({ hasText: 'There are no rooms available' });
  await expect(news).toBeVisible();
  await expect(page.getByRole('button', { name: /^Booking for/ })).toBeFocused();
  await expect(page.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await look('a day off');
  await page.getByRole('button', { name: 'Change Date' }).click();
  await pickDay(page, sunday + 1);
  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByRole('article').getByText('Select the slots')).toBeVisible();
  await pressPhoneBack(page);
  await expect(page.getByRole('button', { name: 'View Meeting Rooms' })).toBeVisible();
});

test.describe('On an iPhone', () => {
  test.use({ isIphone: true });

  test('a swipe from the left edge does not close the page if the finger moves back to the left', async ({
    page,
    sandbox,
  }) => {
    await startAsMember(page, await sandbox.seed({ credits: 1500 }));
    await openRooms(page);
    await expect(page.getByRole('button', { name: /Booking for.*Tomorrow/ })).toBeVisible();
    await swipe(page, 400, 3, 40, 80, 120, 80, 40);
    await chooseDay(page, 2);
    await expect(page.getByRole('button', { name: /^Booking for/ })).toContainText(shortDay(2));
    await expect(page.getByRole('button', { name: /^Booking for/ })).not.toContainText('Tomorrow');
    await swipe(page, 400, 3, 40, 120, 200, 280);
    await expect(page).toHaveURL(/^[^?]*\/tabs\/meeting-room/);
  });

  test('a swipe over the hours of a room shows earlier hours', async ({ page, sandbox }) => {
    await startAsMember(page, await sandbox.seed({ credits: 1500 }));
    await openRooms(page);
    await chooseDay(page, 2);
    await tapHours(page, '4:00 PM', '5:00 PM');
    const place = async () => (await hour(page, '4:00 PM').boundingBox())!;
    const { x, y, height } = await place();
    await swipe(page, y + height / 2, 45, 90, 150, 220, 300);
    await expect.poll(async () => (await place()).x).toBeGreaterThan(x + 100);
    await expect(page.getByText('4:00 PM to 6:00 PM selected')).toBeVisible();
  });
});

test.describe('When the phone has another date than the workspace', () => {
  const hourThere = new Date(Date.now() + INDIA_AHEAD).getUTCHours();
  test.use({ timezoneId: hourThere < 16 ? 'Pacific/Pago_Pago' : 'Pacific/Kiritimati' });

  test('a member books a meeting room for the correct day and hour', async ({
    page,
    look,
    sandbox,
  }) => {
    await startAsMember(page, await sandbox.seed({ credits: 1500 }));
    await openRooms(page);
    await expect(page.getByRole('button', { name: /Booking for.*Tomorrow/ })).toBeVisible();
    await tapHours(page, '11:30 AM');
    await page.getByRole('button', { name: 'Continue' }).click();
    await look('the day at the place');
    await page.getByRole('button', { name: 'Proceed' }).click();
    await page.getByRole('button', { name: 'Confirm Booking' }).click();
    await page.getByRole('button', { name: 'View Booking' }).click();
    await expect(bookedCards(page)).toContainText(`Tomorrow, ${shortDay(1)}`);
    await expect(bookedCards(page)).toContainText('11:30 AM - 12:30 PM (1 hr)');
    const { body } =
      (await sandbox.requests()).find(({ path }) => path.endsWith('/initiate')) ?? {};
    const { date } = (body as { details: { date: string } }).details;
    expect(new Date(Date.parse(date) + INDIA_AHEAD).getUTCDate()).toBe(
      Number.parseInt(dayThere(1)),
    );
  });
});

/** Searches for rooms for six people tomorrow, and returns the first card of `workspace`. */
async function findRoomsForSix(page: Page, workspace: string) {
  await page.getByRole('button', { name: 'Meeting Rooms' }).click();
  await page.getByRole('button', { name: /^Capacity/ }).click();
  // On a busy machine, the sheet may still move between press and release, so that the tap misses.
  const six = page.getByRole('radio', { name: /Up to 6 people/ });
  await expect(() => six.check({ timeout: 2000 })).toPass();
  await page.getByRole('button', { name: 'Select Capacity' }).click();
  await page.getByRole('button', { name: /^Date & Duration/ }).click();
  await pickDay(page, 1);
  await page.getByRole('button', { name: 'Select Date & Duration' }).click();
  await page.getByRole('button', { name: 'View Meeting Rooms' }).click();
  await expect(page.getByText(/6 seater meeting rooms in Bengaluru for Tomorrow/)).toBeVisible();
  return page.getByRole('link').filter({ hasText: workspace }).first();
}

async function openRooms(page: Page): Promise<void> {
  const card = await findRoomsForSix(page, 'Orbit Desk Club');
  await card.getByRole('button', { name: 'Book Meeting Room' }).click();
}

async function chooseDay(page: Page, inDays: number): Promise<void> {
  await page.getByRole('button', { name: /^Booking for/ }).click();
  await pickDay(page, inDays);
  await page.getByRole('button', { name: 'Apply' }).click();
}

/** Finds the button of the first room for the time that begins at `start`. */
function hour(page: Page, start: string) {
  return page
    .getByRole('article')
    .first()
    .getByRole('button', { name: new RegExp(`^${start} - `) });
}

async function tapHours(page: Page, ...starts: string[]): Promise<void> {
  for (const start of starts) await hour(page, start).click();
}
