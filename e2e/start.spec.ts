import project from '../package.json' with { type: 'json' };
import { chooseRupees, payInSheet } from './booking-steps';
import { expect, type Page, type Route, test } from './journey';
import {
  chooseCity,
  countCalls,
  expectHome,
  expectNoModalOrToast,
  returnHomeFromAccount,
  signIn,
  startAsGuest,
  startAsMember,
} from './steps';

test('A guest chooses a city at the first start, and the next start opens Home', async ({
  page,
  look,
  sandbox,
}) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Select City' })).toBeVisible();
  await look('choice of city');
  await chooseCity(page, 'Bengaluru');
  await look('Home');

  const tabs = page.getByRole('navigation', { name: 'Main' });
  for (const name of ['Desks', 'Meeting Rooms', 'Bookings', 'Home']) {
    const tab = tabs.getByRole('button', { name });
    await tab.click();
    await expect(tab).toHaveAttribute('aria-current', 'page');
    await look(name);
  }

  await page.reload();
  await expectHome(page);
  await expect(page).toHaveURL('/tabs/feed');

  const calls = (await sandbox.requests()).filter(({ path }) => /\/app\/v\d/.test(path));
  expect(calls.length).toBeGreaterThan(4);
  for (const { path, headers } of calls) {
    expect(headers['accept'], path).toBe(`application/vnd.ovra.v${project.version}+json`);
    if (!/anonymous|^\/startup/.test(path)) {
      expect(headers['authorization'], path).toMatch(/^Bearer \S+/);
    }
  }
});

test('"Auto-detect Location" selects the city of the guest, or shows an error if that fails', async ({
  page,
  context,
  look,
}) => {
  const detect = page.getByRole('button', { name: 'Auto-detect Location' });
  await page.goto('/');
  await detect.click();
  await expect(page.getByRole('alert')).toHaveText('location permission was denied');
  await look('denied');

  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 19.08, longitude: 72.88 });
  await page.reload();
  await detect.click();
  await expect(page.getByText('Sorry, we are not operational in your city')).toBeVisible();
  await look('not served');
  await page.getByRole('button', { name: 'Close' }).click();

  await context.setGeolocation({ latitude: 12.935, longitude: 77.62 });
  await page.reload();
  await detect.click();
  await expectHome(page, 'Bengaluru');
  await expect(page.getByText('mtrs away').first()).toBeVisible();
  await look('Home nearby');
});

test('The app shows an error while the server is down, and starts after a tap on Retry', async ({
  page,
  look,
  sandbox,
}) => {
  const problem = page.getByRole('heading', { name: 'Connection Error' });
  const retry = page.getByRole('button', { name: 'Retry' });

  await sandbox.stop();
  await page.goto('/');
  await expect(problem).toBeVisible();
  await look('no server');
  const secondTry = page.waitForEvent('requestfailed');
  await retry.click();
  await secondTry;
  await expect(problem).toBeVisible();

  await sandbox.start();
  await retry.click();
  await chooseCity(page, 'Pune');

  await sandbox.stop();
  await page.reload();
  await expect(problem).toBeVisible();
  await sandbox.start();
  await retry.click();
  await expectHome(page, 'Pune');
  await expect(problem).toBeHidden();

  // Let the request fail twice: `head-start.ts` sends it first, and then the app sends it itself.
  await sandbox.next({ path: '/auth/app/v2', status: 500, times: 2 });
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Unexpected Error Occurred' })).toBeVisible();
  await retry.click();
  await expectHome(page, 'Pune');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('A member stays signed in after a firewall has refused all calls of the app', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ credits: 0 }));
  await chooseRupees(page);
  const completion = '**/order/app/transaction/complete';
  await page.route(completion, (route) => route.abort());
  await payInSheet(page);
  await expect(page.getByRole('button', { name: 'Go to home' })).toBeVisible();

  const isServer = ({ port }: URL) => port === '4310';
  const refuse = (route: Route) => route.fulfill({ status: 403, body: '<h1>Not from here</h1>' });
  const problem = page.getByRole('heading', { name: 'Unexpected Error Occurred' });
  await page.route(isServer, refuse);
  await page.reload();
  await expect(problem).toBeVisible();
  await page.unroute(isServer, refuse);
  // The app gets no answer when it asks for a guest session, and is closed while it waits.
  const guests = '**/auth/app/v2/anonymous';
  await page.route(guests, () => undefined);
  await sandbox.next({ path: '/auth/app/v2', status: 403 });
  const question = page.waitForRequest(guests);
  await page.getByRole('button', { name: 'Retry' }).click();
  // The request carries no token, because the server would refuse the token of a barred member here, too.
  expect((await question).headers()).not.toHaveProperty('authorization');
  await page.unroute(completion);

  await page.reload();
  await expect(page.getByText('Booking Confirmed!')).toBeVisible();
});

test("If the server refuses a member's session at the start, the member continues as a guest", async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsMember(page, member);
  // Let the request fail twice: `head-start.ts` sends it first, and then the app sends it itself.
  await sandbox.next({ path: '/auth/app/v2', status: 403, times: 2 });
  await page.reload();
  await expectHome(page);
  await look('guest');
  await expectNoModalOrToast(page);
  await page.getByRole('button', { name: 'Account' }).click();
  await signIn(page, member);
  await returnHomeFromAccount(page);
});

test("Home cannot be used until the server has checked the member's session", async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  await sandbox.next({ path: '/auth/app/v2', delay: 5000 });
  await page.reload({ waitUntil: 'commit' });
  const calls = countCalls(
    page,
    /^\/(?!auth\/|workspace\/.*feed$|startup\/.*version$).+\/app\/v\d/,
  );
  const account = page.getByRole('button', { name: 'Account' });
  await account.focus();
  await expect(account).not.toBeFocused();
  // Wait long enough for all parts of Home, because some send their requests later than others.
  await page.waitForTimeout(2500);
  await expect(page.getByRole('status')).toHaveText('Loading...');
  expect(calls()).toBe(0);
  await expectHome(page);
  await expect(page.getByRole('heading', { name: 'Explore Workspaces in' })).toBeFocused();
});

test('A member whose session has expired signs in again and returns to Home', async ({
  page,
  look,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsMember(page, member);
  await sandbox.next({ path: '/users/app/v2/bookings/list', status: 401 });
  await page.getByRole('button', { name: 'Bookings' }).click();
  await expect(page).toHaveURL(/\/auth\/login/);
  await expect(page.getByRole('button', { name: 'Skip' })).toBeHidden();
  await look('signed out');
  expect(await page.locator('ion-toast').count()).toBe(0);

  await signIn(page, member);
  await expectHome(page);
  await expect(page).toHaveURL('/tabs/feed');
});

test('A tapped link or message opens its page only once', async ({ page, look, sandbox }) => {
  const opened: string[] = [];
  page.on('framenavigated', (frame) => opened.push(new URL(frame.url()).pathname));
  const workspace = '/tavlo/workspaces/details/green-ink-airport-road-hebbal';
  const link = 'https://ovra.example/tavlo/coworking-space/green-ink-airport-road-hebbal';
  const custom = [{ key: 'navigationData', value: JSON.stringify({ url: workspace }) }];
  // Android phones read `custom`, and iPhones `customData`.
  const push = { custom, customData: custom };
  const message = { actions: [{ actionEId: 'a1', actionLink: `${workspace}?from=message` }] };

  const ways: [string, unknown][] = [
    ['appUrlOpen', { url: link }],
    ['pushTapped', push],
    ['inAppTapped', { message, actionId: 'a1' }],
  ];
  await startAsGuest(page);
  for (const [event, detail] of ways) {
    opened.length = 0;
    await happen(page, event, detail);
    await expect(page.getByRole('heading', { name: 'Green Ink - Airport Road' })).toBeVisible();
    await look(event);
    await page.goBack();
    await expect(page.locator('app-workspace-details')).toHaveCount(0);
    await expectHome(page);
    expect(opened.filter((path) => path === workspace)).toHaveLength(1);
  }

  for (const [event, detail] of ways) {
    opened.length = 0;
    await sandbox.next({ path: '/auth/app/v2', delay: 2000 });
    await page.reload({ waitUntil: 'commit' });
    await expect(page.getByText('Loading...')).toBeVisible();
    await happen(page, event, detail);
    await expect(page.getByRole('heading', { name: 'Green Ink - Airport Road' })).toBeVisible();
    await page.goBack();
    await expectHome(page);
    expect(opened.filter((path) => path === workspace)).toHaveLength(1);
  }

  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  await page.getByRole('button', { name: 'View all amenities' }).click();
  await expect(page.getByRole('heading', { name: 'Amenities Details' })).toBeVisible();
  await happen(page, 'appUrlOpen', { url: link });
  await expect(page.getByRole('heading', { name: 'Amenities Details' })).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Green Ink - Airport Road' })).toBeVisible();

  await happen(page, 'appUrlOpen', { url: 'https://ovra.example/hyderabad/tavlo' });
  await expectHome(page, 'Hyderabad');
});

async function happen(page: Page, event: string, detail: unknown): Promise<void> {
  await page.evaluate(
    ([name, content]) => dispatchEvent(new CustomEvent(name, { detail: content })),
    [event, detail] as const,
  );
}
