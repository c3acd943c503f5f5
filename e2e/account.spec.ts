import { expect, type Page, test } from './journey';
import {
  bookedCards,
  enterCode,
  expectHome,
  openByPush,
  pressPhoneBack,
  signIn,
  startAsGuest,
  startAsMember,
  withLargestType,
} from './steps';

const PHOTO = {
  name: 'me.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==',
    'base64',
  ),
};

test('A member sees their new profile data right after saving it', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({ name: 'Nila Sen' });
  await startAsMember(page, member);
  await openAccount(page);
  await look('the account');
  await sandbox.next({ path: '/users/app/v2/me-profile', dropConnection: true });
  await page.getByRole('button', { name: 'View profile' }).click();
  const name = page.getByRole('textbox', { name: 'Name', exact: true });
  await expect(name).toHaveValue('Nila Sen');
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await expect(page.getByText(/member-.*@example.com/)).toBeVisible();

  const choice = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Update' }).first().click();
  await page.getByRole('button', { name: 'Load from Library' }).click();
  await (await choice).setFiles(PHOTO);
  await expect(page.getByText('Image has been Successfully Updated')).toBeVisible();
  await expect(page.getByRole('img', { name: 'Your photo' })).toHaveAttribute('src', /upload/);

  await page.getByRole('button', { name: 'Edit' }).last().click();
  await page.getByRole('textbox', { name: 'Enter mobile number' }).fill('9845077123');
  await page.getByRole('button', { name: 'Update' }).last().click();
  await enterCode(page, '1111');
  await expect(page.getByText('Invalid OTP. Please try again')).toBeVisible();
  await look('a wrong code');
  // The server changes the number, but its answer is lost.
  const afterWork = { afterWork: true, dropConnection: true };
  await sandbox.next({ path: '/users/app/v2/phone/verify', ...afterWork });
  await page.keyboard.type('7123');
  await expect(page.getByText('Mobile number updated successfully!')).toBeVisible();
  await expect(page.getByText('9845077123')).toBeVisible();

  await page.getByRole('button', { name: 'Edit' }).first().click();
  const email = page.getByRole('textbox', { name: 'Enter new email address' });
  await email.fill('nila@exmaple.com');
  await page.getByRole('button', { name: 'Update' }).last().click();
  await expect(page.getByText('nila@exmaple.com', { exact: true })).toBeVisible();
  // The member corrects the email address. The server saves it and then sends the link, but both answers are lost.
  await page.getByRole('button', { name: 'Edit email id' }).click();
  await sandbox.next({ method: 'PUT', path: '/users/app/v2/email', ...afterWork });
  await sandbox.next({ path: '/users/app/v2/email/resend', ...afterWork });
  await email.fill('nila@example.com');
  await page.getByRole('button', { name: 'Update' }).last().click();
  await page.getByRole('button', { name: 'Click here to verify your email address' }).click();
  await expect(page.getByText('nila@example.com', { exact: true })).toBeVisible();
  await look('the link is sent');
  await page.getByRole('button', { name: 'Back to profile' }).click();
  await expect(page.getByText('Click here to verify your email address')).toBeVisible();

  // The field is at the lower edge of the page, above the footer or the keyboard. Its suggestions must be visible.
  const skills = page.getByRole('textbox', { name: 'Skills' });
  await skills.evaluate((field) => {
    field.scrollIntoView({ block: 'end' });
  });
  await skills.fill('desi');
  const suggestion = page.getByRole('button', { name: 'UI/UX Design' });
  await expect(suggestion).toBeInViewport({ ratio: 1 });
  await suggestion.click();

  await sandbox.next({ path: '/signup/updateprofile', status: 500 });
  await name.fill('Nila Sen Gupta');
  await page.getByRole('button', { name: 'Update' }).last().click();
  await expect(page.getByText('Update Failed. Please try again')).toBeVisible();
  await expect(name).toHaveValue('Nila Sen Gupta');
  await look('a failure keeps what was typed');
  // The server sends the member's record late. The new name is shown without waiting for it.
  await sandbox.next({ method: 'GET', path: '/auth/app/v2', delay: 4000 });
  await page.getByRole('button', { name: 'Update' }).last().click();
  await expect(page.getByRole('heading', { name: 'Nila Sen Gupta' })).toBeVisible();
  await expect(page.getByText('Please update the email address in profile')).toBeVisible();
  await expect(page.locator('app-avatar img')).toHaveAttribute('src', /upload/);
  await look('the account afterwards');
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('status', { name: /email address waits/ })).toBeVisible();
});

test('A member opens the email form from a push message, continues to the profile, and then Back leads to Home', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  await openByPush(page, '/account/user-profile/update-email');
  await page.getByRole('textbox', { name: 'Enter new email address' }).fill('nila@example.com');
  await page.getByRole('button', { name: 'Update' }).last().click();
  await page.getByRole('button', { name: 'Back to profile' }).click();
  await expect(page.getByText('Click here to verify your email address')).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expectHome(page);
});

test('A member finds their unsaved profile changes again after a push message or an expired session', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ name: 'Nila Sen' });
  await startAsMember(page, member);
  const openProfile = async () => {
    await openAccount(page);
    await page.getByRole('button', { name: 'View profile' }).click();
    await expect(page.getByRole('textbox', { name: 'Name', exact: true })).toHaveValue('Nila Sen');
  };
  const about = page.getByRole('textbox', { name: 'About' });
  const skills = page.getByRole('textbox', { name: 'Skills' });
  const update = page.getByRole('button', { name: 'Update' }).last();
  await openProfile();
  await about.fill('I draw maps.');
  await openByPush(page, '/tabs/bookings');
  await expect(page.getByRole('heading', { name: 'No Bookings' })).toBeVisible();
  await pressPhoneBack(page);
  await openProfile();
  await expect(about).toHaveValue('I draw maps.');
  await skills.fill('desi');
  await page.getByRole('button', { name: 'UI/UX Design' }).click();
  await sandbox.next({ path: '/signup/updateprofile', status: 401 });
  await update.click();
  await signIn(page, member);
  await expectHome(page);
  await openProfile();
  await expect(about).toHaveValue('I draw maps.');
  await expect(page.locator('app-chips-input').first()).toContainText('UI/UX Design');
  await skills.fill('Juggling');
  await update.click();
  await expect(page.getByText('Profile Updated Successfully')).toBeVisible();

  await page.getByRole('button', { name: 'View profile' }).click();
  await expect(about).toHaveValue('I draw maps.');
  await expect(page.getByRole('button', { name: 'Remove Juggling' })).toBeVisible();
  const twitter = page.getByRole('button', { name: 'Twitter', exact: true });
  await twitter.click();
  await page.getByRole('textbox', { name: 'Twitter' }).fill('@nila');
  await page.getByRole('button', { name: 'Done' }).click();
  await twitter.click();
  await expect(page.getByRole('textbox', { name: 'Twitter' })).toHaveValue('nila');
  await page.getByRole('button', { name: 'Back' }).last().click();
  await about.fill('I draw cats.');
  await update.hover();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'View profile' }).click();
  await expect(about).toHaveValue('I draw maps.');
});

test('Back skips the email verification page if the verification link could not be sent', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  await openByPush(page, '/account/user-profile/edit-profile');
  await expect(page.getByRole('heading', { name: 'Edit Profile' })).toBeVisible();
  await sandbox.next({ path: '/users/app/v2/email/resend', delay: 3000, status: 500 });
  await openByPush(page, '/account/user-profile/verify-email');
  await expect(page.locator('app-verify-email')).toBeVisible();
  await openByPush(page, '/community/feed');
  await expect(page.locator('app-community-feed-card').first()).toBeVisible();
  await expect(page.getByText('Oops! Something went wrong. Please try again later.')).toBeVisible();
  await pressPhoneBack(page);
  await expect(page.locator('app-verify-email')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Edit Profile' })).toBeVisible();
});

test('The profile and booking of a member disappear when another member signs in on the same phone', async ({
  page,
  sandbox,
}) => {
  const bookings = [{ at: 'green-ink-airport-road-hebbal', inDays: 1 }];
  await startAsMember(page, await sandbox.seed({ name: 'Nila Sen', bookings }));
  await expect(page.getByText('Visit OTP')).toBeVisible();
  await openByPush(page, '/account/user-profile/edit-profile');
  await page.getByRole('textbox', { name: 'About' }).fill('I draw maps.');
  await sandbox.next({ path: '/signup/updateprofile', status: 403 });
  await page.getByRole('button', { name: 'Update', exact: true }).last().click();
  await signIn(page, await sandbox.seed({ name: 'Tara Pinto' }));
  await expect(page.getByText('Visit OTP')).toHaveCount(0);
  await expectHome(page);
  await openByPush(page, '/account/user-profile/edit-profile');
  await expect(page.getByRole('textbox', { name: 'Name', exact: true })).toHaveValue('Tara Pinto');
  await expect(page.getByRole('textbox', { name: 'About' })).toHaveValue('');
});

test('Home and Bookings change when a member switches between their corporate and individual account', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed({
    credits: 350,
    activeAccounts: ['INDIVIDUAL', 'CORPORATE'],
    defaultAccount: 'CORPORATE',
    bookings: [{ at: 'green-ink-airport-road-hebbal', inDays: 1 }],
  });
  await startAsMember(page, member);
  await expect(page.getByText('Your desks are on the company.')).toBeVisible();
  await page.getByRole('button', { name: 'Bookings' }).click();
  await expect(bookedCards(page)).toContainText('Green Ink');
  await expect(page.getByText('Corporate')).toBeVisible();
  // Close the guide to the visit code.
  await page.getByRole('button', { name: 'OK', exact: true }).click();

  await page.getByRole('button', { name: 'Home' }).click();
  await openAccount(page);
  await expect(page.getByRole('button', { name: 'My Plan' })).toBeVisible();
  await look('the menu of a team account');
  await page.getByRole('button', { name: 'Switch to Tavlo Pass' }).click();
  await expect(page.getByText('Desks and rooms for you')).toBeVisible();
  await sandbox.next({
    method: 'POST',
    path: '/users/app/v2/default-account',
    dropConnection: true,
  });
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Something went wrong, Please try again.')).toBeVisible();
  await look('still the team account');
  // Now the server switches the account, and only its answer is lost.
  await sandbox.next({
    method: 'POST',
    path: '/users/app/v2/default-account',
    afterWork: true,
    dropConnection: true,
  });
  await page.getByRole('button', { name: 'Continue' }).dblclick();
  await expectHome(page);
  await expect(page.getByText('Your desks are on the company.')).toHaveCount(0);

  await page.getByRole('button', { name: 'Bookings' }).click();
  await expect(page.getByRole('heading', { name: 'No Bookings' })).toBeVisible();
  await expect(page.getByText('Individual')).toBeVisible();
  await page.getByRole('button', { name: 'Home' }).click();
  await page.getByRole('button', { name: 'Book Desk' }).first().click();
  await expect(page.getByRole('button', { name: /Balance/ })).toContainText('350');
  await look('the wallet of the individual account');

  await page.getByRole('button', { name: 'Back' }).last().click();
  await openAccount(page);
  await page.getByRole('button', { name: 'Switch to Team Tavlo Pass' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Your desks are on the company.')).toBeVisible();
});

test('Tax details and guest details stay in the form when saving fails', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsMember(page, member);
  await openAccount(page);
  await page.getByRole('button', { name: 'View profile' }).click();
  await page.getByRole('button', { name: 'Add GST Details' }).click();
  await page.getByRole('textbox', { name: 'Enter Company Legal Name' }).fill('Nila Works');
  await page.getByRole('textbox', { name: 'Enter GST number' }).fill('29ABCDE1234F1Z5');
  const address = page.getByRole('textbox', { name: 'Enter GST address' });
  await address.fill('14, 3rd Cross\nKoramangala');
  // The server saves the GST details, but its answer is lost. The app then finds them in the list.
  await sandbox.next({ path: '/users/app/v2/gst', afterWork: true, dropConnection: true });
  const send = page.getByRole('button', { name: 'Add GST Details' }).last();
  await send.click();
  await expect(page.getByText('New GST Details added successfully')).toBeVisible();

  await page.getByRole('button', { name: 'View GST Details' }).click();
  await expect(page.getByText('Nila Works')).toBeVisible();
  await page.getByRole('button', { name: 'Add New GST Details' }).click();
  const number = page.getByRole('textbox', { name: 'Enter GST number' });
  await number.fill('29ABCDE1234F1Z5');
  await address.last().fill('Baner, Pune');
  await send.click();
  await expect(page.getByText('Gst number is already present!')).toBeVisible();
  await look('added already');
  await expect(address.last()).toHaveValue('Baner, Pune');
  await number.fill('27ABCDE1234F1Z5');
  await send.dblclick();
  await page.getByRole('button', { name: 'Mark Default' }).click();
  await expect(
    page.getByText('Default GST Details changed to GST No. 27ABCDE1234F1Z5'),
  ).toBeVisible();
  await look('two entries');
  await withLargestType(page, async () => {
    const edit = await page.getByRole('button', { name: 'Edit' }).last().boundingBox();
    expect(edit!.x + edit!.width, 'the right edge of "Edit"').toBeLessThan(390);
  });
  // A double tap asks only once whether to delete the entry.
  await page.getByRole('button', { name: 'Delete' }).last().dblclick();
  await page.getByRole('button', { name: 'Yes, Delete' }).click();
  await expect(page.getByText('No other GST details are found.', { exact: false })).toBeVisible();
  await expect(page.getByText('27ABCDE1234F1Z5').first()).toBeVisible();

  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'My Guests' }).click();
  await page.getByRole('button', { name: 'Add Guest' }).click();
  await page.getByRole('textbox', { name: 'Enter Guest Name' }).fill('Tara Pinto');
  await page.getByRole('textbox', { name: 'Enter Guest Email' }).fill('tara@example.com');
  const phone = page.getByRole('textbox', { name: 'Enter Guest Mobile No.' });
  await phone.fill('9845030002');
  await sandbox.next({ method: 'POST', path: '/guests/app/v2', dropConnection: true });
  await page.getByRole('button', { name: 'Save Guest' }).click();
  await expect(page.getByText(/Check your internet connection/)).toBeVisible();
  await expect(phone).toHaveValue('9845030002');
  // Before the second try, the app looks for the guest in the list. After the guest is saved, the app loads the list
  // again, but this fails.
  await sandbox.next({ method: 'GET', path: '/guests/app/v2', delay: 1 });
  await sandbox.next({ method: 'GET', path: '/guests/app/v2', status: 502 });
  await page.getByRole('button', { name: 'Save Guest' }).click();
  await expect(page.getByText('New Guest added successfully!')).toBeVisible();
  await expect(page.getByRole('checkbox', { name: /Tara Pinto/ })).toBeVisible();
  await look('the guest is saved');
});

test('On a phone, a member can open the app store and their contacts from the account pages', async ({
  phone,
  look,
  sandbox,
}) => {
  const { page } = phone;
  phone.answer('AppUpdate.getAppUpdateInfo', () => ({
    updateAvailability: 2,
    availableVersionCode: '28100',
  }));
  phone.answer('Contacts.checkPermissions', () => ({ contacts: 'granted' }));
  phone.answer('Contacts.pickContact', () => ({
    contact: { contactId: '1', phones: [{ type: 'mobile', number: '+91-98450-30002' }] },
  }));
  await startAsMember(page, await sandbox.seed());
  await openAccount(page);
  await expect(page.getByText('App Update Available')).toBeVisible();
  await look('an update');
  await page.getByRole('button', { name: 'Update', exact: true }).click();
  await expect.poll(() => phone.count('AppLauncher.openUrl')).toBe(1);

  await page.getByRole('button', { name: 'My Guests' }).click();
  await page.getByRole('button', { name: 'Add Guest' }).click();
  await page.getByRole('textbox', { name: 'Enter Guest Name' }).fill('Tara Pinto');
  await page.getByRole('textbox', { name: 'Enter Guest Email' }).fill('tara@example.com');
  await phone.doubleTap(page.getByRole('button', { name: /contacts/i }), 100);
  await expect(page.getByRole('textbox', { name: 'Enter Guest Mobile No.' })).toHaveValue(
    '9845030002',
  );
  expect(phone.count('Contacts.pickContact')).toBe(1);
  await look('from the contacts');
  await sandbox.next({ method: 'POST', path: '/guests/app/v2', delay: 1500 });
  await phone.doubleTap(page.getByRole('button', { name: 'Save Guest' }), 100);
  // Back does nothing while the guest is being saved.
  await phone.back();
  await expect(page.getByText('New Guest added successfully!')).toBeVisible();
  await expect(page.getByRole('checkbox', { name: /Tara Pinto/ })).toHaveCount(1);
});

test('On a bad connection, a guest is added only once even if the member saves twice', async ({
  page,
  sandbox,
}) => {
  const path = '/guests/app/v2';
  const tara = page.getByRole('checkbox', { name: /Tara Pinto/ });
  const name = page.getByRole('textbox', { name: 'Enter Guest Name' });
  const followMessageAndReturn = async () => {
    await openByPush(page, '/account/preferences');
    await expect(page.getByText('Message Notification')).toBeVisible();
    await pressPhoneBack(page);
    await expect(tara).toHaveCount(1);
    await page.getByRole('button', { name: 'Add Guest' }).click();
  };
  await startAsMember(page, await sandbox.seed());
  await openByPush(page, '/account/guest/list');
  await page.getByRole('button', { name: 'Add Guest' }).click();
  await name.fill('Tara Pinto');
  await page.getByRole('textbox', { name: 'Enter Guest Email' }).fill('tara@example.com');
  await page.getByRole('textbox', { name: 'Enter Guest Mobile No.' }).fill('9845030002');
  await sandbox.next({ method: 'POST', path, afterWork: true, dropConnection: true });
  await sandbox.next({ method: 'GET', path, dropConnection: true });
  await page.getByRole('button', { name: 'Save Guest' }).click();
  await expect(page.getByText(/Check your internet connection/)).toBeVisible();

  await followMessageAndReturn();
  await expect(name).toHaveValue('Tara Pinto');
  // The app looks for the guest in the list, which takes long. All later requests for the list fail.
  await sandbox.next({ method: 'GET', path, delay: 1500 });
  await sandbox.next({ method: 'GET', path, status: 500, times: 9 });
  await page.getByRole('button', { name: 'Save Guest' }).click();
  await followMessageAndReturn();
  await expect(name).toHaveValue('');
});

for (const [path, shown] of [
  ['', 'My Wallet'],
  ['/user-profile/edit-profile', 'asha.rao@example.com'],
  ['/gst/list', '29ABCDE1234F1Z5'],
  ['/preferences', 'Message Notification'],
] as const) {
  test(`A guest taps a push message, signs in and sees the page /account${path}`, async ({
    page,
  }) => {
    await startAsGuest(page);
    await openByPush(page, `/account${path}`);
    await signIn(page, { phone: '9845010001', otp: '0001' });
    await expect(page.getByText(shown)).toBeVisible();
  });
}

test('A guest taps "Explore" on the page about individual accounts, signs in and sees Home', async ({
  page,
}) => {
  await startAsGuest(page);
  await openByPush(page, '/account/switch/INDIVIDUAL');
  await page.getByRole('button', { name: 'Explore', exact: true }).click();
  await signIn(page, { phone: '9845010001', otp: '0001' });
  await expect(page).toHaveURL('/tabs/feed');
  await expectHome(page);
});

async function openAccount(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Account' }).click();
  await expect(page.getByRole('button', { name: 'View profile' })).toBeVisible();
}
