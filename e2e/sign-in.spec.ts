import { balance, chooseDay } from './booking-steps';
import { expect, type Page, type Route, test } from './journey';
import {
  applyReferral,
  askForCode,
  bookedCards,
  enterCode,
  expectHome,
  expectNoModalOrToast,
  holdCalls,
  moveFinger,
  openByPush,
  pressPhoneBack,
  returnHomeFromAccount,
  signIn,
  startAsGuest,
  startAsMember,
} from './steps';

test('A member who signs in on the Bookings page returns to it, and stays signed in after a restart', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({
    bookings: [{ at: 'green-ink-airport-road-hebbal', inDays: 2 }],
  });
  await startAsGuest(page, 'Pune');
  // The guest taps "Account", but then opens a push message. Signing in on its page must not open the account.
  await page.getByRole('button', { name: 'Account' }).click();
  await openByPush(page, '/tabs/bookings');
  await page.getByRole('button', { name: 'Continue to login / sign up' }).click();
  await look('number');
  await signIn(page, member);
  await expect(page).toHaveURL('/tabs/bookings');
  await expect(bookedCards(page)).toContainText('Green Ink');
  await look('back at the bookings');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.getByRole('button', { name: 'Home' }).click();
  await expectHome(page, 'Pune');
  await page.waitForTimeout(1000);
  await expect(page).toHaveURL('/tabs/feed');

  await page.reload();
  await expectHome(page, 'Pune');
  await page.getByRole('button', { name: 'Bookings' }).click();
  await expect(bookedCards(page)).toContainText('Green Ink');
});

test('A push message that a guest taps during the sign-in opens its page after the sign-in', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Account' }).click();
  await askForCode(page, member.phone);
  await openByPush(page, '/transactions');
  await signIn(page, member);
  await expect(page.getByText('No transactions found')).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await pressPhoneBack(page);
  await expectHome(page);
});

test('A push message that a guest taps while the app checks their code opens its page, not the account', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Account' }).click();
  await askForCode(page, member.phone);
  const answer = await holdCalls(page, '/signup/otp/verify');
  await enterCode(page, member.otp);
  await openByPush(page, '/transactions');
  // The app follows a push message after a second. Answer only after that.
  await page.waitForTimeout(2000);
  await answer();
  await expect(page.getByText('No transactions found')).toBeVisible();
});

test('A guest who left the sign-in page earlier can still sign in during a desk booking', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 1500 });
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Account' }).click();
  await expect(page.getByRole('textbox', { name: 'Enter Mobile No.' })).toBeVisible();
  await openByPush(page, '/tavlo/book/ws-lamplight-works-palm-park-whitefield');
  await chooseDay(page, 1);
  await page.getByRole('button', { name: 'Continue' }).click();
  await signIn(page, member);
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('button', { name: 'Proceed' })).toBeVisible();
});

test('A member reads what went wrong during the sign-in, and the typed phone number stays', async ({
  page,
  look,
  sandbox,
}) => {
  await page.clock.install();
  const { phone, otp } = await sandbox.seed();
  const number = page.getByRole('textbox', { name: 'Enter Mobile No.' });
  const next = page.getByRole('button', { name: 'Continue' });
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Account' }).click();

  await number.fill('98x45');
  await number.blur();
  await expect(page.getByText('Enter a valid number.')).toBeVisible();
  await number.fill(phone);
  await sandbox.next({ path: '/signup/otp', status: 500, reason: 'We are out of codes' });
  await next.click();
  await expectToast(page, 'An error occurred: We are out of codes');
  await look('server failure');
  await sandbox.next({ path: '/signup/otp', dropConnection: true });
  await next.click();
  await expectToast(page, /^Failed to complete request. Check your internet connection/);
  await look('no connection');
  await expect(number).toHaveValue(phone);

  // Back does nothing while the app asks the server to send the code.
  const sending = async (route: Route) => {
    await pressPhoneBack(page);
    await route.continue();
  };
  await page.route('**/signup/otp', sending, { times: 1 });
  await next.click();
  await enterCode(page, '1234');
  await expectToast(page, 'Invalid OTP. Please try again');
  await look('wrong code');
  await expect(page.getByRole('textbox', { name: 'Digit 4 of 4' })).toHaveValue('4');

  const resend = page.getByRole('button', { name: 'Resend OTP' });
  await expect(page.getByText(/^Resend in \d+ secs$/)).toBeVisible();
  await expect(resend).toBeHidden();
  await page.clock.runFor(31_000);
  await resend.click();
  await expectToast(page, 'OTP resent successfully');
  await expect(resend).toBeHidden();
  await expect(page.getByRole('textbox', { name: 'Digit 1 of 4' })).toBeFocused();
  await expect(page.getByRole('textbox', { name: 'Digit 4 of 4' })).toHaveValue('');

  await page.getByRole('button', { name: 'Edit number' }).click();
  await expect(number).toHaveValue(phone);
  await next.click();
  await page.getByRole('textbox', { name: 'Digit 1 of 4' }).fill(otp);
  await returnHomeFromAccount(page);
});

test('A short swipe does not close the sheet for the referral code', async ({ page }) => {
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Account' }).click();
  await signIn(page, { phone: '9811102468', otp: '2468' });
  await page.getByRole('button', { name: 'Do you have a referral code?' }).click();
  const sheet = page.locator('ion-modal');
  const heading = sheet.getByRole('heading');
  // Waits until the sheet has stopped moving.
  await heading.click({ trial: true });
  const { x, y } = (await heading.boundingBox())!;
  await moveFinger(
    page,
    [0, 10, 20, 30].map((way) => ({ x, y: y - way })),
  );
  await sheet.getByRole('textbox', { name: 'Enter Referral Code' }).fill('ASHA250');
  await sheet.getByRole('button', { name: 'Apply' }).click();
  await expect(page.getByText('Successfully applied!')).toBeVisible();
});

test('A new member signs up with a referral code', async ({ page, look, sandbox }) => {
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Account' }).click();
  await signIn(page, { phone: '9811102468', otp: '2468' });
  await expect(page.getByRole('heading', { name: 'Welcome to Ovra' })).toBeVisible();
  await look('sign-up');

  await page.getByRole('textbox', { name: 'Enter Name' }).fill('Nila <b>Sen</b>');
  await page.getByRole('textbox', { name: 'Enter Email ID' }).fill('nila');
  await expect(page.getByRole('button', { name: 'Sign Up', exact: true })).toBeDisabled();
  await look('bad values');
  await page.getByRole('textbox', { name: 'Enter Name' }).fill('Nila Sen');
  await page.getByRole('textbox', { name: 'Enter Email ID' }).fill('nila@example.com');

  // "Sign Up" does nothing while the referral code is being checked: after the sign-up, no code can be applied.
  await sandbox.next({ path: '/referrals/app/v2/*/submit', delay: 1500 });
  await applyReferral(page, 'NOSUCH1');
  await expect(page.getByRole('textbox', { name: 'Enter Referral Code' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Sign Up', exact: true }).click({ force: true });
  await expect(page.getByText('This referral code does not exist')).toBeVisible();
  await look('refused code');
  await expect(page.getByRole('textbox', { name: 'Enter Name' })).toHaveValue('Nila Sen');
  await applyReferral(page, 'ASHA250');
  await expect(page.getByText('Successfully applied!')).toBeVisible();
  await look('code applied');

  await page.getByRole('button', { name: 'Sign Up', exact: true }).click();
  await look('the account');
  await returnHomeFromAccount(page);
});

for (const [place, button] of [
  ['page', 'Account'],
  ['modal', 'Shortlist'],
] as const) {
  test(`A new member can sign in on the sign-in ${place} if the server's answer to the sign-up was lost`, async ({
    page,
    look,
    sandbox,
  }) => {
    const member = { phone: '9811102470', otp: '2470' };
    await startAsGuest(page);
    await page.getByRole('button', { name: button }).first().click();
    await signIn(page, member);
    await page.getByRole('textbox', { name: 'Enter Name' }).fill('Nila Sen');
    await page.getByRole('textbox', { name: 'Enter Email ID' }).fill('nila@example.com');
    const signUp = page.getByRole('button', { name: 'Sign Up', exact: true });
    const beginAgain = async () => {
      await page.getByRole('button', { name: 'Edit number' }).click();
      await page.getByRole('button', { name: 'Continue' }).click();
      await enterCode(page, member.otp);
    };
    const order = { path: '/signup/signup', dropConnection: true };
    await sandbox.next(order);
    await signUp.click();
    await expectToast(page, /^Failed to complete request/);
    const toast = page.locator('ion-toast');
    await toast.getByRole('button', { name: 'Close' }).click();
    await expect(toast).toHaveCount(0);
    await beginAgain();
    const name = page.getByRole('textbox', { name: 'Enter Name' });
    await expect(name).toHaveValue('Nila Sen');
    // The second code has confirmed the number again. A member who goes back and continues needs no third code.
    await pressPhoneBack(page);
    await page.getByRole('button', { name: 'Continue' }).click();
    await expect(name).toHaveValue('Nila Sen');

    await sandbox.next({ ...order, afterWork: true });
    await signUp.click();
    await expectToast(page, /^Failed to complete request/);
    await signUp.click();
    await expectToast(page, 'An account with this phone number already exists');
    await look('there already');
    await beginAgain();
    const sign = place === 'page' ? 'View profile' : 'NS';
    await expect(page.getByText(sign, { exact: true })).toBeVisible();
  });
}

test('The free trial and credits of a member disappear when another member signs in on the phone', async ({
  page,
  sandbox,
}) => {
  const first = await sandbox.seed({ credits: 1500, hasFreeTrial: true });
  const second = await sandbox.seed({ credits: 20 });
  const booking = '/tavlo/book/ws-lamplight-works-palm-park-whitefield';
  await startAsMember(page, first);
  await openByPush(page, booking);
  await expect(balance(page)).toContainText('1,500');
  await pressPhoneBack(page);
  await page.getByRole('button', { name: 'Desks' }).click();
  const desks = page.locator('app-tavlo-list');
  const free = desks.getByText('FREE', { exact: true });
  await expect(free.first()).toBeVisible();

  await sandbox.next({ path: '/users/app/v2/favouriteworkspaces', status: 403 });
  await desks.getByRole('button', { name: 'Shortlist' }).first().click();
  await signIn(page, second);
  await expectHome(page);
  await page.getByRole('button', { name: 'Desks' }).click();
  await expect(desks.getByRole('button', { name: 'Shortlist' }).first()).toBeVisible();
  await expect(free).toHaveCount(0);
  let answer = () => undefined as unknown;
  await page.route('**/wallet/app/v2', (route) => (answer = () => route.continue()));
  await openByPush(page, booking);
  await expect(page.getByRole('button', { name: 'Select Date' })).toBeVisible();
  await expect(balance(page)).toHaveCount(0);
  await answer();
  await expect(balance(page)).toContainText('20');
});

test('Back leads to Home if a guest does not sign in on a page for members', async ({ page }) => {
  await startAsGuest(page);
  const number = page.getByRole('textbox', { name: 'Enter Mobile No.' });
  for (const path of [
    '/account',
    '/account/gst/add',
    '/account/guest/list',
    '/account/help-support/tickets/list',
    '/account/referral',
    '/account/wallet/tavlo',
    '/account/wallet/tavlo/redeem-gift-voucher',
    '/team-tavlo/leaderboard',
    '/transactions',
    '/bookings/details/any',
    '/meeting-room/book/confirm/any',
    '/checkout/any/summary',
  ]) {
    await openByPush(page, path);
    await expect(number, path).toBeVisible();
    await pressPhoneBack(page);
    await expect(number).toHaveCount(0);
    await expect(page, path).toHaveURL(/\/tabs\/feed$/);
    await expectNoModalOrToast(page);
  }
  await expectHome(page);
});

test('Back closes only the sign-in modal, even if the modal is still opening', async ({ page }) => {
  await startAsGuest(page);
  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  await expect(page).toHaveURL(/details/);
  const url = page.url();
  // Modals open half a second later, as on a slow phone.
  await page.evaluate(() => {
    void customElements.whenDefined('ion-modal').then(() => {
      const modal = customElements.get('ion-modal')!.prototype as HTMLIonModalElement;
      const { present } = modal;
      modal.present = async function () {
        await new Promise((resolve) => setTimeout(resolve, 500));
        await present.call(this);
      };
    });
  });
  await openByPush(page, '/account/referral');
  await page.locator('ion-modal').waitFor({ state: 'attached' });
  await pressPhoneBack(page);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page).toHaveURL(url);
});

test('A new member can continue a sign-up without a new code after opening a push message', async ({
  page,
}) => {
  await startAsGuest(page);
  const heart = page.getByRole('button', { name: 'Shortlist' }).first();
  await heart.click();
  await signIn(page, { phone: '9811102471', otp: '2471' });
  const name = page.getByRole('textbox', { name: 'Enter Name' });
  await name.fill('Nila Sen');
  await openByPush(page, '/select-city');
  await expect(name).toHaveCount(0);
  await pressPhoneBack(page);
  await heart.click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(name).toHaveValue('Nila Sen');
});

test('A new member signs up with a Google profile', async ({ page, look }) => {
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Account' }).click();
  await signIn(page, { phone: '9811101357', otp: '1357' });

  const google = page.getByRole('button', { name: 'Sign up via Google' });
  await google.click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await expectNoModalOrToast(page);
  await google.click();
  await look('accounts');
  await page.getByRole('button', { name: /^Li / }).click();
  await expectToast(page, 'Please enter name with atleast 3 characters');
  await expect(page.getByRole('textbox', { name: 'Enter Email ID' })).toHaveValue('li@example.com');
  await look('name too short');

  await google.click();
  await page.getByRole('button', { name: /^Zoé / }).click();
  await returnHomeFromAccount(page);
});

test('If the server demands a new sign-in for a list, the list loads automatically after the sign-in', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsMember(page, member);
  for (const [path, call, content] of [
    ['/transactions', '/wallet/app/v2/list', 'No transactions found'],
    ['/account/guest/list', '/guests/app/v2', 'You have not added any guests.'],
    ['/tabs/tavlo', '/workspace/app/v2/tavlo/list-slug', /^Showing \d+ result/],
  ] as const) {
    await sandbox.next({ path: call, status: 403 });
    await openByPush(page, path);
    await signIn(page, member);
    await expect(page.getByText(content).first()).toBeVisible();
  }
});

test('If the server demands a sign-in while a sheet is opening, the member can sign in or tap "Skip"', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsMember(page, member);
  await page.getByRole('button', { name: 'Book Desk' }).first().click();
  const question = page.getByRole('button', { name: 'What Are Credits' }).first();
  await expect(question).toBeVisible();
  await sandbox.next({ path: '/statictemplate/app/v2/*', status: 403 });
  await question.click();
  await signIn(page, member);
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Select Dates & Members' })).toBeVisible();

  // The sheet with the terms closes while it is still opening, because the server refuses to send its text.
  await openByPush(page, '/account/wallet/tavlo/redeem-gift-voucher');
  const terms = page.getByRole('button', { name: 'Terms & Conditions' });
  await expect(terms).toBeVisible();
  await sandbox.next({ path: '/statictemplate/app/v2/*', status: 403 });
  await terms.click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await expect(page.getByRole('textbox', { name: 'Gift Voucher Number' })).toBeVisible();
});

async function expectToast(page: Page, text: string | RegExp): Promise<void> {
  await expect(page.locator('ion-toast').getByText(text)).toBeVisible();
}
