import { chooseRupees, payWithCredits, pickDesk } from './booking-steps';
import { expect, type Page, test } from './journey';
import {
  askForCode,
  enterCode,
  expectHome,
  returnHomeFromAccount,
  signIn,
  startAsGuest,
  startAsMember,
} from './steps';

const WORKSPACE = '/tavlo/workspaces/details/green-ink-airport-road-hebbal';
const workspacePage = (page: Page) =>
  page.getByRole('heading', { name: 'Green Ink - Airport Road' });

test('Back leads page by page to Home, and on Home it moves the app to the background', async ({
  phone,
  look,
  sandbox,
}) => {
  const { page } = phone;
  const exits = () => phone.count('App.minimizeApp');
  const dates = page.getByRole('button', { name: 'Select Date' });
  await startAsMember(page, await sandbox.seed());
  await page.getByRole('button', { name: 'Book Desk' }).first().click();
  await dates.click();
  await expect(page.getByRole('button', { name: 'Confirm' })).toBeVisible();
  await phone.doubleTap(page.getByRole('button', { name: 'Back' }).last());
  await expect(dates).toBeVisible();
  await look('one page back');

  await dates.click();
  await expect(page.getByRole('button', { name: 'Confirm' })).toBeVisible();
  await Promise.all([phone.back(), phone.back()]);
  await expectHome(page);
  await page.getByRole('button', { name: 'Bookings' }).click();
  await expect(page).toHaveURL('/tabs/bookings');
  await phone.back();
  await expectHome(page);
  expect(exits()).toBe(0);
  await phone.back();
  await expect.poll(exits).toBe(1);
});

test('Back closes the message "New version available" and not the app', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await startAsGuest(page);
  await sandbox.next({ path: '/startup/app/v2/app-version', data: { update: true } });
  await page.reload();
  await expect(page.getByText('New version available')).toBeVisible();
  await phone.back();
  await expectHome(page);
  expect(phone.count('App.minimizeApp')).toBe(0);
});

test('"Update App" opens the app store, and the message about a forced update stays open', async ({
  phone,
  look,
  sandbox,
}) => {
  const { page } = phone;
  const opened: string[] = [];
  phone.answer('AppLauncher.openUrl', ({ url }) => void opened.push(url!));
  await startAsGuest(page);
  await sandbox.next({ path: '/startup/app/v2/app-version', data: { force: true } });
  await page.reload();
  await page.getByRole('button', { name: 'Update App' }).click();
  await expect.poll(() => opened).toEqual(['market://details?id=com.ovra.app']);
  await look('after the tap');
  await expect(page.getByText('Update the Ovra app')).toBeVisible();
});

test('After a session has expired, Back on the sign-in page leaves the app', async ({
  phone,
  look,
  sandbox,
}) => {
  const { page } = phone;
  const member = await sandbox.seed();
  await startAsMember(page, member);
  // Refuse only calls of the page that the next tap opens. A refused call of Home would end the session too early.
  await sandbox.next({ path: '/workspace/app/v2/*-*', status: 401, times: 5 });
  await page.getByRole('button', { name: 'Book Desk' }).first().click();
  await expect(page).toHaveURL('/auth/login');
  await look('signed out');
  await expect(page.locator('app-login-form')).toHaveCount(1);
  await phone.back();
  await expect.poll(() => phone.count('App.minimizeApp')).toBe(1);
  await sandbox.reset();
  await signIn(page, await sandbox.seed(member));
  await expectHome(page);
});

test('A guest whose session has expired can still open a workspace', async ({ phone, sandbox }) => {
  const { page } = phone;
  await startAsGuest(page);
  await sandbox.next({ path: '/workspace/app/v2/*', status: 401 });
  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  await expect(page.getByRole('heading', { name: 'Overview' })).toBeVisible();
  await phone.back();
  await expectHome(page);
});

test("A member stays signed in if the app cannot read the phone's storage for a while", async ({
  phone,
  look,
  sandbox,
}) => {
  const { page } = phone;
  await startAsMember(page, await sandbox.seed({ name: 'Asha Rao' }));
  let isLocked = true;
  phone.answer('Preferences.get', ({ key }) => {
    if (isLocked) throw new Error('locked');
    return { value: phone.preferences.get(key!) ?? null };
  });
  await page.reload();
  await expect(page.getByText('App could not be initialised properly')).toBeVisible();
  await look('locked');
  isLocked = false;
  await page.getByRole('button', { name: 'Retry' }).click();
  await expectHome(page);
  await page.getByRole('button', { name: 'Bookings' }).click();
  await expect(page.getByRole('heading', { name: 'No Bookings' })).toBeVisible();
  await phone.back();
  await expectHome(page);
});

test('Home shows the distance to workspaces, even if the phone needs a moment to find its location', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await startAsMember(page, await sandbox.seed());
  phone.answer('Geolocation.checkPermissions', () => ({ coarseLocation: 'granted' }));
  phone.answer('Geolocation.getCurrentPosition', async () => {
    await page.waitForTimeout(300);
    return { coords: { latitude: 12.935, longitude: 77.62 } };
  });
  await page.reload();
  await expect(page.getByText('mtrs away').first()).toBeVisible();
});

test('A tapped link or push message opens its page, even if the app is still starting', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const ways = [
    () =>
      phone.openLink('https://ovra.example/tavlo/coworking-space/green-ink-airport-road-hebbal'),
    () => phone.tapPush({ url: WORKSPACE }),
  ];
  await startAsGuest(page);
  for (const tap of ways) {
    await tap();
    await expect(workspacePage(page)).toBeVisible();
    await phone.back();
    await expectHome(page);

    await sandbox.next({ path: '/auth/app/v2', delay: 1500 });
    await page.reload({ waitUntil: 'commit' });
    await expect(page.getByText('Loading...')).toBeVisible();
    await tap();
    await expect(workspacePage(page)).toBeVisible();
    await phone.back();
    await expectHome(page);
  }
  expect(phone.count('App.minimizeApp')).toBe(0);
});

test('Back leads to an earlier step of the sign-up, and the typed text stays', async ({
  phone,
  look,
  sandbox,
}) => {
  const { page } = phone;
  const number = page.getByRole('textbox', { name: 'Enter Mobile No.' });
  const name = page.getByRole('textbox', { name: 'Enter Name' });
  await startAsGuest(page);
  await sandbox.next({ path: '/users/app/v2/favouriteworkspaces', delay: 500, times: 2 });
  await phone.doubleTap(page.getByRole('button', { name: 'Shortlist' }).first(), 250);
  await expect(number).toBeVisible();
  await page.waitForTimeout(500);
  await expect(page.locator('app-login-modal')).toHaveCount(1);
  await page.getByRole('button', { name: 'Skip' }).click();
  await expect(number).toBeHidden();

  await phone.doubleTap(page.getByRole('button', { name: 'Account' }));
  await expect(number).toBeVisible();
  await askForCode(page, '9811102469');
  await phone.back();
  await expect(number).toHaveValue('9811102469');
  await page.getByRole('button', { name: 'Continue' }).click();
  await enterCode(page, '2469');
  await name.fill('Nila Sen');
  await page.getByRole('textbox', { name: 'Enter Email ID' }).fill('nila@example.com');
  await phone.back();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(name).toHaveValue('Nila Sen');
  await look('back at the last step');

  await sandbox.next({ path: '/signup/signup', delay: 1500 });
  await page.getByRole('button', { name: 'Sign Up', exact: true }).click();
  await phone.back();
  await look('signing up');
  await returnHomeFromAccount(page);
  await page.getByRole('button', { name: 'Bookings' }).click();
  await expect(page.getByRole('heading', { name: 'No Bookings' })).toBeVisible();
});

test('The app signs in with the code from the latest SMS and ignores an older SMS', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  const member = await sandbox.seed();
  const next = page.getByRole('button', { name: 'Continue' });
  let deliver: (sms: object) => void = () => undefined;
  phone.answer('SmsReader.read', () => new Promise((resolve) => (deliver = resolve)));
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByRole('textbox', { name: 'Enter Mobile No.' }).fill(member.phone);

  await sandbox.next({ path: '/signup/otp', delay: 1000, dropConnection: true, afterWork: true });
  await next.click();
  await expect.poll(() => phone.count('SmsReader.read')).toBe(1);
  deliver({ message: 'Your code: 9999' });
  await expect(page.getByText(/^Failed to complete request/)).toBeVisible();

  await next.click();
  await expect(page.getByRole('textbox', { name: 'Digit 1 of 4' })).toBeFocused();
  // The app sends a code from an SMS after one second. Wait longer, to see that the first code is not sent.
  await page.waitForTimeout(1200);
  deliver({ message: `Your code: ${member.otp}` });
  await returnHomeFromAccount(page);
  const checks = (await sandbox.requests()).filter(({ path }) => path === '/signup/otp/verify');
  expect(checks).toHaveLength(1);
});

test('A guest cannot open Home until a city has been selected', async ({
  phone,
  look,
  sandbox,
}) => {
  const { page } = phone;
  const detect = page.getByRole('button', { name: 'Auto-detect Location' });
  const standAt = (latitude: number, longitude: number) => {
    phone.answer('Geolocation.getCurrentPosition', () => ({
      coords: { latitude, longitude, accuracy: 10 },
    }));
  };
  phone.answer('Geolocation.checkPermissions', () => ({ location: 'granted' }));
  standAt(19.08, 72.88);
  await page.goto('/');
  await detect.click();
  await page.getByRole('button', { name: 'Share requirement with Ovra Experts' }).click();
  await expect(page.getByRole('heading', { name: 'Other Office Solutions' })).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('checkbox', { name: /Fixed desks/ })).toBeVisible();
  await phone.back();
  await expect(page).toHaveURL('/select-city');

  standAt(12.935, 77.62);
  const path = '/product/app/v2/INDIVIDUAL/active-city-list';
  await page.reload();
  await expect(page.getByRole('button', { name: 'Pune' })).toBeVisible();
  const questions = async () =>
    (await sandbox.requests()).filter((request) => request.path === path).length;
  const before = await questions();
  await sandbox.next({ path, status: 500, times: 2 });
  await page.reload();
  await detect.click();
  await expect.poll(questions).toBe(before + 2);
  await look('not kept');
  await expect(page).toHaveURL('/select-city');
  await detect.click();
  await expectHome(page);
});

test("Back does not interrupt a payment in the phone's payment sheet", async ({
  phone,
  look,
  sandbox,
}) => {
  const { page } = phone;
  const pay = page.getByRole('button', { name: 'Proceed to pay' });
  const sheets = () => phone.count('Checkout.open');
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await chooseRupees(page, 1);

  const cancelled = JSON.stringify({ reason: 'payment_cancelled' });
  phone.answer('Checkout.open', () =>
    Promise.reject(Object.assign(new Error(cancelled), { code: cancelled })),
  );
  await pay.click();
  await expect.poll(sheets).toBe(1);
  await expect(pay).toBeEnabled();

  let finish: (result: object) => void = () => undefined;
  phone.answer('Checkout.open', () => new Promise((resolve) => (finish = resolve)));
  await pay.click();
  await expect.poll(sheets).toBe(2);
  await phone.back();
  finish({ response: { razorpay_payment_id: 'pay_1', razorpay_signature: 'signed' } });
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await look('booked');
  await phone.back();
  await expectHome(page);
});

test('The app sets up the status bar again after each "pageReturned" event', async ({ phone }) => {
  const { page } = phone;
  await startAsGuest(page);
  for (const times of [1, 2, 3]) {
    await expect.poll(() => phone.count('StatusBar.setOverlaysWebView')).toBe(times);
    await page.evaluate("Capacitor.triggerEvent('pageReturned', 'window')");
  }
});

test('After a push message has led from "Booking Confirmed!" to Home, Back leaves the app', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await startAsMember(page, await sandbox.seed({ credits: 1500 }));
  await pickDesk(page, 1);
  await payWithCredits(page, () => Promise.resolve());
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await phone.tapPush({ url: '/tabs/feed' });
  await expectHome(page);
  await phone.back();
  await expect.poll(() => phone.count('App.minimizeApp')).toBe(1);
});

test('A guest taps "Connect with Ovra experts", signs in and sees the help page if the live chat is not available', async ({
  phone,
  look,
  sandbox,
}) => {
  const { page } = phone;
  const experts = page.getByRole('button', { name: 'Connect with Ovra experts' });
  phone.answer('LiveChat.getChats', () => ({ chats: [] }));
  await startAsGuest(page);
  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  await experts.click();
  await expect.poll(() => phone.count('LiveChat.startChat')).toBe(1);

  phone.answer('LiveChat.getChats', () => Promise.reject(new Error('no connection')));
  await experts.click();
  await page.getByRole('button', { name: 'Skip' }).click();
  await expect(page).toHaveURL(/workspaces/);
  await experts.click();
  await signIn(page, await sandbox.seed());
  await expect(page.getByRole('heading', { name: 'How can we help you?' })).toBeVisible();
  await look('help');
  await phone.back();
  await expect(experts).toBeVisible();
});

test('Back returns to Home if it is pressed while another page is still opening', async ({
  phone,
  sandbox,
}) => {
  const { page } = phone;
  await startAsMember(page, await sandbox.seed());
  for (const pause of [120, 160, 200, 240, 280, 320]) {
    await page.getByRole('button', { name: 'Book Desk' }).first().click();
    await page.waitForTimeout(pause);
    await phone.back();
    await page.waitForTimeout(600);
    await expectHome(page);
  }
  expect(phone.count('App.minimizeApp')).toBe(0);
});
