import { expect, type Locator, type Page, test } from './journey';
import { pickDesk } from './booking-steps';
import {
  applyReferral,
  clearAppStorage,
  expectHome,
  openByPush,
  returnHomeFromAccount,
  signIn,
  startAsGuest,
  startAsMember,
} from './steps';

test('A member sees the referral program and the progress of the friends they have invited', async ({
  page,
  sandbox,
  look,
}) => {
  await startAsMember(page, { phone: '9845010001', otp: '0001' });
  await sandbox.next({ path: '/referrals/app/v2', dropConnection: true });
  await openByPush(page, '/account/referral');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('YOU GET')).toBeVisible();
  await look('programme');
  await openByPush(page, '/account/referral', { tabpane: 'MY_REFERRALS' });
  const friends = page.locator('app-referral-invitation-card');
  await expect(friends.first()).toBeVisible();
  await look('invitations');
  await page.getByRole('button', { name: 'Ongoing' }).click();
  await expect(friends).toHaveCount(7);
  await friends.first().getByRole('button').click();
  await expect(friends.first().getByText('First visit')).toBeVisible();
  await look('steps');
  await page.getByRole('tab', { name: 'Referral Program' }).click();
  await expect(page.getByRole('button', { name: 'ASHA250 Copy' })).toBeVisible();
  await sandbox.next({ path: '/statictemplate/app/v2/referral_*', dropConnection: true, times: 2 });
  await page.getByRole('button', { name: 'Referral FAQs' }).click();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('One day after your friend’s first visit.')).toBeVisible();
  await look('questions');

  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('tab', { name: 'My Referrals' }).click();
  // These invitations are all equal, but the list must show every one of them.
  const data = {
    filters: [{ id: 'ONGOING', title: 'Ongoing' }],
    referrals: Array.from({ length: 10 }, () => ({ status: { type: 'ONGOING' } })),
  };
  await sandbox.next({ path: '/referrals/app/v2/list', data, times: 2 });
  await page.getByRole('button', { name: 'Completed' }).click();
  await expect(friends).toHaveCount(10);
  await friends.last().scrollIntoViewIfNeeded();
  await expect(friends).toHaveCount(20);
  await sandbox.next({ path: '/referrals/app/v2/list', reason: 'No invitations today' });
  await page.getByRole('button', { name: 'Ongoing' }).click();
  await expect(page.getByText('No invitations today')).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(friends).toHaveCount(5);

  await sandbox.next({ path: '/referrals/app/v2/referralmessage', status: 401 });
  await page.getByRole('button', { name: 'Share Code' }).click();
  await expect(page).toHaveURL(/\/auth\/login/);
  await look('signed out');
  expect(await page.locator('ion-toast').count()).toBe(0);
});

test("A friend signs up with a member's referral code, and both see their reward", async ({
  page,
  sandbox,
  look,
}) => {
  const leela = await sandbox.seed({ name: 'Leela Iyer' });
  await startAsMember(page, leela);
  await openByPush(page, '/account/referral');
  const [code = ''] =
    /\b[A-Z]+250\b/.exec(await page.locator('app-referral-code-share-card').innerText()) ?? [];
  await clearAppStorage(page);
  const friend = { phone: '9811107531', otp: '7531' };
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Account' }).click();
  await signIn(page, friend);
  await page.getByRole('textbox', { name: 'Enter Name' }).fill('Noor Ali');
  await page.getByRole('textbox', { name: 'Enter Email ID' }).fill('noor@example.com');
  await applyReferral(page, code);
  await expect(page.getByText('Successfully applied!')).toBeVisible();
  await page.getByRole('button', { name: 'Sign Up', exact: true }).click();
  await returnHomeFromAccount(page);
  // Take the free trial day away from the friend, so that the booking costs something.
  await sandbox.seed({ ...friend, name: 'Noor Ali' });
  await pickDesk(page, 1);
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: /^Workspace Offers/ }).click();
  await page.getByRole('button', { name: 'Apply FRIEND200' }).click();
  await expect(page.getByText('200 credits saved')).toBeVisible();
  await look('the gift of the friend');

  await sandbox.seed({
    ...friend,
    name: 'Noor Ali',
    bookings: [{ at: 'green-ink-airport-road-hebbal', inDays: -1 }],
  });
  await clearAppStorage(page);
  await startAsMember(page, await sandbox.seed({ phone: leela.phone, name: 'Leela Iyer' }));
  await openByPush(page, '/account/referral');
  await page.getByRole('tab', { name: 'My Referrals' }).click();
  await expect(page.getByText('Rewards Earned')).toContainText('250 credits');
  await expect(page.locator('app-referral-invitation-card')).toContainText('Noor Ali');
  await look('what the friend brought');
});

test('A member can leave a team only after cancelling the desk booking that the company pays for', async ({
  page,
  sandbox,
  look,
}) => {
  await startAsMember(page, await sandbox.seed({ name: 'Tara Pinto' }));
  await openByPush(page, '/team-tavlo/activate/code');
  await page.getByLabel('Enter activation code').fill('fern2026');
  await page.getByRole('button', { name: 'Activate Team Tavlo Pass' }).click();
  await expect(page.getByText('This activation code is not valid')).toBeVisible();
  await page.getByRole('button', { name: 'Resend code' }).click();
  const email = page.getByRole('textbox', { name: 'Enter your company email' });
  const resend = page.getByRole('button', { name: 'Resend', exact: true });
  await email.fill('maya@elsewhere.example');
  await resend.click();
  await expect(page.getByText('No user found with this email')).toBeVisible();
  const top = async (part: Locator) => (await part.boundingBox())?.y ?? NaN;
  const sheet = await top(page.getByRole('heading', { name: 'your company email id' }));
  await expect
    .poll(() => top(page.getByText('No user found with this email')), 'above the sheet')
    .toBeLessThan(sheet - 20);
  await look('resend');
  await email.fill('maya.dutta@fernwood.example');
  await resend.click();
  await expect(page.getByText(/Resend in \d+ secs/)).toBeVisible();
  await page.getByLabel('Enter activation code').fill(' FERN2026 ');
  await look('code');
  await sandbox.next({
    path: '/corporate/users/app/v2/activatewithcode/*',
    body: { success: true },
  });
  await page.getByRole('button', { name: 'Activate Team Tavlo Pass' }).click();
  await expect(page.getByText('Your Team Tavlo Pass is active')).toBeVisible();
  // The member joins the team, but the server's answer is lost. The next tap finds the team.
  const answerIsLost = { afterWork: true, dropConnection: true };
  await sandbox.next({ path: '/corporate/users/app/v2/activatewithcode/*', ...answerIsLost });
  await sandbox.next({ path: '/corporate/users/app/v2', dropConnection: true });
  await page.getByRole('button', { name: 'Activate Team Tavlo Pass' }).click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await page.getByRole('button', { name: 'Activate Team Tavlo Pass' }).click();
  await page.getByRole('button', { name: 'Explore Workspaces' }).click();

  await pickDesk(page, 1);
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText("You don't have to pay anything.")).toBeVisible();
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByText('Booking Confirmed!')).toBeVisible();

  // The member already has a team, so after a lost answer the app must not take it for the new one.
  await openByPush(page, '/team-tavlo/activate/code');
  await page.getByLabel('Enter activation code').fill('OTHER123');
  await sandbox.next({
    path: '/corporate/users/app/v2/activatewithcode/*',
    dropConnection: true,
  });
  await page.getByRole('button', { name: 'Activate Team Tavlo Pass' }).click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();

  await openByPush(page, '/team-tavlo/leaderboard');
  await expect(page.getByRole('row').filter({ hasText: '(Self)' })).toContainText('1');
  await look('leaderboard');
  await openByPush(page, '/account/wallet/corporate');
  await expect(page.getByText('Company: Fernwood Studios')).toBeVisible();
  await look('team account');
  await page.getByRole('button', { name: 'Leave team account' }).click();
  await page.getByRole('button', { name: 'Yes, Leave' }).click();
  await expect(page.getByText('with ongoing reservations')).toBeVisible();
  await look('still booked');
  await cancelAll(page);
  await openByPush(page, '/account/wallet/corporate');
  await sandbox.next({ path: '/corporate/users/app/v2/deactivate/*', ...answerIsLost });
  await page.getByRole('button', { name: 'Leave team account' }).last().dblclick();
  await page.getByRole('button', { name: 'Yes, Leave' }).click();
  await expect(page.getByText("Left Fernwood Studios's team tavlo")).toBeVisible();

  await openByPush(page, '/team-tavlo/refer-company');
  await expect(page.getByLabel('Enter name')).toBeFocused();
  await page.getByLabel('Enter name').fill('Maya Dutta');
  await page.getByLabel('Enter phone number').fill('9845020013');
  await page.getByLabel('Enter email').fill('maya@fernwood.example');
  await page.getByLabel('Enter company name').fill('Fernwood Studios');
  await look('company');
  await page.getByRole('button', { name: 'Submit Details' }).dblclick();
  await expect(page.getByText('Thank You', { exact: true })).toBeVisible();
});

test('The button "See Desks" on the page of a team plan opens the list of desks', async ({
  page,
  sandbox,
  look,
}) => {
  await startAsMember(page, await sandbox.seed({ activeAccounts: ['INDIVIDUAL', 'CORPORATE'] }));
  const group = { productsAllowed: ['INDIVIDUAL', 'MEETING_ROOM', 'VIRTUAL_OFFICE'] };
  const data = { corporateUser: { group } };
  await sandbox.next({ path: '/corporate/users/app/v2', data });
  await openByPush(page, '/account/wallet/corporate');
  const desks = page.getByRole('button', { name: 'See Desks' });
  await expect(desks).toBeVisible();
  await look('on two lines');
  await desks.click({ timeout: 10_000 });
  await expect(page).toHaveURL(/^[^?]*\/tabs\/tavlo/);
});

test("A member who leaves a team no longer sees a team account, even if the server's answer is lost", async ({
  page,
  sandbox,
}) => {
  const tara = await sandbox.seed({
    activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
    defaultAccount: 'CORPORATE',
  });
  await startAsMember(page, tara);
  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByText('My Plan').click();
  await sandbox.next({
    path: '/corporate/users/app/v2/deactivate/*',
    afterWork: true,
    dropConnection: true,
  });
  await page.getByRole('button', { name: 'Leave team account' }).click();
  await sandbox.next({ path: '/corporate/users/app/v2', dropConnection: true });
  await page.getByRole('button', { name: 'Yes, Leave' }).click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByText('My Plan').click();
  await expect(page.getByText('You have no team account')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByText('My Wallet')).toBeVisible();
});

test('A team plan stays on the screen, with an error message, when it cannot be loaded again', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsMember(page, { phone: '9845010004', otp: '0004' });
  const plan = page.getByText('Company: Fernwood Studios');
  await openByPush(page, '/account/wallet/corporate');
  await expect(plan).toBeVisible();
  await openByPush(page, '/account/guest/list');
  await expect(plan).toBeHidden();
  await sandbox.next({ path: '/corporate/users/app/v2', dropConnection: true });
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByText('Please try checking both wifi/4G')).toBeVisible();
  await expect(plan).toBeVisible();
  await look('the plan of before');
});

test('"Leave team account" shows "You have no team account" if the member has already left on another phone', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ activeAccounts: ['INDIVIDUAL', 'CORPORATE'] }));
  await openByPush(page, '/account/wallet/corporate');
  const path = '/corporate/users/app/v2/deactivate/*';
  await sandbox.next({ path, errorCode: 'USER_NOT_FOUND', keepData: true });
  await page.getByRole('button', { name: 'Leave team account' }).click();
  await page.getByRole('button', { name: 'Yes, Leave' }).click();
  await expect(page.getByText('You have no team account')).toBeVisible();
  await expect(page.getByText('User Does Not Exist')).toBeVisible();
});

test('A guest who opens a push message signs in and continues on the page of the message', async ({
  page,
  sandbox,
}) => {
  await startAsGuest(page);
  await openByPush(page, '/team-tavlo/activate/code');
  await page.getByLabel('Enter activation code').fill('FERN2026');
  await page.getByRole('button', { name: 'Activate Team Tavlo Pass' }).click();
  const tara = await sandbox.seed({ name: 'Tara Pinto' });
  await signIn(page, tara);
  await page.getByRole('button', { name: 'Explore Workspaces' }).click();
  await expectHome(page);

  await clearAppStorage(page);
  await startAsGuest(page);
  await openByPush(page, '/account/referral');
  await signIn(page, tara);
  await expect(page.getByText('YOU GET')).toBeVisible();
});

async function cancelAll(page: Page): Promise<void> {
  await openByPush(page, '/tabs/bookings');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.locator('app-bookings-list').getByRole('article').click();
  await page.getByRole('button', { name: 'Cancel booking' }).click();
  await page.getByRole('button', { name: 'Yes, Cancel' }).click();
  await expect(page.getByText('Booking cancelled', { exact: true })).toBeVisible();
}
