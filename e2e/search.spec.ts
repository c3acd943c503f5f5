import { expect, type Page, test } from './journey';
import { countCalls, expectHome, holdCalls, startAsGuest, startAsMember, tapTwice } from './steps';

const results = (page: Page) => page.getByText(/^Showing \d+ result\(s\) for desks in/);

test.describe('in Bengaluru', () => {
  test.use({
    permissions: ['geolocation'],
    geolocation: { latitude: 12.9352, longitude: 77.6245 },
  });

  test('A guest finds desks in a locality and near the phone', async ({ page, look }) => {
    await startAsGuest(page);
    await openPlaces(page);
    await expect(page.getByRole('button', { name: 'All Locations' })).toBeVisible();
    await look('popular places');
    await page.getByRole('searchbox').fill('nowhere');
    await expect(page.getByText(/No results found for “nowhere”/)).toBeVisible();
    await page.getByRole('searchbox').fill('indira');
    await expect(page.getByRole('status').getByText('1 result(s)')).toBeAttached();
    await page.getByRole('button', { name: 'Indiranagar Location' }).click();
    await expect(results(page)).toContainText('Bengaluru, Indiranagar');
    await look('desks in Indiranagar');

    await page.getByRole('button', { name: 'Home' }).click();
    await openPlaces(page);
    await page.getByRole('button', { name: 'City: Bengaluru' }).click();
    await page.getByRole('button', { name: 'Hyderabad' }).click();
    await page.getByRole('button', { name: 'Select City' }).click();
    await expectHome(page, 'Hyderabad');
    await openPlaces(page);
    await expect(page.getByRole('button', { name: 'Gachibowli', exact: true })).toBeVisible();
    await look('another city with the last search');
    await page.getByRole('button', { name: 'Indiranagar Bengaluru' }).click();
    await expect(results(page)).toContainText('Bengaluru, Indiranagar');

    const list = page.locator('app-tavlo-list');
    await list.getByRole('button', { name: /^Explore Workspaces in/ }).click();
    await page.getByRole('button', { name: 'Show workspaces near me' }).click();
    await expect(page).toHaveURL(/lat=12.9352&long=77.6245/);
    await expect(list.getByText(/mtrs away/).first()).toBeVisible();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await look('near the phone');

    await list.getByRole('button', { name: /^Location/ }).click();
    const path = '/locations/app/v2/city/coordinates/locality';
    const sendCall = await holdCalls(page, path);
    const nearbyPlace = page.waitForResponse((answer) => answer.url().includes(path));
    await page.getByRole('button', { name: 'Show workspaces near me' }).click();
    await page.getByRole('button', { name: 'Koramangala', exact: true }).click();
    await sendCall();
    await nearbyPlace;
    await page.getByRole('button', { name: 'Select Location (1)' }).click();
    await expect(list.getByRole('button', { name: /^Location.*Koramangala/ })).toBeVisible();
  });
});

test.describe('in a city without workspaces', () => {
  test.use({ permissions: ['geolocation'], geolocation: { latitude: 19.07, longitude: 72.87 } });

  test('A guest finds no workspaces nearby, taps "All Locations" and sees the desks in the selected city', async ({
    page,
    look,
  }) => {
    await startAsGuest(page);
    await openPlaces(page);
    await page.getByRole('button', { name: 'Show workspaces near me' }).click();
    await expect(page.getByText('Sorry, we are not operational in your city')).toBeVisible();
    await look('not served');
    await page.getByRole('button', { name: 'Close' }).click();
    await page.getByRole('button', { name: 'All Locations' }).click();
    await expect(results(page)).toBeVisible();
  });

  test('A second quick tap on "Continue" does not send an unfinished office form', async ({
    page,
    sandbox,
  }) => {
    await startAsMember(page, await sandbox.seed());
    const elsewhere = countCalls(page, /\/city-bengaluru\/popular-localities$|\/v2\/bengaluru$/);
    await openPlaces(page);
    await page.getByRole('button', { name: 'Show workspaces near me' }).click();
    const askedBefore = elsewhere();
    await page.getByRole('button', { name: 'Share requirement with Ovra Experts' }).click();
    await page.getByRole('checkbox', { name: /Fixed desks/ }).click();
    await tapTwice(page, page.getByRole('button', { name: 'Continue' }));
    await page.getByLabel('Company Name').fill('Fernwood');
    expect(elsewhere()).toBe(askedBefore);
    await page.getByRole('button', { name: 'Done' }).click();
    await expect(page.getByText('Thanks for your inputs!')).toBeVisible();
    const sent = (await sandbox.requests()).filter(({ path }) => /\/lead\/app\/v2\/?$/.test(path));
    expect(sent.map(({ body }) => body)).toMatchObject([{ companyName: 'Fernwood' }]);
  });
});

test('A guest finds desks and meeting rooms by the name of the workspace', async ({
  page,
  look,
}) => {
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Search for workspaces' }).click();
  await page.getByRole('searchbox').fill('banyan');
  await page.getByRole('button', { name: /Old Mill/ }).click();
  await expect(page.getByRole('heading', { name: 'Working hours' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Search for workspaces' }).click();
  await expect(page.getByText('Recently searched workspaces')).toBeVisible();
  await look('recent workspaces');
  await page.getByRole('button', { name: 'Back' }).last().click();

  await page.getByRole('button', { name: 'Meeting Rooms' }).click();
  await page.getByRole('button', { name: 'Search for meeting rooms' }).click();
  await expect(page.getByText('Recently searched')).toBeHidden();
  await page.getByRole('searchbox').fill('banyan');
  await page.getByRole('button', { name: /Old Mill/ }).click();
  await page.getByRole('radio', { name: '10 Seater' }).click();
  await look('its rooms');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page).toHaveURL(/\/meeting-room\/banyan-hall.*capacity=10/);
});

test('A workspace that a member likes in a collection appears in the shortlist', async ({
  page,
  look,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  await page.getByRole('button', { name: /Work cafés/ }).click();
  const collection = page.locator('app-collection-list');
  await expect(collection.getByRole('heading', { name: 'Work cafés' })).toBeVisible();
  await look('a collection');
  await collection.getByRole('button', { name: 'Shortlist' }).first().click();
  await expect(collection.getByRole('button', { name: 'Shortlist', pressed: true })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();

  await page.getByRole('button', { name: 'Account' }).click();
  await page.getByText('My Shortlisted Workspaces').click();
  const shortlist = page.locator('app-shortlisted-workspaces');
  await expect(shortlist.getByRole('link')).toHaveCount(1);
  await look('the shortlist');
  await shortlist.getByRole('checkbox', { name: 'Desks' }).click();
  await expect(page.getByText('You have not shortlisted any meeting rooms.')).toBeVisible();
  await shortlist.getByRole('checkbox', { name: 'Desks' }).click();
  await shortlist.getByRole('button', { name: 'Shortlist' }).click();
  await expect(page.getByText('You have not shortlisted any workspaces.')).toBeVisible();
  await look('nothing liked');
  await page.getByRole('button', { name: 'Go Back to Home' }).click();
  await expect(page).toHaveURL(/\/tabs\/feed/);
});

async function openPlaces(page: Page): Promise<void> {
  const home = page.locator('app-home-feed');
  await home.getByRole('button', { name: /^Explore Workspaces in/ }).click();
  await expect(page.getByRole('heading', { name: 'Search locations' })).toBeVisible();
}
