import {
  amountIn,
  balance,
  chooseDay,
  chooseRupees,
  confirmElsewhere,
  payInSheet,
  payWithCredits,
  pickDesk,
} from './booking-steps';
import { expect, test } from './journey';
import {
  bookedCards,
  clearAppStorage,
  countCalls,
  expectHome,
  expectNoModalOrToast,
  openByPush,
  pressPhoneBack,
  shortDay,
  signIn,
  startAsGuest,
  startAsMember,
} from './steps';

const BEGIN = { method: 'POST', path: '/reservations/desk/app/v2/prebook' };
const soldOutToday = () => ({
  ...BEGIN,
  errorCode: 'INVENTORY',
  keepData: true,
  addInfo: {
    dates: [new Date().toISOString()],
    retry: { nextAvailableDate: new Date(Date.now() + 6 * 24 * 60 * 60 * 1000).toISOString() },
  },
});

test('A guest chooses a desk for today, signs in and pays with credits', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 1500 });
  const confirmations = countCalls(page, /\/confirm$/);
  await startAsGuest(page);
  const place = await pickDesk(page);
  await look('chosen as a guest');
  await page.getByRole('button', { name: 'Continue' }).click();
  await signIn(page, member);
  await expect(page.locator('app-book')).toMatchAriaSnapshot(`
    - main:
      - paragraph: ${place}
      - button /${shortDay(0)} \\(Today\\)$/
      - button /1 \\(Self\\)$/
    - contentinfo:
      - strong: 550 credits
  `);
  await look('signed in');
  await page.getByRole('button', { name: 'Continue' }).click();

  await expect(page.locator('app-booking-confirmation')).toMatchAriaSnapshot(`
    - main:
      - paragraph:
        - strong: ${place}
      - group "Dates":
        - paragraph:
          - strong: /${shortDay(0)}$/
      - group "Members":
        - paragraph:
          - strong: "1"
          - text: (Self)
      - definition:
        - text: 550 credits
        - deletion: was 700 credits
      - term: Days
      - definition: "1"
      - term: Members
      - definition: "1"
      - definition: 550 credits
  `);
  await look('confirmation');
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.locator('app-select-payment-mode')).toMatchAriaSnapshot(`
    - main:
      - paragraph: Booking Amount 550 credits
      - radiogroup:
        - radio /1,500 credits Sufficient Balance/ [checked]
    - contentinfo:
      - paragraph: /^550 credits/
  `);
  await look('ways to pay');
  await page.getByRole('button', { name: 'Confirm Booking' }).dblclick();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeFocused();
  await expect(page.locator('app-booking-success')).toMatchAriaSnapshot(`
    - banner:
      - button "Balance 950 credits"
    - main:
      - paragraph:
        - strong: ${place}
      - group "Dates":
        - paragraph:
          - strong: /${shortDay(0)}$/
      - paragraph: Cedar Court, Koramangala, Bengaluru
  `);
  expect(confirmations()).toBe(1);
  await look('booked');

  await page.getByRole('button', { name: 'View Booking' }).click();
  await expect(bookedCards(page)).toHaveCount(1);
  await expect(bookedCards(page)).toContainText(place);
  await expect(bookedCards(page)).toContainText('Today');
  await expect(page.getByRole('img', { name: /^\d \d \d \d$/ })).toBeVisible();
  await look('the booking');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.reload();
  await expectHome(page);
  await expect(page.getByRole('article').filter({ hasText: place }).first()).toBeVisible();
});

for (const next of ['waits for the connection', 'comes back from the wallet', 'taps "Retry"']) {
  test(`If the connection is lost after sign-in, the chosen day stays selected when the member ${next}`, async ({
    page,
    sandbox,
  }) => {
    const member = await sandbox.seed({ credits: 1500 });
    await startAsGuest(page);
    await pickDesk(page, 1);
    await page.getByRole('button', { name: 'Continue' }).click();
    await sandbox.next({ ...BEGIN, dropConnection: true });
    await signIn(page, member);
    const retry = page.getByRole('button', { name: 'Retry' });
    await expect(retry).toBeVisible();
    if (next === 'taps "Retry"') {
      await retry.click();
    } else if (next === 'comes back from the wallet') {
      await openByPush(page, '/account/wallet/tavlo');
      await expect(page.getByRole('heading', { name: 'Balance' })).toBeVisible();
      await pressPhoneBack(page);
    } else {
      await page.evaluate(() => window.dispatchEvent(new Event('online')));
    }
    await page.waitForURL('**deskPrebookingId=prebooking-2');
    await expect(page.getByRole('button', { name: /^Select Date.*Tomorrow/ })).toBeVisible();
    await page.getByRole('button', { name: 'Continue' }).click();
    await expect(page.getByRole('button', { name: 'Proceed' })).toBeVisible();
  });
}

for (const [trouble, answer] of [
  ['a lost connection', { dropConnection: true }],
  ['a server error', { status: 503 }],
] as const) {
  test(`A guest changes the day of a desk booking, taps "Retry" after ${trouble} and sees the new day`, async ({
    page,
    sandbox,
  }) => {
    const member = await sandbox.seed({ credits: 1500 });
    await startAsGuest(page);
    await pickDesk(page, 1);
    const date = page.getByRole('button', { name: /^Select Date/ });
    await expect(date).toContainText('(Tomorrow)');
    await date.click();
    const day = page.getByRole('button', { name: /\d\d \w{3}, /, disabled: false }).nth(3);
    const [chosen = ''] = /\d\d \w{3}/.exec(await day.innerText()) ?? [];
    await day.click();
    const read = { method: 'GET', path: '/reservations/desk/app/v2/prebook/prebooking-1' };
    await sandbox.next({ ...read, ...answer });
    await page.getByRole('button', { name: 'Confirm' }).click();
    await page.getByRole('button', { name: 'Retry' }).click();
    await expect(date).toContainText(chosen);
    await page.getByRole('button', { name: 'Continue' }).click();
    await signIn(page, member);
    await page.waitForURL('**deskPrebookingId=prebooking-2');
    await expect(date).toContainText(chosen);
  });
}

test('A member pays no credits if the desk sells out before they tap "Confirm Booking"', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 1500 });
  const confirm = { method: 'PUT', path: '/reservations/desk/app/v2/prebook/*/confirm' };
  const workspace = { _id: 'ws-lamplight-works-cedar-court-koramangala' };
  await startAsMember(page, member);
  await pickDesk(page);
  await payWithCredits(page, async () => {
    await sandbox.next({ ...confirm, errorCode: 'INVENTORY', data: { workspace } });
    // The booking page and the page for dates load the booking again. The server tells both that it is sold out.
    await sandbox.next({
      method: 'GET',
      path: '/reservations/desk/app/v2/prebook/prebooking-1',
      errorCode: 'INVENTORY',
      reason: 'No desk is <b>left</b> today',
      keepData: true,
      times: 2,
    });
  });
  await expect(page.getByText('Sold Out!')).toBeVisible();
  await look('sold out');
  await page.getByRole('button', { name: 'Edit Booking' }).click();
  await expect(page.getByText('No desk is left today')).toBeVisible();
  await page.getByRole('button', { name: 'Edit Booking' }).click();

  await chooseDay(page, 1);
  await expect(balance(page)).toContainText('1,500');
  await payWithCredits(page, () => sandbox.next({ ...confirm, dropConnection: true }));
  await expect(page.getByText('Booking status in progress')).toBeVisible();
  await look('not known');
  await page.getByRole('button', { name: 'Check booking details' }).click();
  await expect(page.getByRole('heading', { name: 'No Bookings' })).toBeVisible();
});

test('A member cannot pay again for a booking that they have already paid for on another phone', async ({
  page,
  sandbox,
  look,
}) => {
  const confirmations = countCalls(page, /\/confirm$/);
  await startAsMember(page, await sandbox.seed({ credits: 5000 }));
  await pickDesk(page, 1);
  await payWithCredits(page, () => confirmElsewhere(page));
  await expect(page.getByText('This booking has been paid for already')).toBeVisible();
  await look('said once');
  await expect(page.locator('ion-toast')).toHaveCount(0, { timeout: 1000 });
  expect(confirmations()).toBe(0);
});

test('The app selects the next free day when a workspace is sold out today', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 1500 });
  await startAsMember(page, member);
  await sandbox.next(soldOutToday());
  await page.getByRole('button', { name: 'Book Desk' }).first().click();
  await expect(page.getByText('Sold Out!')).toBeVisible();
  await sandbox.next({ ...BEGIN, dropConnection: true });
  await page.getByRole('button', { name: 'Edit Booking' }).click();
  await expectHome(page);

  await sandbox.next(soldOutToday());
  await page.getByRole('button', { name: 'Book Desk' }).first().click();
  await expect(page.getByText(/Selecting the available date \d\d \w{3} for you/)).toBeVisible();
  await look('sold out today');
  await page.getByRole('button', { name: 'Edit Booking' }).click();
  await expect(page.getByRole('button', { name: /^Select Date.*\(\w{3}\)/ })).toBeVisible();

  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('button', { name: 'Proceed' })).toBeVisible();
  await sandbox.next({ path: '/reservations/desk/app/v2/prebook/*', dropConnection: true });
  await page.getByRole('button', { name: 'Back' }).last().click();
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(retry).toBeVisible();
  await look('back without a connection');
  await retry.click();
  await expect(page.getByRole('button', { name: /^Select Date.*\(\w{3}\)/ })).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('button', { name: 'Proceed' })).toBeVisible();
});

test('The chosen day shows its weekday instead of "Today" when the guest returns to the app the next day', async ({
  page,
}) => {
  await page.clock.install();
  await startAsGuest(page);
  await pickDesk(page);
  const date = page.getByRole('button', { name: /^Select Date/ });
  await expect(date).toContainText('(Today)');
  await page.clock.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(date).toContainText(/\(\w{3}\)/);
});

test('Dates and an order that stay open overnight show "Today" instead of "Tomorrow" the next day', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  const sleep = async () => {
    const now = await page.evaluate(() => Date.now());
    await page.clock.setSystemTime(now + 24 * 60 * 60 * 1000);
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  };
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await pickDesk(page, 1);
  await page.getByRole('button', { name: 'Select Date' }).click();
  const day = page.getByRole('button', { name: `${shortDay(1)}, ` });
  await expect(day).toContainText('Tomorrow');
  await sleep();
  await expect(day).toContainText('Today');

  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('radio', { name: 'Pay with preferred payment method' }).click();
  await page.getByRole('button', { name: 'Pay for this Booking' }).click();
  const order = page.locator('app-checkout-summary');
  await expect(order).toContainText(`${shortDay(1)} (Today)`);
  // The order stays open even if the phone has no connection yet when it wakes up.
  await sandbox.next({ path: '/order/app/cart/*', dropConnection: true });
  await sleep();
  await expect(order).toContainText(new RegExp(`${shortDay(1)} \\(\\w{3}\\)`));
});

test('A push message changes the chosen day only if the message contains a date', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  await pickDesk(page, 1);
  const date = page.getByRole('button', { name: /^Select Date/ });
  await expect(date).toContainText('(Tomorrow)');
  const { pathname } = new URL(page.url());
  await openByPush(page, '/tavlo/workspaces/list');
  await page.waitForURL('/tavlo/workspaces/list*');
  const inFourDays = new Date(Date.now() + 4 * 24 * 60 * 60 * 1000).toISOString();
  await openByPush(page, pathname, { selectedDates: JSON.stringify([inFourDays]) });
  await expect(date).toContainText(/\(\w{3}\)/);
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('button', { name: 'Proceed' })).toBeVisible();
  await pressPhoneBack(page);
  await expect(date).toContainText(/\(\w{3}\)/);

  // A push message without a day keeps the chosen day. A message with a day selects it each time.
  await chooseDay(page, 0);
  for (const [named, shown] of [
    [[], '(Today)'],
    [[inFourDays], /\(\w{3}\)/],
  ] as const) {
    await expect(date).toContainText('(Today)');
    await openByPush(page, '/tavlo/workspaces/list');
    await page.waitForURL('/tavlo/workspaces/list*');
    await openByPush(page, pathname, { selectedDates: JSON.stringify(named) });
    await expect(date).toContainText(shown);
  }
});

for (const proposal of ['today', 'the next free day']) {
  test(`If the app has selected ${proposal}, a tap on another day replaces it, unless the member has already tapped "Confirm"`, async ({
    page,
    sandbox,
  }) => {
    await startAsMember(page, await sandbox.seed());
    await openByPush(page, '/tavlo/workspaces/list');
    // This workspace is open every day.
    const card = page.getByRole('link').filter({ hasText: 'Orbit Desk Club' }).first();
    if (proposal !== 'today') {
      await sandbox.next(soldOutToday());
    }
    await card.getByRole('button', { name: 'Book Desk' }).click();
    if (proposal !== 'today') {
      await page.getByRole('button', { name: 'Edit Booking' }).click();
    }
    const date = page.getByRole('button', { name: /^Select Date/ });
    const another = page.getByRole('button', { name: /\d\d \w{3}, /, disabled: false }).nth(1);
    const expectDays = async (count: number) => {
      // The list of days closes again if a new prebooking replaces the expired one at this moment.
      await expect(async () => {
        if (!(await another.isVisible())) await date.click({ timeout: 3000 });
        await another.click({ timeout: 3000 });
      }).toPass();
      await expect(page.getByText(`${count} day(s) selected`)).toBeVisible();
    };
    /** Goes back after the prebooking has expired on the server, and waits until a new one has replaced it. */
    const returnAfterExpiry = async () => {
      const [expired = ''] = /prebooking-\d+/.exec(page.url()) ?? [];
      const path = `/reservations/desk/app/v2/prebook/${expired}*`;
      await sandbox.next({ path, status: 404, times: 99 });
      await pressPhoneBack(page);
      await page.waitForURL(
        (url) => /=prebooking-/.test(url.search) && !url.search.includes(expired),
      );
    };
    await expectDays(1);
    await returnAfterExpiry();
    await expectDays(1);
    await pressPhoneBack(page);
    await date.click();
    await page.getByRole('button', { name: 'Confirm' }).click();
    await expectDays(2);
    await returnAfterExpiry();
    await expectDays(2);
    await returnAfterExpiry();
    await expectDays(2);
  });
}

test('The chosen days and the individual account stay selected when an unfinished booking expires on the server, and the days are then booked', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({
    credits: 1500,
    activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
    defaultAccount: 'CORPORATE',
  });
  await startAsMember(page, member);
  await pickDesk(page, 1);
  await chooseDay(page, 2);
  await page.getByRole('switch', { name: 'Book from the corporate account' }).click();
  await expect(page.getByText('Booking from Individual Account')).toBeVisible();
  const booking = '/reservations/desk/app/v2/prebook/prebooking-1*';
  await sandbox.next({ path: booking, status: 404, times: 99 });
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.waitForURL('**deskPrebookingId=prebooking-2');
  await expect(page.getByText('Booking from Individual Account')).toBeVisible();
  await expect(page.getByText('Day(s): 2')).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).click();
  const expectBothDays = async () => {
    await page.getByRole('group', { name: 'Dates' }).getByRole('button').click();
    const sheet = page.locator('ion-modal');
    for (const day of [1, 2]) await expect(sheet).toContainText(shortDay(day));
    await sheet.getByRole('button', { name: 'Got it!' }).click();
    await expect(sheet).toHaveCount(0);
  };
  await expectBothDays();
  await page.getByRole('button', { name: 'Proceed' }).click();
  // Otherwise, the invitation to bring friends could open over the booked days.
  await sandbox.next({ path: '/reservations/app/v2/post-booking', data: {} });
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await expectBothDays();
});

test('A member without credits pays in rupees, with a coupon and GST details', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({ phone: '9845010001', name: 'Asha Rao', credits: 0 });
  await startAsMember(page, member);
  await chooseRupees(page, 1);
  const pay = page.getByRole('button', { name: 'Proceed to pay' });
  const fullPrice = await amountIn(pay);
  // The amounts are the full price, the discount and the net price, and below them the total.
  await expect(page.locator('app-checkout-summary')).toMatchAriaSnapshot(`
    - main:
      - heading "Lamplight Works - Cedar Court"
      - text: 550 credits
      - paragraph: ${shortDay(1)} (Tomorrow) · 1 member
      - text: /₹687.50 .*₹137.50 .*₹550.00/
      - text: /₹660.80$/
    - contentinfo:
      - button /₹660.80$/
  `);
  await look('order');

  await page.getByRole('button', { name: 'Apply Coupon/Referral Code' }).click();
  await page.getByRole('button', { name: 'Apply DAILY10' }).click();
  await page.getByRole('button', { name: 'Got It!' }).click();
  await page.getByRole('button', { name: 'Add GST Details' }).click();
  await page.getByRole('button', { name: /29ABCDE1234F1Z5/ }).click();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('GST number: 29ABCDE1234F1Z5')).toBeVisible();
  const price = await amountIn(pay);
  expect(price).toBeLessThan(fullPrice);
  await look('order with coupon and GST');

  await pay.click();
  const sheet = page.locator('ion-action-sheet');
  expect(await amountIn(sheet)).toBe(price);
  await look('gateway');
  await sheet.getByRole('button', { name: 'Cancel' }).click();
  await expect(sheet).toBeHidden();

  await pay.click();
  await sheet.getByRole('button', { name: 'Let it fail' }).click();
  await expect(page.getByText('Your bank declined the payment')).toBeVisible();
  await look('declined');

  const payments = countCalls(page, /\/transaction\//);
  await pay.dblclick();
  await sheet.getByRole('button', { name: 'Pay', exact: true }).dblclick();
  await expect(page.getByText('Congratulations on your booking!')).toBeVisible();
  await look('invitation');
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  // The first call begins the payment, the second one completes it.
  expect(payments()).toBe(2);
  await look('booked');
});

test('A member adds GST details while paying, and the order shows them', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await chooseRupees(page, 1);
  await expect(page.getByText('coupons available')).toBeVisible();
  await page.getByRole('button', { name: 'Add GST Details' }).click();
  await page.getByLabel('Enter Company Legal Name').fill('Rao Design');
  await page.getByLabel(/GST Number/i).fill('29ABCDE1234F1Z5');
  const address = page.getByLabel(/Address/i);
  await address.fill('A long address is seen whole.\n'.repeat(12));
  const hidden = await address.evaluate((box) => box.scrollHeight - box.clientHeight);
  expect(hidden, 'hidden part of the address, in pixels').toBe(0);
  await address.fill('C/o Rao <Design>, Pune');
  await page.getByRole('button', { name: 'Add GST Details' }).last().click();
  await expect(page.getByText('GST number: 29ABCDE1234F1Z5')).toBeVisible();
  await expect(page.getByText('GST address: C/o Rao <Design>, Pune')).toBeVisible();
  await look('the order');
});

test('If an order fails to load after a coupon is applied, "Congratulations!" does not appear when the member opens the order again', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await chooseRupees(page, 1);
  await page.getByRole('button', { name: 'Apply Coupon/Referral Code' }).click();
  await page.getByRole('button', { name: 'Apply', exact: true }).click();
  await expect(page.getByText('Please add a coupon code to apply.')).toBeVisible();
  const [, cart = ''] = /checkout\/([^/]+)/.exec(page.url()) ?? [];
  await sandbox.next({ path: `/order/app/cart/${cart}`, dropConnection: true });
  await page.getByRole('button', { name: 'Apply DAILY10' }).click();
  await expect(page.getByText('Could not fetch the payment details')).toBeVisible();

  await page.getByRole('button', { name: 'Pay for this Booking' }).click();
  await expect(page.getByText('Proceed to pay')).toBeVisible();
  await look('the order again');
  // Wait until the message about the failed order has gone.
  await expect(page.locator('ion-toast')).toHaveCount(0);
  await expectNoModalOrToast(page);
});

test('A coupon that is applied to another order does not open "Congratulations!" over an order with its own coupon', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  const coupons = page.getByRole('button', { name: 'Apply Coupon/Referral Code' });
  const apply = page.getByRole('button', { name: 'Apply DAILY10' });
  await chooseRupees(page, 1);
  const order = new URL(page.url()).pathname;
  await coupons.click();
  await apply.click();
  await page.getByRole('button', { name: 'Got It!' }).click();
  await page.goto('/');
  await expectHome(page);
  await chooseRupees(page, 2);
  await coupons.click();
  await expect(apply).toBeVisible();
  const { pathname } = new URL(page.url());
  // After a restart, a link opens the coupons without their order.
  await page.goto('/');
  await expectHome(page);
  await openByPush(page, pathname);
  await apply.click();
  await expectHome(page);
  await openByPush(page, order);
  await expect(page.getByText('Proceed to pay')).toBeVisible();
  await expectNoModalOrToast(page);
});

test('A member pays only once for a booking if the connection is lost after the payment', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 0 });
  const payments = countCalls(page, /\/initiate$/);
  await startAsMember(page, member);
  // Open the list of bookings first, because a list that is already loaded must show the new booking, too.
  await page.getByRole('button', { name: 'Bookings' }).click();
  await expect(page.getByRole('heading', { name: 'No Bookings' })).toBeVisible();
  await page.getByRole('button', { name: 'Home' }).click();
  await chooseRupees(page);
  await page.getByRole('button', { name: 'Proceed to pay' }).click();
  const pay = page.getByRole('button', { name: 'Pay', exact: true });
  await expect(pay).toBeVisible();
  await sandbox.next({ path: '/reservations/desk/app/v2/prebook/*/status', dropConnection: true });
  await pay.click();
  await expect(page.getByText('Booking status in progress')).toBeVisible();
  await look('booking not known');
  // The guide to the visit code may open over the message about the payment. In that case, close the guide.
  await page.addLocatorHandler(page.getByText('Introducing Visit OTP!'), () =>
    page.evaluate(() => document.querySelector<HTMLElement>('.driver-popover-next-btn')?.click()),
  );
  await page.getByRole('button', { name: 'Check booking details' }).click();
  await expect(bookedCards(page)).toHaveCount(1);
  await expect(page.getByText(/Your payment of ₹[\d,.]+ has gone through/)).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.goBack();
  await expect(page.getByText('This page is not valid anymore')).toBeVisible();
  await look('back at the order');
  await page.goBack();
  await expect(page.getByText('Booking already exists!')).toBeVisible();
  await look('back at the ways to pay');
  await page.getByRole('button', { name: 'Edit Booking' }).click();

  await page.goto('/');
  await expectHome(page);
  await chooseRupees(page, 1);
  await sandbox.next({ path: '/order/app/transaction/complete', dropConnection: true, times: 2 });
  await payInSheet(page);
  await expect(page.getByText('Please come back and check after 5 minutes')).toBeVisible();
  await look('payment not known');
  await page.getByRole('button', { name: 'Go to home' }).click();
  await expectHome(page);
  expect(payments()).toBe(2);
});

test('A member reads "Booking Confirmed!" even if the details of the booking fail to load', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 1500 }));
  await pickDesk(page, 1);
  await payWithCredits(page, () =>
    sandbox.next({ path: '/reservations/app/v2/info/*', status: 500 }),
  );
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await expect(page.getByText('You also find them under Bookings')).toBeVisible();
  await look('without details');
  await page.getByRole('button', { name: 'Retry' }).click();
  await sandbox.next({ path: '/reservations/app/v2/share/*', data: { shareInfo: {} } });
  await page.getByRole('button', { name: 'Share Booking Details with Guests' }).click();
  await expect(page.getByText('Something went wrong. Please try again')).toBeVisible();
});

test('If the session ends right after a payment, the member sees the result after signing in again', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 1500 });
  await startAsMember(page, member);
  await pickDesk(page);
  await sandbox.next({
    path: '/reservations/desk/app/v2/prebook/*/paymentsummary',
    status: 401,
    delay: 200,
  });
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('textbox', { name: 'Enter Mobile No.' })).toBeVisible();
  await look('signed out');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await signIn(page, member);
  await expectHome(page);

  await pickDesk(page);
  await payWithCredits(page, async () => {
    await expect(page.getByRole('button', { name: 'Confirm Booking' })).toBeVisible();
    await sandbox.next({
      path: '/reservations/desk/app/v2/prebook/*/paymentsummary',
      status: 401,
    });
  });
  await expect(page.getByText('Booking Not Confirmed')).toBeVisible();
  await page.getByRole('button', { name: 'Edit Booking' }).click();
  await signIn(page, member);
  await expectHome(page);

  await chooseRupees(page, 1);
  await sandbox.next({ path: '/reservations/desk/app/v2/prebook/*/status', status: 401 });
  await page.getByRole('button', { name: 'Proceed to pay' }).click();
  await signIn(page, member);
  await expectHome(page);

  // If the session ends after the payment, the member sees the result after signing in again.
  await chooseRupees(page, 1);
  await page.getByRole('button', { name: 'Proceed to pay' }).click();
  const pay = page.getByRole('button', { name: 'Pay', exact: true });
  await expect(pay).toBeVisible();
  await sandbox.next({ path: '/reservations/desk/app/v2/prebook/*/status', status: 401 });
  await pay.click();
  await expect(page.getByText('Your payment was received')).toBeVisible();
  await signIn(page, member);
  await expect(page.getByText(/Your payment of ₹[\d,.]+ has gone through/)).toBeVisible();
});

test('A member whose session ends right after booking reads "Your booking was received"', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 1500 });
  await startAsMember(page, member);
  await pickDesk(page);
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByText('will be deducted from wallet')).toBeVisible();
  // The session ends right after the booking. Here, the call for the banners is the first to notice it.
  await sandbox.next({ path: '/reservations/app/v2/info/*', delay: 4000 });
  await sandbox.next({ path: '/banner/*', status: 401 });
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByText('Your booking was received.')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Enter Mobile No.' })).toBeVisible();
  await look('signed out');
});

test('A signed-out member opens an unpaid booking from a push message, signs in and pays with credits', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 9000 });
  await startAsMember(page, member);
  await pickDesk(page, 1);
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.waitForURL('**/payment-mode');
  const { pathname } = new URL(page.url());
  await clearAppStorage(page);
  await startAsGuest(page);
  await openByPush(page, pathname);
  await signIn(page, member);
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByText('Booking Confirmed!')).toBeVisible();
});

test('A signed-out member opens an order from a push message, signs in and pays in rupees', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 0 });
  await startAsMember(page, member);
  await chooseRupees(page, 1);
  const { pathname } = new URL(page.url());
  await clearAppStorage(page);
  await startAsGuest(page);
  await openByPush(page, pathname);
  await look('asked to sign in');
  await signIn(page, member);
  await expect(page.getByText('coupons available')).toBeVisible();
  await look('the order');
  await payInSheet(page);
  await expect(page.getByText('Booking Confirmed!')).toBeVisible();
});

test('A member pays no rupees if the desk sells out before they tap "Proceed to pay"', async ({
  page,
  look,
  sandbox,
}) => {
  const payments = countCalls(page, /\/complete$/);
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await pickDesk(page);
  await chooseDay(page, 2);
  await expect(page.getByText('Day(s): 2')).toBeVisible();
  for (const step of ['Continue', 'Proceed']) {
    await page.getByRole('button', { name: step }).click();
  }
  await page.getByRole('radio', { name: 'Pay with preferred payment method' }).click();
  await page.getByRole('button', { name: 'Pay for this Booking' }).click();
  await expect(page.getByText('· 1 member')).toBeVisible();
  await sandbox.next({
    method: 'GET',
    path: '/reservations/desk/app/v2/prebook/prebooking-1',
    errorCode: 'INVENTORY',
    keepData: true,
  });
  await page.getByRole('button', { name: 'Proceed to pay' }).click();
  await expect(page.getByText('Sold Out!')).toBeVisible();
  await look('sold out');
  await page.getByRole('button', { name: 'Edit Booking' }).click();
  await expect(page.getByText('Day(s): 2')).toBeVisible();
  await look('back at the booking');
  expect(payments()).toBe(0);
});

test('A team member books a desk that the company pays for', async ({ page, look, sandbox }) => {
  const member = await sandbox.seed({
    credits: 100,
    activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
    defaultAccount: 'CORPORATE',
  });
  await startAsMember(page, member);
  await pickDesk(page);
  await look('for the team');
  // The server changes the account, and only its answer is lost.
  await sandbox.next({
    path: '/reservations/desk/app/v2/prebook/*/selectedAccount',
    afterWork: true,
    dropConnection: true,
  });
  const isForTeam = page.getByRole('switch', { name: 'Book from the corporate account' });
  await isForTeam.click();
  await expect(isForTeam).not.toBeChecked();
  await expect(isForTeam).toBeFocused();
  await isForTeam.click();
  await expect(isForTeam).toBeChecked();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText("You don't have to pay anything")).toBeVisible();
  await look('confirmation');
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await look('booked');
});

test.describe('In another time zone', () => {
  test.use({ timezoneId: 'America/New_York' });

  test('a member books a desk for exactly the day that they chose', async ({
    page,
    sandbox,
    look,
  }) => {
    await startAsMember(page, await sandbox.seed({ credits: 5000 }));
    await page.getByRole('button', { name: 'Book Desk' }).first().click();
    await page.getByRole('button', { name: 'Select Date' }).click();
    const day = page.getByRole('button', { name: /\d\d \w{3}, /, disabled: false }).nth(2);
    const [date = ''] = /\d\d \w{3}/.exec(await day.innerText()) ?? [];
    await day.click();
    await look('day');
    await page.getByRole('button', { name: 'Confirm' }).click();
    await expect(page.getByRole('button', { name: 'Select Date' })).toContainText(date);
    await payWithCredits(page, () => look('confirmation'));
    await expect(page.getByText('Booking Confirmed')).toBeVisible();
    await look('booked');
    await page.goto('/');
    await page.getByRole('button', { name: 'Bookings' }).click();
    await expect(bookedCards(page)).toContainText(date);
  });
});
