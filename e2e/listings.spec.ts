import { chooseDay } from './booking-steps';
import { expect, type Locator, type Page, test } from './journey';
import {
  countCalls,
  expectHome,
  holdCalls,
  openByPush,
  pickDay,
  pressPhoneBack,
  shortDay,
  signIn,
  startAsGuest,
  startAsMember,
} from './steps';

const lists = /\/(tavlo|meeting-room\/app\/v2)\/list-(slug|map)$/;

test('A guest finds a desk with several filters and opens its booking page', async ({
  page,
  look,
}) => {
  await startAsGuest(page);
  const searches = countSearches(page);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect(page.getByText(/^Showing \d+ result\(s\) for desks in Bengaluru/)).toBeVisible();
  const list = page.locator('app-tavlo-list');
  await expect(list.getByRole('link', { name: 'Lamplight Works - Cedar Court' }))
    .toMatchAriaSnapshot(`
    - heading "Lamplight Works - Cedar Court"
    - paragraph: coworking | Koramangala, Bengaluru
    - definition: 08:00 to 22:00
    - deletion: was 700 credits/day
    - text: Free Trial
    - strong: FREE
  `);
  await expect(list.getByRole('link', { name: 'Paper Lantern' })).toMatchAriaSnapshot(`
    - strong: "280"
    - text: credits/day
  `);
  await look('all desks');

  await page.getByRole('button', { name: /^Location/ }).click();
  await page.getByRole('button', { name: 'Koramangala', exact: true }).click();
  await look('places');
  await page.getByRole('button', { name: 'Select Location (1)' }).click();
  await page.getByRole('button', { name: /^Date/ }).click();
  await pickDay(page, 1);
  await look('days');
  await page.getByRole('button', { name: 'Select Date', exact: true }).click();
  expect(searches()).toBe(1);
  await page.getByRole('button', { name: 'View Workspaces' }).click();
  await expect(page.getByText(/in Bengaluru, Koramangala for Tomorrow \(/).first()).toBeVisible();
  await look('tomorrow in Koramangala');

  await page.getByRole('button', { name: 'Amenities' }).click();
  await page.getByRole('checkbox', { name: 'Car parking' }).click();
  await page.getByRole('button', { name: 'Price' }).last().click();
  await page.getByRole('radio', { name: 'Up to 600 credits' }).click();
  await look('filters');
  await page.getByRole('button', { name: 'Apply filters' }).click();
  const card = list.getByRole('link', { name: 'Cedar Court' });
  await expect(card).toHaveCount(1);
  await expect(page.getByText(/^Showing 1 result/)).toBeVisible();
  expect(searches()).toBe(3);
  await look('the one that fits');

  await card.click();
  await expect(page.getByRole('heading', { name: 'Working hours' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.getByRole('button', { name: 'Car parking' })).toBeVisible();
  await page.getByRole('button', { name: 'Bookings' }).click();
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Car parking' })).toBeVisible();
  expect(searches()).toBe(3);
  await card.getByRole('button', { name: 'Book Desk' }).click();
  await expect(page.getByRole('button', { name: /^Select Date.*Tomorrow/ })).toBeVisible();
  await look('its booking');
});

test('Today is already chosen when a member starts to book a desk', async ({ page, sandbox }) => {
  await startAsMember(page, await sandbox.seed());
  await openByPush(page, '/tavlo/workspaces/list', {
    citySlug: 'bengaluru',
    regionSlug: 'bellandur',
  });
  const card = page.locator('app-tavlo-list').getByRole('link', { name: 'Orbit Desk Club' });
  const back = page.getByRole('button', { name: 'Back' }).last();
  const dates = page.getByRole('button', { name: /^Select Date/ });
  const isForToday = async (): Promise<void> => {
    await expect(dates).toContainText('(Today)');
    await back.click();
  };
  await card.getByRole('button', { name: 'Book Desk' }).click();
  await isForToday();
  await card.getByRole('heading').click();
  await page.getByRole('button', { name: 'Book Now' }).click();
  await isForToday();
  await back.click();
  await page.getByRole('button', { name: 'Show the map' }).click();
  await page.getByRole('button', { name: /^Book .* at Orbit Desk Club/ }).click();
  await expect(dates).toContainText('(Today)');

  // The first day that the member chooses replaces the proposed day. The second day is added to the first.
  await chooseDay(page, 1);
  await expect(dates).toContainText('(Tomorrow)');
  await chooseDay(page, 2);
  await expect(dates).toContainText('(Tomorrow), ');
});

test('A guest finds a meeting room for six people in the afternoon and opens its booking page', async ({
  page,
  look,
}) => {
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Meeting Rooms' }).click();
  await page.getByRole('button', { name: /^Capacity/ }).click();
  // On a busy machine, a sheet may still move between press and release, so that the tap misses.
  const six = page.getByRole('radio', { name: /^6 Seater/ });
  await expect(() => six.check({ timeout: 2000 })).toPass();
  await page.getByRole('button', { name: 'Select Capacity' }).click();
  await page.getByRole('button', { name: /^Date & Duration/ }).click();
  const afternoon = page.getByRole('checkbox', { name: 'Afternoon' });
  await expect(() => afternoon.check({ timeout: 2000 })).toPass();
  // The member can choose a time of day only if the meeting takes less than half a day.
  for (let hours = 1; hours < 4; hours += 1) {
    await expect(afternoon).toBeVisible();
    await page.getByRole('button', { name: 'Longer' }).click();
  }
  await expect(afternoon, '"Afternoon" for a meeting of half a day').toHaveCount(0);
  await page.getByRole('button', { name: 'Shorter' }).click();
  await afternoon.click();
  await look('when');
  await page.getByRole('button', { name: 'Select Date & Duration' }).click();
  await page.getByRole('button', { name: 'View Meeting Rooms' }).click();
  await expect(page.getByText(/for 6 seater meeting rooms in Bengaluru for Today/)).toBeVisible();
  const rooms = page.locator('app-meeting-room-list');
  const card = rooms.getByRole('link', { name: /^6 Seater.* Orbit Desk Club - Lakeside One/ });
  await expect(card).toMatchAriaSnapshot(`
    - heading "6 Seater Meeting Room"
    - heading "Orbit Desk Club - Lakeside One"
    - paragraph: Bellandur, Bengaluru
    - strong: "340"
    - text: credits/hour
  `);
  await look('rooms for six');
  await card.getByRole('button', { name: 'Book Meeting Room' }).click();
  await expect(page).toHaveURL(/\/meeting-room\/book\/.*\/6/);
  await look('its booking');
});

test('A guest gets the list of desks back after a lost connection or a search without results', async ({
  page,
  look,
  sandbox,
}) => {
  const path = '/workspace/app/v2/tavlo/list-slug';
  const list = page.locator('app-tavlo-list');
  const cards = list.getByRole('button', { name: 'Book Desk' });
  await startAsGuest(page);
  await sandbox.next({ path, dropConnection: true });
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect(page.getByText('Connection Error')).toBeVisible();
  await look('no connection');
  // The first page of the list loads, but the second page fails.
  await sandbox.next({ path, delay: 1 });
  await sandbox.next({ path, dropConnection: true });
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(cards).toHaveCount(10);
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(cards).not.toHaveCount(10);
  await look('the further pages');

  await sandbox.next({ path, delay: 1500 });
  await page.getByRole('button', { name: 'Premier', exact: true }).click();
  await page.getByRole('button', { name: 'Free trial' }).click();
  await expect(page.getByText(/^Showing 1 result/)).toBeVisible();
  await page.getByRole('button', { name: 'Price' }).click();
  await page.getByRole('radio', { name: 'Up to 300 credits' }).click();
  await page.getByRole('button', { name: 'Apply filters' }).click();
  await expect(page.getByText('No search results found')).toBeVisible();
  await look('nothing found');
  await page.getByRole('button', { name: 'Show the map' }).click();
  await expect(page.getByRole('status').getByText('0 result(s)')).toBeAttached();
  await look('nothing on the map');
  await page.getByRole('button', { name: 'View all coworking spaces' }).click();
  await expect(page.getByRole('button', { name: /, \d+ credits$/ }).first()).toBeVisible();
  await page.getByRole('button', { name: 'Show the list' }).click();
  await expect(page.getByText(/^Showing \d\d results?/)).toBeVisible();

  await page.getByRole('button', { name: 'Premier', exact: true }).click();
  await expect(page.getByText(/^Showing 3 result/)).toBeVisible();
  await page.getByRole('button', { name: 'Home' }).click();
  await chooseCityOnHome(page, 'Hyderabad');
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect(page.getByText(/^Showing \d+ result\(s\) for desks in Hyderabad/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Premier', pressed: true })).toHaveCount(0);
});

test('A guest sees desks and meeting rooms even if the filters fail to load', async ({
  page,
  look,
}) => {
  await startAsGuest(page);
  const filters = /\/workspace\/app\/v2\/filters$/;
  await page.route(filters, (route) => route.abort());
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect(page.getByText('The filters could not be loaded.')).toBeVisible();
  const desks = page.locator('app-tavlo-list').getByRole('button', { name: 'Book Desk' });
  await expect(desks.first()).toBeVisible();
  await look('without filters');

  await page.getByRole('button', { name: 'Filters' }).click();
  await expect(page.getByText('Connection Error')).toBeVisible();
  await look('the page of filters');
  await page.getByRole('button', { name: 'Back' }).click();
  await page.getByRole('button', { name: 'Meeting Rooms' }).click();
  const rooms = page.locator('app-meeting-room-list');
  await expect(rooms.getByRole('button', { name: 'Book Meeting Room' }).first()).toBeVisible();
  await expect(rooms.getByText('The filters could not be loaded.')).toBeVisible();
  await page.unroute(filters);
  await rooms.getByRole('button', { name: 'Load them again' }).click();
  await expect(page.getByRole('button', { name: /^Date & Duration/ })).toBeVisible();

  // Back on the Desks tab, the filters load automatically.
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await page.locator('app-tavlo-list').getByRole('button', { name: 'Filters' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Price' }).click();
  await page.getByRole('radio', { name: 'Up to 300 credits' }).click();
  await page.getByRole('button', { name: 'Apply filters' }).click();
  await expect(page.getByRole('button', { name: 'Up to 300 credits' })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Date Today/ })).toBeVisible();
});

test('A day that a guest chooses without a tap on "View Workspaces" stays chosen when they choose another filter', async ({
  page,
}) => {
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await page.getByRole('button', { name: /^Date/ }).click();
  await pickDay(page, 1);
  await page.getByRole('button', { name: 'Select Date', exact: true }).click();
  await page.getByRole('button', { name: 'Free trial', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Free trial', pressed: true })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Date Tomorrow/ })).toBeVisible();
  // The day also stays chosen if the next filter is chosen on the page with all filters.
  await page.getByRole('button', { name: /^Date/ }).click();
  await pickDay(page, 2);
  await page.getByRole('button', { name: 'Select Date', exact: true }).click();
  await page.getByRole('button', { name: 'Price' }).click();
  await page.getByRole('radio', { name: 'Up to 600 credits' }).click();
  await page.getByRole('button', { name: 'Apply filters' }).click();
  await expect(page.getByRole('button', { name: 'Up to 600 credits' })).toBeVisible();
  await expect(
    page.getByRole('button', { name: new RegExp(`^Date.*${shortDay(2)}`) }),
  ).toBeVisible();
});

test('A location that a guest has chosen stays chosen when the popular locations load late', async ({
  page,
  sandbox,
}) => {
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await sandbox.next({ path: '/workspace/app/v2/filters/localities', delay: 4000 });
  await page.getByRole('button', { name: /^Location/ }).click();
  await page.getByRole('button', { name: 'Search for location' }).click();
  await page.getByRole('searchbox').fill('hebbal');
  await page.getByRole('button', { name: 'Hebbal Location' }).click();
  await page.getByRole('button', { name: 'Search for location' }).click();
  await expect(page.getByRole('heading', { name: 'Recent Searches' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).last().click();
  await expect(page.getByRole('button', { name: 'Koramangala', exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Select Location (1)' }).click();
  const tile = page.getByRole('button', { name: 'Location Hebbal' });
  // Wait for the name of the place, which the server sends in a separate answer.
  await expect(tile).toBeVisible();
  const release = await holdCalls(page, '/workspace/app/v2/filters/localities');
  await tile.click();
  await page.getByRole('button', { name: 'Select Location(s)' }).click();
  await release();
  await expect(page.getByRole('heading', { name: 'Search locations' })).toHaveCount(0);
  await expect(tile).toBeVisible();
});

test('Each new filter or city loads the list of desks only once', async ({ page, look }) => {
  await startAsGuest(page);
  const searches = countSearches(page);
  const filterCalls = countCalls(page, /\/workspace\/app\/v2\/filters$/);
  const list = page.locator('app-tavlo-list');
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect(list.getByText(/^Showing \d+ result\(s\) for desks in Bengaluru/)).toBeVisible();
  await page.getByRole('button', { name: 'Premier', exact: true }).click();
  await expect(list.getByText(/^Showing 3 result/)).toBeVisible();
  await page.getByRole('button', { name: 'Sort', exact: true }).click();
  await page.getByRole('radio', { name: 'Price, low to high' }).click();
  await page.getByRole('button', { name: 'Apply filters' }).click();
  await expect(page.getByRole('button', { name: 'Price, low to high' })).toBeVisible();
  await page.getByRole('button', { name: 'Show the map' }).click();
  await expect(page.locator('app-listing-map article').first()).toBeVisible();
  await page.getByRole('button', { name: 'Show the list' }).click();
  await expect(list.getByText(/^Showing 3 result/)).toBeVisible();
  await list.getByRole('heading', { level: 3 }).last().scrollIntoViewIfNeeded();
  expect([searches(), filterCalls()]).toEqual([5, 5]);

  await page.getByRole('button', { name: /^Explore Workspaces in/ }).click();
  await page.getByRole('button', { name: 'City: Bengaluru' }).click();
  await page.getByRole('button', { name: 'Hyderabad' }).click();
  await page.getByRole('button', { name: 'Select City' }).click();
  await page.getByRole('button', { name: 'All Locations' }).click();
  await expect(list.getByText(/^Showing \d+ result\(s\) for desks in Hyderabad/)).toBeVisible();
  await expect(page.getByRole('button', { name: /^City Hyderabad/ })).toBeInViewport();
  await expect(page.getByRole('button', { name: 'Premier', pressed: false })).toBeVisible();
  await look('another city');
  expect([searches(), filterCalls()]).toEqual([6, 6]);
});

test('If the app cannot read the filters in a push message, it shows all desks in the city of the message', async ({
  page,
  look,
}) => {
  await startAsGuest(page);
  await openByPush(page, '/tabs/tavlo', {
    citySlug: 'hyderabad',
    regionSlug: 'hyderabad',
    filters: '{"PREMIER',
  });
  await expect(page.getByText('The filters of this link could not be read.')).toBeVisible();
  await expect(page.getByText(/^Showing \d+ result\(s\) for desks in Hyderabad/)).toBeVisible();
  await look('all there is');
});

test('A guest shortlists a desk far down the list, signs in and still sees the desk', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed();
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await page.getByRole('button', { name: 'Sort by' }).click();
  await page.getByRole('radio', { name: 'Price, low to high' }).click();
  await page.getByRole('button', { name: 'Apply filters' }).click();
  const hearts = page.locator('app-tavlo-list').getByRole('button', { name: 'Shortlist' });
  const heart = hearts.nth(14);
  await expect(async () => {
    await hearts.last().scrollIntoViewIfNeeded();
    await expect(heart).toBeAttached({ timeout: 500 });
  }).toPass();
  await heart.click();
  await signIn(page, member);
  await expect(heart).toHaveAttribute('aria-pressed', 'true');
  await expect(heart).toBeInViewport();
});

test('In a city without meeting rooms, a guest can send their contact details', async ({
  page,
  look,
  sandbox,
}) => {
  await sandbox.next({ path: '/product/app/v2/pune', status: 500, times: 2 });
  await startAsGuest(page, 'Pune');
  await page.getByRole('button', { name: 'Meeting Rooms' }).click();
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByRole('textbox', { name: 'Name' }).fill('Ira Sen');
  await page.getByRole('textbox', { name: 'Email' }).fill('ira@ovra.test');
  await page.getByRole('textbox', { name: 'Mobile No.' }).fill('9845012345');
  const wish = page.getByRole('textbox', { name: 'Any Meeting Room Recommendation?' });
  await wish.fill('The Old Mill');
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(
    page.getByRole('heading', { name: 'Thanks for your inputs!', exact: true }),
  ).toBeVisible();
  await look('thanks');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page).toHaveURL(/\/tabs\/feed/);
  await page.getByRole('button', { name: 'Meeting Rooms' }).click();
  await expect(wish).toHaveValue('');
  await page.getByRole('button', { name: 'City: Pune' }).click();
  await page.getByRole('button', { name: 'Hyderabad' }).click();
  await page.getByRole('button', { name: 'Select City' }).click();
  await expect(page.getByText(/^Showing.* meeting rooms in Hyderabad/)).toBeVisible();
});

test('A push message about desks in another city also changes the city for meeting rooms', async ({
  page,
}) => {
  await startAsGuest(page, 'Pune');
  await page.getByRole('button', { name: 'Meeting Rooms' }).click();
  const form = page.getByRole('heading', { name: 'Few details for us to help you better' });
  const roomsIn = (city: string) =>
    page.getByText(new RegExp(`^Showing.* meeting rooms in ${city}`));
  await expect(form).toBeVisible();
  for (const [city, shown] of [
    ['Hyderabad', roomsIn('Hyderabad')],
    ['Pune', form],
    ['Bengaluru', roomsIn('Bengaluru')],
  ] as const) {
    const slug = city.toLowerCase();
    await openByPush(page, '/tavlo/workspaces/list', { citySlug: slug, regionSlug: slug });
    await expect(
      page.getByText(new RegExp(`^Showing \\d+ result\\(s\\) for desks in ${city}`)),
    ).toBeVisible();
    await pressPhoneBack(page);
    await expect(shown).toBeVisible();
  }
});

test('The Desks tab keeps its scroll position when a push message opens the Meeting Rooms tab', async ({
  page,
}) => {
  await startAsGuest(page, 'Pune');
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  const desk = page.locator('app-tavlo-list h3').nth(3);
  await desk.scrollIntoViewIfNeeded();
  await openByPush(page, '/tabs/meeting-room');
  await expect(page.getByRole('button', { name: 'City: Pune' })).toBeVisible();
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect(desk).toBeInViewport();
});

test('The map shows the same workspaces as the list', async ({ page, look }) => {
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await page.getByRole('button', { name: 'Premier', exact: true }).click();
  await expect(page.getByText(/^Showing 3 result/)).toBeVisible();
  const names = page.locator('app-tavlo-list h3');
  await expect(names).toHaveCount(3);
  const listed = await names.allInnerTexts();
  await page.getByRole('button', { name: 'Show the map' }).click();
  const pins = page.getByRole('button', { name: /, \d+ credits$/ });
  const cards = page.locator('app-listing-map article');
  await expect(pins).toHaveCount(listed.length);
  for (const [index, name] of listed.entries()) {
    await expect(cards.nth(index)).toContainText(name.split(' - ')[0] ?? '');
  }
  await look('map');

  await pins.nth(1).click();
  await expect(cards.nth(1)).toBeInViewport({ ratio: 0.9 });
  await cards.nth(2).click();
  await expect(pins.nth(2)).toHaveAttribute('aria-pressed', 'true');
  await look('the last one');
  await page.getByRole('button', { name: 'Show the list' }).click();
  await expect(page.getByText(/^Showing 3 result/)).toBeVisible();

  // The map and the list also use a day that was chosen without a tap on "View Workspaces".
  await page.getByRole('button', { name: /^Date/ }).click();
  await pickDay(page, 1);
  await page.getByRole('button', { name: 'Select Date', exact: true }).click();
  await page.getByRole('button', { name: 'Show the map' }).click();
  await expect(pins.first()).toBeVisible();
  await page.getByRole('button', { name: 'Show the list' }).click();
  await expect(page.getByText(/^Showing .* for Tomorrow/)).toBeVisible();
});

test('On a phone, Back first closes an open filter or the map, and then leads to Home', async ({
  phone,
}) => {
  const { page } = phone;
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  const searches = countCalls(page, lists);
  const sheet = page.locator('ion-modal');
  for (const [opener, confirm] of [
    ['Price', 'Apply filters'],
    ['Date', 'Select Date'],
    ['Location', 'Select Location'],
  ] as const) {
    await page.getByRole('button', { name: new RegExp(`^${opener}`) }).click();
    await expect(page.getByRole('button', { name: confirm, exact: true })).toBeVisible();
    await phone.back();
    await expect(sheet).toHaveCount(0);
  }
  expect(searches()).toBe(0);
  await expect(page).toHaveURL(/\/tabs\/tavlo/);
  await page.getByRole('button', { name: 'Premier', exact: true }).click();
  await expect(page.getByText(/^Showing 3 result/)).toBeVisible();
  await page.getByRole('button', { name: 'Show the map' }).click();
  await expect(page.locator('app-listing-map article')).toHaveCount(3);
  await phone.back();
  await expect(page.getByText(/^Showing 3 result/)).toBeVisible();
  await phone.back();
  await expect(page).toHaveURL(/\/tabs\/feed/);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  // The filter can be removed and chosen again.
  for (const isOn of [true, false, true]) {
    const premier = page.getByRole('button', { name: 'Premier', exact: true, pressed: isOn });
    await expect(premier).toBeVisible();
    await premier.click();
  }
});

test('A member opens a desk far down a long list and returns to the same place', async ({
  page,
  sandbox,
}) => {
  await sandbox.crowd(60);
  await startAsMember(page, await sandbox.seed());
  const searches = countCalls(page, lists);
  const lastPages = countSearches(page, 6);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  const list = page.locator('app-tavlo-list').first();
  const results = list.locator('section:has(> h2)').first();
  const cards = results.locator('app-tavlo-workspace-card');
  await expect(async () => {
    await cards.last().scrollIntoViewIfNeeded();
    expect(await cards.count()).toBe(60);
  }).toPass();
  expect(searches()).toBe(6);

  const card = cards.nth(35);
  await card.scrollIntoViewIfNeeded();
  await card.getByRole('heading').click();
  await expect(page.getByRole('heading', { name: 'Working hours' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(card).toBeInViewport();
  expect(searches()).toBe(6);

  // After a like on another page, the list loads all of its pages again.
  await card.getByRole('heading').hover();
  const place = await card.boundingBox();
  await likeInAnotherList(page);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect.poll(lastPages).toBe(2);
  await expect(cards.getByRole('button', { name: 'Shortlist', pressed: true })).toHaveCount(1);
  expect(await card.boundingBox()).toEqual(place);
});

test('The list of desks stays at the same place when desks further up are no longer offered', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  const path = '/workspace/app/v2/tavlo/list-slug';
  const firstReply = page.waitForResponse(
    (reply) => reply.url().endsWith(path) && reply.request().method() === 'POST',
  );
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  const { data } = (await (await firstReply).json()) as { data: { workspaces: object[] } };
  const list = page.locator('app-tavlo-list').first();
  // These load separately, and would move the cards.
  await expect(list.getByText('First desk at half price')).toBeVisible();
  await expect(list.getByRole('button', { name: 'Sort by' }).last()).toBeVisible();
  const card = list.getByRole('link', { name: 'Lamplight Works - Palm Park' });
  await card.getByRole('heading').hover();
  const place = await card.boundingBox();

  // After a like on another page, the list loads again.
  const other = await likeInAnotherList(page);
  await expect(other.getByText('unavailable for the selected date')).toBeAttached();
  await sandbox.next({ path, data: { ...data, workspaces: data.workspaces.slice(2) } });
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(list.getByRole('link', { name: 'Lamplight Works - Cedar Court' })).toHaveCount(0);
  expect(await card.boundingBox()).toEqual(place);
});

test('On an iPhone, a desk far down the list stays at the same place when new desks appear further up', async ({
  page,
  sandbox,
}) => {
  let newDesks = 0;
  await page.route('**/tavlo/list-slug', async (route) => {
    const url = route.request().url().replace('4310', `${sandbox.port}`);
    const response = await route.fetch({ url });
    const { data } = (await response.json()) as { data: { workspaces: object[] } };
    const workspaces = Array.from({ length: 30 + newDesks }, (_, i) => {
      const name = `Desk ${i + 1 - newDesks}`;
      return { ...data.workspaces[0], _id: name, name };
    });
    await route.fulfill({
      response,
      json: { success: true, data: { ...data, workspaces, paginationParam: {} } },
    });
  });
  await startAsMember(page, await sandbox.seed());
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  const list = page.locator('app-tavlo-list').first();
  await list.locator('ion-content').evaluate(async (content: HTMLIonContentElement) => {
    (await content.getScrollElement()).style.overflowAnchor = 'none';
  });
  await expect(list.getByRole('link', { name: /^Desk / })).toHaveCount(30);
  // These load separately, and would move the cards.
  await expect(list.getByText('First desk at half price')).toBeVisible();
  await expect(list.getByRole('button', { name: 'Sort by' }).last()).toBeVisible();
  const card = list.getByRole('link', { name: 'Desk 20 ' });
  await card.getByRole('heading').hover();
  const place = await card.boundingBox();

  // After a like on another page, the list loads again.
  await likeInAnotherList(page);
  newDesks = 3;
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(list.getByRole('link', { name: 'Desk 0 ' })).toBeAttached();
  await expect(list.getByRole('link', { name: /^Desk / })).toHaveCount(33);
  expect(await card.boundingBox()).toEqual(place);
});

async function likeInAnotherList(page: Page): Promise<Locator> {
  await openByPush(page, '/tavlo/workspaces/list');
  const other = page.locator('app-tavlo-list').nth(1);
  await other.getByRole('button', { name: 'Shortlist' }).first().click();
  await expect(other.getByRole('button', { name: 'Shortlist', pressed: true })).toBeVisible();
  return other;
}

/** Counts the requests for one page of a list, because further pages load automatically. */
function countSearches(page: Page, pageNo = 1): () => number {
  return countCalls(
    page,
    lists,
    (request) => (request.postDataJSON() as { pageNo?: number }).pageNo === pageNo,
  );
}

async function chooseCityOnHome(page: Page, city: string): Promise<void> {
  const home = page.locator('app-home-feed');
  await home.getByRole('button', { name: /^Explore Workspaces in/ }).click();
  await page.getByRole('button', { name: 'City: Bengaluru' }).click();
  await page.getByRole('button', { name: city }).click();
  await page.getByRole('button', { name: 'Select City' }).click();
  await expectHome(page, city);
}
