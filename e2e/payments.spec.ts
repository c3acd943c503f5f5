import {
  amountIn,
  balance,
  chooseRupees,
  payInSheet,
  payWithCredits,
  pickDesk,
} from './booking-steps';
import { expect, type Page, test } from './journey';
import {
  countCalls,
  expectHome,
  openByPush,
  pressPhoneBack,
  startAsMember,
  tapTwice,
} from './steps';

test('A payment that did not reach the server is completed at the next start of the app', async ({
  page,
  look,
  sandbox,
}) => {
  const payments = countCalls(page, /\/initiate$/);
  await startAsMember(page, await sandbox.seed({ credits: 1500 }));
  await chooseRupees(page);
  const completion = '**/order/app/transaction/complete';
  await page.route(completion, (route) => route.abort());
  await payInSheet(page);
  await expect(page.getByText('Please come back and check after 5 minutes')).toBeVisible();
  await page.getByRole('button', { name: 'Go to home' }).click();
  await expectHome(page);

  await pickDesk(page);
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('radio', { name: 'Pay with preferred payment method' }).click();
  await page.getByRole('button', { name: 'Pay for this Booking' }).click();
  await expect(page.getByText(/This is about your earlier payment of ₹[\d,.]+/)).toBeVisible();
  await look('the same desk again');
  await page.getByRole('button', { name: 'Go to home' }).click();
  await expectHome(page);

  await pickDesk(page, 1);
  await payWithCredits(page, () => Promise.resolve());
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await look('another day');

  await page.unroute(completion);
  await page.goto('/');
  await expect(page.getByText(/Your payment of ₹[\d,.]+ has gone through/)).toBeVisible({
    timeout: 30_000,
  });
  await look('told at the next start');
  await page.getByRole('button', { name: 'View Booking' }).click();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  expect(payments()).toBe(1);
});

test('A member whose credits arrive late can confirm the open booking without buying credits again', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  const addCredits = page.getByRole('button', { name: 'Add Credits in Next Step' });
  const bookUntilCreditsAreShort = async () => {
    await pickDesk(page, 1);
    await page.getByRole('button', { name: 'Continue' }).click();
    await page.getByRole('button', { name: 'Proceed' }).click();
    await expect(addCredits).toBeVisible();
  };
  await bookUntilCreditsAreShort();
  await addCredits.click();
  await page.getByRole('button', { name: 'Proceed to Payment' }).click();
  await expect(page.getByRole('button', { name: 'Proceed to pay ₹' })).toBeVisible();
  const completion = '**/order/app/transaction/complete';
  await page.route(completion, (route) => route.abort());
  await payInSheet(page);
  await page.getByRole('button', { name: 'Go to home' }).click();
  await expectHome(page);

  await bookUntilCreditsAreShort();
  await page.unroute(completion);
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await expect(page.getByText(/Your earlier payment of ₹[\d,.]+ has gone through/)).toBeVisible();
  await look('the credits have come');
  await page.getByRole('button', { name: 'Continue' }).last().click();
  await expect(page.getByRole('button', { name: 'Confirm Booking' })).toBeVisible();
});

test('After a restart of the app, credits that arrive late lead the member back to the booking that needs them', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await pickDesk(page, 1);
  for (const step of ['Continue', 'Proceed', 'Add Credits in Next Step', 'Proceed to Payment']) {
    await page.getByRole('button', { name: step, exact: true }).click();
  }
  await expect(page.getByRole('button', { name: 'Proceed to pay ₹' })).toBeVisible();
  const completion = '**/order/app/transaction/complete';
  await page.route(completion, (route) => route.abort());
  await payInSheet(page);
  await expect(page.getByRole('button', { name: 'Go to home' })).toBeVisible();
  await page.unroute(completion);
  await page.goto('/');
  await expect(page.getByText(/Your earlier payment of ₹[\d,.]+ has gone through/)).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).last().click();
  await page.getByRole('button', { name: 'Proceed', exact: true }).click();
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
});

test('A member cannot buy credits for a booking whose payment is still unconfirmed', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await chooseRupees(page);
  await page.getByRole('button', { name: 'Proceed to pay' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  await sandbox.next({ path: '/order/app/transaction/complete', dropConnection: true, times: 100 });
  await payInSheet(page);
  await page.getByRole('button', { name: 'Go to home' }).click();
  await expectHome(page);

  const addCredits = async (day: number) => {
    await pickDesk(page, day);
    for (const step of ['Continue', 'Proceed', 'Add Credits in Next Step']) {
      await page.getByRole('button', { name: step, exact: true }).click();
    }
  };
  await addCredits(0);
  await expect(page.getByText('You have ordered this already')).toBeVisible();
  await look('on its way');
  await page.getByRole('button', { name: 'Go to home' }).click();
  await expectHome(page);
  await addCredits(1);
  await expect(page.getByText('Required Credits')).toBeVisible();
});

test('After the server has refused a payment, the member can book the same desk again', async ({
  page,
  look,
  sandbox,
}) => {
  const completions = countCalls(page, /\/complete$/);
  await startAsMember(page, await sandbox.seed({ credits: 1500 }));
  await chooseRupees(page);
  const reason = 'The payment is still being checked';
  await sandbox.next({ path: '/order/app/transaction/complete', reason });
  await payInSheet(page);
  await expect(page.getByText(reason)).toBeVisible();
  await expect(page.getByText('the amount will get refunded')).toBeVisible();
  await look('refused');
  await page.getByRole('button', { name: 'Go to home' }).click();
  await expectHome(page);
  await pickDesk(page);
  await payWithCredits(page, () => Promise.resolve());
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await page.goto('/');
  await expectHome(page);
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await page.waitForTimeout(1000);
  expect(completions()).toBe(1);
});

test('After a restart of the app, a member returns to an order for credits, pays and continues the booking', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await pickDesk(page, 1);
  for (const step of ['Continue', 'Proceed', 'Add Credits in Next Step', 'Proceed to Payment']) {
    await page.getByRole('button', { name: step, exact: true }).click();
  }
  await page.waitForURL('/checkout/*/summary*');
  const { pathname, searchParams } = new URL(page.url());
  // The app is closed and started again. Then a link leads back to the order.
  await page.goto('/');
  await expectHome(page);
  await openByPush(page, pathname, Object.fromEntries(searchParams));
  await payInSheet(page);
  await page.getByRole('button', { name: 'Continue' }).last().click();
  await expect(page.getByText('Payment Successful!')).toBeHidden();
  await expect(page.getByRole('button', { name: 'Proceed', exact: true })).toBeVisible();
  await pressPhoneBack(page);
  await expectHome(page);
});

test('Back does nothing while a date or a coupon is being saved', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await pickDesk(page);
  await page.getByRole('button', { name: 'Select Date' }).click();
  await page
    .getByRole('button', { name: /\d\d \w{3}, /, disabled: false })
    .nth(2)
    .click();
  await tryToLeaveDuring(page, '**/prebook/*/dates', 'Confirm');
  await expect(page.getByText('Day(s): 2')).toBeVisible();
  await look('two days');

  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('radio', { name: 'Pay with preferred payment method' }).click();
  await page.getByRole('button', { name: 'Pay for this Booking' }).click();
  const pay = page.getByRole('button', { name: 'Proceed to pay' });
  const fullPrice = await amountIn(pay);
  await expect(page.getByText('2 members').or(page.getByText('1 member'))).toBeVisible();
  await page.getByRole('button', { name: 'Apply Coupon/Referral Code' }).click();
  await tryToLeaveDuring(page, '**/order/app/cart/*/coupon', 'Apply DAILY10');
  await page.getByRole('button', { name: 'Got It!' }).click();
  expect(await amountIn(pay)).toBeLessThan(fullPrice);

  // The server takes the coupon away, and its answer gets lost.
  const removal = { method: 'DELETE', path: '/order/app/cart/*/coupon' };
  await sandbox.next({ ...removal, afterWork: true, dropConnection: true });
  await tryToLeaveDuring(page, '**/order/app/cart/*/coupon', 'Remove');
  expect(await amountIn(pay)).toBe(fullPrice);
  await pay.click();
  expect(await amountIn(page.locator('ion-action-sheet'))).toBe(fullPrice);
  await page.getByRole('button', { name: 'Cancel' }).click();

  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  await expect(pay).toBeEnabled();
  await pressPhoneBack(page);
  await expect(page.getByRole('button', { name: 'Pay for this Booking' })).toBeVisible();
});

test('If a coupon expires, the member sees the full price before paying', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await chooseRupees(page);
  const pay = page.getByRole('button', { name: 'Proceed to pay' });
  const fullPrice = await amountIn(pay);
  await page.getByRole('button', { name: 'Apply Coupon/Referral Code' }).click();
  await page.getByRole('button', { name: 'Apply DAILY10' }).click();
  await page.getByRole('button', { name: 'Got It!' }).click();
  await expect.poll(() => amountIn(pay)).toBeLessThan(fullPrice);

  // The server takes the coupon away instead of beginning the payment.
  await page.route(
    '**/initiate',
    (route) => {
      const url = route
        .request()
        .url()
        .replace('transaction', 'cart')
        .replace('initiate', 'coupon');
      return route.continue({ url, method: 'DELETE' });
    },
    { times: 1 },
  );
  await pay.click();
  await expect.poll(() => amountIn(pay)).toBe(fullPrice);
  await pay.click();
  expect(await amountIn(page.locator('ion-action-sheet'))).toBe(fullPrice);
});

test('When an offer ends, the member sees the new price in credits before the booking is confirmed', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 1500 });
  await startAsMember(page, member);
  await pickDesk(page, 1);
  await page.getByRole('button', { name: 'Continue' }).click();
  const applyOffer = async () => {
    await page.getByRole('button', { name: /^Workspace Offers/ }).click();
    await page.getByRole('button', { name: 'Apply DAILY10' }).click();
    await page.getByRole('button', { name: 'Got It!' }).click();
  };
  await applyOffer();
  await page.getByRole('button', { name: 'Remove the offer' }).click();
  await applyOffer();
  await page.getByRole('button', { name: 'Proceed' }).click();
  const price = page.getByText('will be deducted from wallet');
  await expect(price).toContainText('495');

  await endOffer(page, sandbox.port, member.token);
  const confirm = page.getByRole('button', { name: 'Confirm Booking' });
  await confirm.click();
  await expect(page.getByText('The price has changed')).toBeVisible();
  await expect(price).toContainText('550');
  await confirm.click();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await expect(balance(page)).toContainText('950');
});

test('When an offer ends before a payment in rupees, the order shows the new price', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 0 });
  await startAsMember(page, member);
  await pickDesk(page, 1);
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: /^Workspace Offers/ }).click();
  await page.getByRole('button', { name: 'Apply DAILY10' }).click();
  await page.getByRole('button', { name: 'Got It!' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('radio', { name: 'Pay with preferred payment method' }).click();
  await page.getByRole('button', { name: 'Pay for this Booking' }).click();
  const booking = page.locator('app-checkout-summary .panel');
  await expect(booking).toContainText('495');

  await endOffer(page, sandbox.port, member.token);
  await page.getByRole('button', { name: 'Proceed to pay' }).click();
  await expect(page.getByText('The price has changed')).toBeVisible();
  await expect(booking).toContainText('550');
});

test('A team member reads "The price has changed" if an offer ends before the booking is confirmed', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({
    activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
    defaultAccount: 'CORPORATE',
  });
  await startAsMember(page, member);
  await pickDesk(page, 1);
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: /^Workspace Offers/ }).click();
  await page.getByRole('textbox', { name: /code/ }).fill('DAILY10');
  await page.getByRole('button', { name: 'Apply' }).click();
  await page.getByRole('button', { name: 'Got It!' }).click();
  await expect(page.getByText('DAILY10 offer applied')).toBeVisible();

  await endOffer(page, sandbox.port, member.token);
  const confirm = page.getByRole('button', { name: 'Confirm Booking' });
  await confirm.click();
  await expect(page.getByText('The price has changed')).toBeVisible();
  await expect(page.getByText('DAILY10 offer applied')).toBeHidden();
  await confirm.click();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
});

test('If another account pays than the page has shown, nothing is booked until the member has checked the price again', async ({
  page,
  sandbox,
}) => {
  const confirmations = countCalls(page, /\/confirm$/);
  const member = await sandbox.seed({
    credits: 1500,
    activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
    defaultAccount: 'CORPORATE',
  });
  await startAsMember(page, member);
  await pickDesk(page, 1);
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText("You don't have to pay anything")).toBeVisible();
  const switchElsewhere = (selectedAccount: string) =>
    changeElsewhere(page, sandbox.port, member.token, 'PUT', 'selectedAccount', {
      selectedAccount,
    });
  const confirm = page.getByRole('button', { name: 'Confirm Booking' });
  const warning = page.getByText('The price has changed');

  await switchElsewhere('INDIVIDUAL');
  await confirm.click();
  await expect(warning).toBeVisible();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByText('will be deducted from wallet')).toBeVisible();
  await expect(warning).toHaveCount(0);

  await switchElsewhere('CORPORATE');
  await confirm.click();
  await expect(warning).toBeVisible();
  await expect(page.getByText('will be deducted from wallet')).toBeHidden();
  expect(confirmations()).toBe(0);
  await confirm.click();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
});

test("The app offers to add credits if the member's balance becomes too low during a booking", async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 600 });
  await startAsMember(page, member);
  await pickDesk(page, 1);
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await expect(page.getByRole('button', { name: 'Confirm Booking' })).toBeVisible();
  await sandbox.seed({ phone: member.phone, credits: 100 });
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  const addCredits = page.getByRole('button', { name: 'Add Credits in Next Step' });
  await expect(addCredits).toBeVisible();
  await expect(balance(page)).toContainText('100');
  await addCredits.click();
  await expect(page.getByText('Required Credits')).toBeVisible();
  await pressPhoneBack(page);
  await expect(addCredits).toBeVisible();
});

test.describe('A second quick tap', () => {
  test('on "Proceed" does not confirm the booking on the next page', async ({ page, sandbox }) => {
    const confirmations = countCalls(page, /\/confirm$/);
    await startAsMember(page, await sandbox.seed({ credits: 1500 }));
    await pickDesk(page);
    await page.getByRole('button', { name: 'Continue' }).click();
    await tapTwice(page, page.getByRole('button', { name: 'Proceed' }));
    const confirm = page.getByRole('button', { name: 'Confirm Booking' });
    await expect(confirm).toBeVisible();
    expect(confirmations()).toBe(0);
    await confirm.click();
    await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  });

  test('on "Continue" does not confirm a team booking on the next page', async ({
    page,
    sandbox,
  }) => {
    const confirmations = countCalls(page, /\/confirm$/);
    const member = await sandbox.seed({
      credits: 0,
      activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
      defaultAccount: 'CORPORATE',
    });
    await startAsMember(page, member);
    await pickDesk(page);
    await tapTwice(page, page.getByRole('button', { name: 'Continue' }));
    await expect(page.getByRole('button', { name: 'Confirm Booking' })).toBeVisible();
    expect(confirmations()).toBe(0);
  });

  test('on "Got It!" does not start the payment on the page behind the message', async ({
    page,
    sandbox,
  }) => {
    const payments = countCalls(page, /\/initiate$/);
    await startAsMember(page, await sandbox.seed({ credits: 0 }));
    await chooseRupees(page);
    await page.getByRole('button', { name: 'Apply Coupon/Referral Code' }).click();
    await page.getByRole('button', { name: 'Apply DAILY10' }).click();
    const gotIt = page.getByRole('button', { name: 'Got It!' });
    await expect(gotIt).toBeVisible();
    // `tapTwice` makes "Proceed to pay" ignore taps for 5 seconds after it has appeared. Wait until they are over: when
    // the message over the button closes, it must ignore taps again.
    await page.waitForTimeout(5000);
    await tapTwice(page, gotIt);
    const pay = page.getByRole('button', { name: 'Proceed to pay' });
    await expect(pay).toBeVisible();
    await pay.press('Enter');
    // A payment would begin only after a moment.
    await page.waitForTimeout(1000);
    expect(payments(), 'payments that began').toBe(0);
    await payInSheet(page);
    await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  });
});

/** Ends the offer on the server while the app still shows the lower price. */
function endOffer(page: Page, port: number, token: string): Promise<void> {
  return changeElsewhere(page, port, token, 'DELETE', 'campaign-promo', { code: 'DAILY10' });
}

/** Changes a part of the open booking on the server, as the member could do on another phone. */
async function changeElsewhere(
  page: Page,
  port: number,
  token: string,
  method: string,
  part: string,
  data?: object,
): Promise<void> {
  const booking = '/reservations/desk/app/v2/prebook/prebooking-1';
  const change = await page.request.fetch(`http://localhost:${port}${booking}/${part}`, {
    method,
    data,
    headers: { Accept: 'application/vnd.ovra.v2+json', Authorization: `Bearer ${token}` },
  });
  expect(change.ok()).toBe(true);
}

/** Taps `button`, but holds its request back until the member has tried to leave with the arrow and with Back. */
async function tryToLeaveDuring(page: Page, call: string, button: string): Promise<void> {
  let goOn: () => void = () => undefined;
  const hasTried = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  let ask: () => void = () => undefined;
  const isAsked = new Promise<void>((resolve) => {
    ask = resolve;
  });
  await page.route(call, async (route) => {
    if (route.request().method() !== 'GET') {
      ask();
      await hasTried;
    }
    await route.continue();
  });
  // Wait until nothing covers the page any more: under an overlay, `getByRole` does not find the arrow.
  const arrow = page.getByRole('button', { name: 'Back' }).last();
  await expect(arrow).toBeVisible();
  const place = await arrow.boundingBox();
  const clicks = await page.evaluateHandle(() => {
    const seen = { count: 0 };
    window.addEventListener('click', () => (seen.count += 1), { capture: true });
    return seen;
  });
  await page.getByRole('button', { name: button }).click();
  await isAsked;
  await page.touchscreen.tap((place?.x ?? 0) + 10, (place?.y ?? 0) + 10);
  await pressPhoneBack(page);
  // Wait for both clicks, because a tap becomes a click a moment later.
  await expect.poll(() => clicks.evaluate(({ count }) => count)).toBe(2);
  goOn();
}
