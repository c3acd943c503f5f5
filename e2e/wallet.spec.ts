import { expect, test } from './journey';
import { amountIn, balance, chooseDay, payInSheet, pickDesk } from './booking-steps';
import { openByPush, pressPhoneBack, signIn, startAsGuest, startAsMember } from './steps';

test('A member without credits buys credits during a booking, and then confirms the booking', async ({
  page,
  sandbox,
  look,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await pickDesk(page, 1);
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('button', { name: 'Add Credits in Next Step' }).click();

  const recharge = page.locator('app-tavlo-wallet-tavlo-wallet');
  await expect(recharge.getByRole('button', { name: 'Proceed to Payment' })).toBeEnabled();
  await look('recharge');
  // After quick taps on several plans, the last one counts.
  const plans = recharge.locator('app-price-plan-list button');
  await plans.nth(0).click();
  await plans.nth(1).click();
  await plans.nth(2).click();
  await expect(plans.nth(2)).toHaveAttribute('aria-pressed', 'true');
  await expect(recharge.getByRole('button', { name: 'Proceed to Payment' })).toBeEnabled();
  await look('plan chosen');
  const credits = await recharge
    .locator('app-credits-pricing-invoice app-credits-label')
    .innerText();
  await recharge.getByRole('button', { name: 'Proceed to Payment' }).click();

  const summary = page.locator('app-checkout-summary');
  await expect(summary).toContainText(credits.replace(/\D+$/, '').trim());
  await summary.getByRole('button', { name: 'Apply Coupon/Referral Code' }).click();
  await page.getByRole('button', { name: 'Apply TOPUP15' }).click();
  await page.getByRole('button', { name: 'Got It!' }).click();
  await look('order with its coupon');
  const pay = page.getByRole('button', { name: /Proceed to pay/ });
  const paid = await amountIn(pay);
  // The server adds the credits, but its answer is lost.
  await sandbox.next({
    path: '/order/app/transaction/complete',
    afterWork: true,
    dropConnection: true,
  });
  await pay.click();
  expect(await amountIn(page.locator('ion-action-sheet'))).toBe(paid);
  await page.getByRole('button', { name: /^Pay/ }).last().click();
  await expect(page.getByText('Payment Successful!')).toBeVisible();
  // The booking is already open under the message.
  await expect(page.locator('app-booking-confirmation')).toContainText('Booking Details');
  await look('the credits have come');
  await page.getByRole('button', { name: 'Continue' }).last().click();

  await page.getByRole('button', { name: 'Proceed', exact: true }).last().click();
  const price = /[\d,]+/.exec(
    await page.getByText('will be deducted from wallet').last().innerText(),
  );
  await page.getByRole('button', { name: 'Confirm Booking' }).last().click();
  await expect(page.getByText('Booking Confirmed!')).toBeVisible();
  await look('booked');

  await openByPush(page, '/transactions');
  const entries = page.locator('app-transaction-card');
  await expect(entries).toHaveCount(2);
  await look('both in the transactions');
  await expect(entries.first()).toContainText(`- ${price?.[0].replace(',', '') ?? ''} Credits`);
  await expect(entries.last()).toContainText(`Amount: ₹${paid.toLocaleString('en-US')}`);
});

test('A member who taps the balance during a booking adds credits and returns to the same booking', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 100 }));
  // The voucher page is opened without a booking and stays open under other pages. Later, a booking needs it.
  await openByPush(page, '/account/wallet/tavlo/redeem-gift-voucher');
  await expect(page.getByRole('textbox', { name: 'Gift Voucher Number' })).toBeVisible();
  await openByPush(page, '/tavlo/workspaces/list');
  await expect(page.getByRole('textbox', { name: 'Gift Voucher Number' })).toBeHidden();
  await pickDesk(page, 1);
  await chooseDay(page, 3);
  await expect(page.getByText('Day(s): 2')).toBeVisible();
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  await balance(page).click();
  await page.getByRole('button', { name: 'Get 500 credits' }).click();
  await press('Proceed to Payment');
  await expect(page.getByRole('button', { name: 'Proceed to pay ₹' })).toBeVisible();
  await payInSheet(page);
  await expect(page.getByText('Payment Successful!')).toBeVisible();
  await press('Continue');
  await expect(page.getByText('Payment Successful!')).toBeHidden();
  await expect(page.getByText('Day(s): 2')).toBeVisible();

  for (const step of ['Continue', 'Proceed', 'Add Credits in Next Step']) await press(step);
  await expect(page.getByText('Required Credits')).toBeVisible();
  await balance(page).click();
  await page.getByRole('button', { name: 'Have a gift voucher?' }).click();
  await page.getByRole('textbox', { name: 'Gift Voucher Number' }).fill('A123456789012345');
  await press('Redeem Gift Voucher to Add Credits');
  for (const step of ['Book Workspaces', 'Proceed', 'Confirm Booking']) await press(step);
  await expect(page.getByText('Booking Confirmed!')).toBeVisible();
});

test("A gift voucher adds its credits only once, even if the server's answer is lost", async ({
  page,
  sandbox,
  look,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 120 }));
  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByText('My Wallet').click();
  const wallet = page.locator('app-tavlo-wallet');
  await expect(wallet).toMatchAriaSnapshot(`
    - main:
      - text: /^Valid till .* 120 credits$/
      - paragraph: /balance is low/
      - text: 1 credit = ₹1.25
      - button /1,000 credits at ₹1,125 .*₹956/
  `);
  await look('wallet');

  await wallet.getByText('Redeem Gift Voucher').click();
  const voucher = page.getByRole('textbox', { name: 'Gift Voucher Number' });
  const redeem = page.getByRole('button', { name: 'Redeem Gift Voucher to Add Credits' });
  await voucher.fill('C123456789012345');
  await redeem.click();
  await expect(page.getByText('Oops! Something Went Wrong')).toBeVisible();
  await page.getByRole('button', { name: 'Got it!' }).click();
  await voucher.fill('A123 4567 8901 2345');
  // The server adds the credits, but its answer is lost, and the app cannot load the list of transactions either.
  await sandbox.next({ path: '/voucher/app/v2', afterWork: true, dropConnection: true });
  await sandbox.next({ path: '/wallet/app/v2/list', dropConnection: true });
  await redeem.click();
  await expect(page.getByText(/Check your internet connection/)).toBeVisible();
  await redeem.dblclick();
  await expect(page.getByText('500 credits added to your wallet')).toBeVisible();
  await look('voucher');
  await pressPhoneBack(page);
  await expect(wallet.locator('app-account-balance')).toContainText('620');

  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByText('My Transactions').click();
  const card = page.locator('app-transaction-card').filter({ hasText: 'Gift Voucher' });
  await expect(card).toHaveCount(1);
  await look('transactions');
  await card.click();
  await expect(page.getByText('Reward Details')).toBeVisible();
  await look('one transaction');
});

test('The recharge page suggests as many credits as the booking needs', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  const recharge = page.locator('app-tavlo-wallet-tavlo-wallet');
  const price = recharge.locator('app-credits-pricing-invoice');
  await openByPush(page, '/account/wallet/tavlo/recharge', { creditsNeeded: '550' });
  await expect(price).toContainText('550');
  await openByPush(page, '/transactions');
  await expect(page.getByText('No transactions found')).toBeVisible();
  await openByPush(page, '/account/wallet/tavlo/recharge', { creditsNeeded: '1100' });
  await expect(price).toContainText('1,100');

  // An amount that was typed but not confirmed is forgotten when the member chooses a plan.
  const change = recharge.getByRole('button', { name: /^Change .* credits$/ });
  const amount = page.getByLabel('Enter credit amount');
  await change.click();
  await amount.fill('777');
  await expect(async () => {
    // While the sheet is still opening, a tap beside it does not close it.
    await page.mouse.click(195, 20);
    await expect(amount).toHaveCount(0, { timeout: 1000 });
  }).toPass();
  await recharge.getByRole('button', { name: 'Get 2,500 credits' }).click();
  await expect(price).toContainText('2,500');
  await change.click();
  await expect(amount).toHaveValue('2500');
  await page.locator('ion-modal').getByRole('button', { name: 'Close' }).click();
  await expect(amount).toHaveCount(0);
  // A quick tap on another plan, before the order opens, must not change the chosen credits.
  const other = await recharge.getByRole('button', { name: 'Get 500 credits' }).elementHandle();
  await recharge
    .getByRole('button', { name: 'Proceed to Payment' })
    .evaluate((proceed: HTMLElement, plan) => {
      proceed.click();
      (plan as HTMLElement).click();
    }, other);
  await expect(page.getByRole('button', { name: 'Proceed to pay ₹' })).toBeVisible();
  await pressPhoneBack(page);
  await expect(page.locator('app-checkout-summary')).toHaveCount(0);
  await expect(price).toContainText('2,500');
});

test('A guest chooses an amount of credits, signs in and sees the same amount in the order', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 120 });
  await startAsGuest(page);
  await openByPush(page, '/account/wallet/tavlo/recharge');
  await page.getByRole('button', { name: /Get 2,500 credits at ₹2,500 was ₹3,125/ }).click();
  await signIn(page, member);
  await page.getByRole('button', { name: 'Proceed to Payment' }).click();
  await expect(page.locator('app-checkout-summary')).toContainText('2,500');
  await expect(page.getByRole('button', { name: 'Proceed to pay ₹' })).toBeVisible();
});

test('A tapped push message shows the new credits even if the wallet or its transactions are already open', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 120 });
  await startAsMember(page, member);
  const redeemElsewhere = async (voucherPromoCardNumber: string) => {
    const reply = await page.request.post(`http://localhost:${sandbox.port}/voucher/app/v2`, {
      data: { voucherPromoCardNumber },
      headers: {
        Accept: 'application/vnd.ovra.v2+json',
        Authorization: `Bearer ${member.token}`,
      },
    });
    expect(reply.ok()).toBe(true);
  };
  await openByPush(page, '/account/wallet/tavlo');
  const credits = page.locator('app-tavlo-wallet app-account-balance');
  await expect(credits).toContainText('120');
  await sandbox.next({ path: '/wallet/app/v2', status: 403, body: { reason: 'You are blocked' } });
  await openByPush(page, '/account/wallet/tavlo');
  await expect(page.getByText('You are blocked')).toBeVisible();

  await redeemElsewhere('A123456789012345');
  // Without a connection, the wallet stays open, and loads the new balance as soon as the connection is back.
  await sandbox.next({ path: '/wallet/app/v2', dropConnection: true });
  await openByPush(page, '/account/wallet/tavlo');
  await expect(page.getByText('try checking both wifi/4G')).toBeVisible();
  await expect(credits).toContainText('120');
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await expect(credits).toContainText('620');

  await openByPush(page, '/transactions');
  const transactions = page.locator('app-transaction-card');
  await expect(transactions).toHaveCount(1);
  await redeemElsewhere('B123456789012345');
  await openByPush(page, '/transactions');
  await expect(transactions).toHaveCount(2);
});

test('A redeemed gift voucher appears in the list of transactions, even if the list was already open', async ({
  page,
  sandbox,
}) => {
  // This member has more transactions than fit on the first page of the list.
  const member = await sandbox.seed({ phone: '9845010001', credits: 120 });
  await startAsGuest(page);
  await openByPush(page, '/transactions');
  await signIn(page, member);
  const transactions = page.locator('app-transaction-card');
  await transactions.last().scrollIntoViewIfNeeded();
  await expect.poll(() => transactions.count()).toBeGreaterThan(10);

  await openByPush(page, '/account/wallet/tavlo/redeem-gift-voucher');
  await page.getByRole('textbox', { name: 'Gift Voucher Number' }).fill('A123456789012345');
  await page.getByRole('button', { name: 'Redeem Gift Voucher to Add Credits' }).click();
  await page.getByRole('button', { name: 'Go to Wallet' }).click();
  await expect(page.locator('app-account-balance')).toContainText('620');
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(transactions.first()).toContainText('+ 500 Credits');
});
