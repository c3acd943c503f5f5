import { pickDesk } from './booking-steps';
import { expect, type Page, test } from './journey';
import {
  expectHome,
  openByPush,
  pressPhoneBack,
  signIn,
  startAsGuest,
  startAsMember,
  withLargestType,
} from './steps';

/** A workspace that is open every day. */
const SPACE = 'orbit-desk-club-lakeside-one-bellandur';

async function openMembersAndCloseGuide(page: Page): Promise<void> {
  await page.getByRole('button', { name: /Members/ }).click();
  await expect(page.getByText('You can now book for others')).toBeVisible();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
}

test("A member adds a new guest while booking a desk, even if the server's answer gets lost", async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed({ name: 'Asha Rao', credits: 100 });
  await startAsMember(page, member);
  await pickDesk(page);
  const guide = page.getByText('You can now book for others');
  await page.getByRole('button', { name: /Members/ }).click();
  await expect(guide).toBeVisible();
  await pressPhoneBack(page);
  await expect(guide).toBeHidden();
  await page.getByRole('button', { name: 'New Guest' }).click();
  await page.getByLabel('Enter Guest Name').fill('Tara Nair');
  await page.getByLabel('Enter Guest Email').fill('tara@example.com');
  await page.getByLabel('Enter Guest Mobile No.').fill('9845030002');
  // The guest is saved, though the answer gets lost.
  await sandbox.next({
    method: 'POST',
    path: '/guests/app/v2',
    afterWork: true,
    dropConnection: true,
  });
  // The app cannot find the saved guest, because the list of guests does not load either.
  await sandbox.next({ method: 'GET', path: '/guests/app/v2', dropConnection: true });
  const save = page.getByRole('button', { name: 'Save Guest' });
  await save.click();
  await expect(page.getByText('Check your internet connection').last()).toBeVisible();
  await expect(save).not.toHaveAttribute('aria-busy');
  await save.click();
  await expect(page.getByRole('checkbox', { name: /Tara Nair/ })).toBeChecked();
  await expect(page.getByText('2 member(s)')).toBeVisible();
  await look('own guests');
  await page.getByRole('button', { name: 'Confirm' }).dblclick();
  await expect(page.getByText('Members | 2')).toBeVisible();
  await look('both are in the booking');
});

test('A member books a desk for three days with a guest and pays exactly the shown price', async ({
  page,
  sandbox,
  look,
}) => {
  await startAsMember(page, await sandbox.seed({ name: 'Asha Rao', credits: 9000 }));
  await pickDesk(page, 1);
  await page.getByRole('button', { name: /Select Date/ }).click();
  const days = page.getByRole('button', { name: /\d\d \w{3}, /, disabled: false });
  await days.nth(2).click();
  await days.nth(3).click();
  const confirm = page.getByRole('button', { name: 'Confirm' });
  const lostAnswer = {
    method: 'PUT',
    path: '/reservations/*',
    afterWork: true,
    dropConnection: true,
  };
  await sandbox.next(lostAnswer);
  await confirm.click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await expect(confirm).toBeVisible();
  await expect(page.getByText('3 day(s) selected')).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await confirm.click();
  await openMembersAndCloseGuide(page);
  for (const [name, phone] of [
    ['Tara Nair', '9845030002'],
    ['Ravi Menon', '9845030003'],
  ] as const) {
    await page.getByRole('button', { name: 'New Guest' }).click();
    await page.getByLabel('Enter Guest Name').fill(name);
    await page.getByLabel('Enter Guest Email').fill(`${phone}@example.com`);
    await page.getByLabel('Enter Guest Mobile No.').fill(phone);
    await page.getByRole('button', { name: 'Save Guest' }).click();
    await expect(page.getByRole('checkbox', { name })).toBeChecked();
  }
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Members | 3')).toBeVisible();

  await page.getByRole('button', { name: /Members/ }).click();
  // The server removes the guest from the booking, but its answer is lost. The page still shows the new number.
  await sandbox.next(lostAnswer);
  await page.getByRole('checkbox', { name: /Ravi Menon/ }).click();
  await confirm.click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await expect(confirm).toBeVisible();
  await expect(page.getByText('2 member(s)')).toBeVisible();
  await look('an answer lost');
  await confirm.click();
  await expect(page.getByText('Members | 2')).toBeVisible();
  await expect(page.getByText('Day(s): 3')).toBeVisible();
  await look('three days for two');
  await page.getByRole('button', { name: 'Continue' }).click();
  await withLargestType(page, async () => {
    await page.getByRole('button', { name: 'Details', exact: true }).click();
    const sheet = page.locator('ion-modal .body');
    await expect(sheet).toContainText('Free cancellation');
    await look('cancellation with the largest type');
    const hiddenWidth = await sheet.evaluate((box) => box.scrollWidth - box.clientWidth);
    expect(hiddenWidth, 'the part of the sheet that is outside the screen').toBe(0);
    await page.getByRole('button', { name: 'Got it!' }).click();
  });
  await page.getByRole('button', { name: 'Proceed' }).click();
  const taken = await page.getByText('will be deducted from wallet').innerText();
  const credits = Number(/[\d,]+/.exec(taken)?.[0].replaceAll(',', ''));
  expect(credits).toBeGreaterThan(1000);
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByText('Booking Confirmed!')).toBeVisible();
  // Check only the text, because the invitation to bring friends may cover the balance.
  await expect(page.locator('app-account-balance-tag').last()).toContainText(
    (9000 - credits).toLocaleString('en-US'),
  );
});

test('A team member adds a colleague to a new desk booking and removes themselves from the booking', async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed({
    name: 'Dev Khanna',
    activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
    defaultAccount: 'CORPORATE',
    bookings: [{ at: SPACE, inDays: 3 }],
  });
  await startAsMember(page, member);
  await pickDesk(page);
  // The guide must wait until the colleagues have loaded.
  await sandbox.next({ path: '/reservations/desk/app/v2/prebook/*/colleagues', delay: 3000 });
  await openMembersAndCloseGuide(page);
  await look('colleagues');
  const barred = page.locator('app-colleague-row').filter({ hasText: 'Credit Limit' });
  await expect(barred.getByRole('checkbox').first()).toBeDisabled();
  const colleague = page.locator('app-colleague-row').nth(2);
  const name = await colleague.getByRole('checkbox').innerText();
  // A tap anywhere on the row selects the colleague.
  await colleague.click({ position: { x: 300, y: 30 } });
  await sandbox.next({ method: 'GET', path: '/guests/app/v2', dropConnection: true });
  await page.getByRole('tab', { name: 'External Guests' }).click();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('You have not added any guests.')).toBeVisible();
  await look('no guests yet');
  await page.getByRole('tab', { name: 'Colleagues' }).click();
  const search = page.getByPlaceholder('Search by name or email id');
  await search.fill('Nobody');
  await expect(page.getByText('No result(s) found for “Nobody”.')).toBeVisible();
  await search.fill(name.split('\n')[0] ?? '');
  await expect(page.getByText('Showing 1 result(s)')).toBeVisible();
  const said = page.getByRole('status').filter({ hasText: 'result(s)' });
  await expect(said).toHaveText(/^Showing 1 result\(s\) *Total/);
  await expect(colleague).toHaveCount(0);
  await expect(page.locator('app-colleague-row').getByRole('checkbox')).toBeChecked();
  await look('found');

  await page.getByRole('button', { name: 'View' }).click();
  await page.getByRole('checkbox', { name: /Dev Khanna/ }).click();
  await look('who is in');
  await page.getByRole('button', { name: 'Confirm' }).last().click();
  await expect(page.getByText('Booking for someone else ?')).toBeVisible();
  await expect(page.locator('app-booking-members-info-footer [aria-busy]')).toHaveCount(1);
  await page.getByRole('button', { name: 'Yes, exclude me' }).click();
  await expect(page.getByText('You’re not included in this booking')).toBeVisible();

  // The list still shows the chosen colleague after the member has switched to their own account.
  const isForTeam = page.getByRole('switch', { name: 'Book from the corporate account' });
  await isForTeam.click();
  await expect(isForTeam).not.toBeChecked();
  await page.getByRole('button', { name: /Members/ }).click();
  await expect(page.getByText('1 member(s)', { exact: true })).toBeVisible();
  await expect(page.locator('app-colleague-row').getByRole('checkbox')).toBeChecked();
  await look('on the own account');
});

test('A desk booking contains exactly the selected colleagues, even if a team member taps many names quickly', async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed({
    name: 'Dev Khanna',
    activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
    defaultAccount: 'CORPORATE',
  });
  await startAsMember(page, member);
  await pickDesk(page);
  await openMembersAndCloseGuide(page);
  const rows = page.locator('app-colleague-row').getByRole('checkbox');
  await expect(rows.nth(9)).toBeVisible();
  for (let round = 0; round < 2; round += 1) {
    await rows.evaluateAll((boxes) => {
      for (const box of boxes) (box as HTMLElement).click();
    });
  }
  await expect(page.getByText('A maximum of 5 members are allowed per booking')).toHaveCount(1);
  await expect(page.getByText('5 member(s)')).toBeVisible();
  const ticked = page.locator('app-colleague-row').getByRole('checkbox', { checked: true });
  await expect(ticked).toHaveCount(4);
  // WebKit gives no `innerText` for names below the screen.
  const names = await ticked
    .locator('.texts')
    .evaluateAll((texts) => texts.map(({ firstChild }) => firstChild?.textContent?.trim()));
  await look('ticked');

  // The list of the chosen members does not let anybody join a full booking either.
  await page.getByRole('checkbox', { name: 'Dev Khanna' }).click();
  await rows.first().click();
  await page.getByRole('button', { name: 'View' }).click();
  const coming = page.locator('ion-modal').getByRole('checkbox');
  await coming.first().click();
  await expect(page.getByText('A maximum of 5 members')).toBeVisible();
  await expect(coming.first()).not.toBeChecked();
  await coming.last().click();
  await coming.first().click();
  await expect(page.getByRole('heading', { name: 'Members (5)' })).toBeVisible();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByText('Members | 5')).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await look('booked');

  await openByPush(page, '/tabs/bookings');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.locator('app-bookings-list').getByRole('article').click();
  const people = page.locator('app-members-list .member strong');
  await expect(people).toHaveCount(5);
  expect((await people.allInnerTexts()).toSorted()).toEqual(['Dev Khanna', ...names].toSorted());
  await look('who comes');
});

test('After a sign-out, the next member sees no bookings and no colleagues of the previous member', async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed({
    activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
    defaultAccount: 'CORPORATE',
    bookings: [{ at: SPACE, inDays: 3 }],
  });
  await startAsMember(page, member);
  await page.getByRole('button', { name: 'Bookings' }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect(page.locator('app-bookings-list').getByRole('article')).toHaveCount(1);
  await page.getByRole('button', { name: 'Home' }).click();
  await pickDesk(page);
  await openMembersAndCloseGuide(page);
  await page.locator('app-colleague-row').getByRole('checkbox').first().click();
  await expect(page.getByText('2 member(s)')).toBeVisible();

  const next = await sandbox.seed({ name: 'Meera Iyer' });
  await openByPush(page, '/tabs/feed');
  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByText('Logout').click();
  await signIn(page, next);
  await expectHome(page);
  await page.getByRole('button', { name: 'Bookings' }).click();
  await expect(page.getByRole('heading', { name: 'No Bookings' })).toBeVisible();
  await look('the next member');
  await page.getByRole('button', { name: 'Home' }).click();
  await pickDesk(page);
  await page.getByRole('button', { name: /Members/ }).click();
  await expect(page.getByRole('checkbox')).toHaveCount(1);
  await expect(page.getByRole('checkbox', { name: 'Meera Iyer' })).toBeChecked();
});

test('A member adds a guest to a desk booking that they made earlier', async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed({
    name: 'Asha Rao',
    credits: 5000,
    bookings: [{ at: SPACE, inDays: 3 }],
  });
  await startAsMember(page, member);
  await openByPush(page, `/bookings/details/${member.bookingIds[0] ?? ''}`);
  await page.getByRole('button', { name: 'Add Member' }).click();
  await expect(page.getByText('Already added')).toBeVisible();
  await expect(page.getByText('0 member(s)')).toBeVisible();
  await page.getByRole('button', { name: 'New Guest' }).click();
  await page.getByLabel('Enter Guest Name').fill('Tara Nair');
  await page.getByLabel('Enter Guest Email').fill('tara@example.com');
  await page.getByLabel('Enter Guest Mobile No.').fill('9845030002');
  await page.getByRole('button', { name: 'Save Guest' }).click();
  const guest = page.getByRole('checkbox', { name: /Tara Nair/ });
  await expect(guest).toBeChecked();
  await look('a further guest');
  await page.getByRole('button', { name: 'Confirm' }).dblclick();
  await expect(page.getByRole('button', { name: 'Proceed' })).toBeVisible();
  await look('what it costs');
  await pressPhoneBack(page);
  await expect(guest).toBeChecked();
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.getByRole('button', { name: 'Proceed' }).click();
  await page.getByRole('button', { name: 'Confirm Booking' }).click();
  await expect(page.getByText('Booking Confirmed!')).toBeVisible();
  await look('the guest is in');
  await openByPush(page, '/tabs/bookings');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  const cards = page.locator('app-bookings-list').getByRole('article');
  await expect(cards).toHaveCount(2);
  await expect(cards.filter({ hasText: 'Tara Nair' })).toHaveCount(1);
  await look('both bookings');
});

test('A guest taps a push message, signs in and selects a colleague for a desk booking', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ activeAccounts: ['INDIVIDUAL', 'CORPORATE'] });
  await startAsGuest(page);
  await openByPush(page, `/tavlo/book/ws-${SPACE}/add-members/CORPORATE`, {
    selectedDate: new Date().toISOString(),
  });
  await signIn(page, member);
  await page.getByRole('checkbox', { name: 'Aarti Joshi' }).click();
  await expect(page.getByText('1 member(s)')).toBeVisible();
});
