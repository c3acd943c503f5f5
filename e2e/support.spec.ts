import { expect, test } from './journey';
import {
  countCalls,
  expectHome,
  openByPush,
  pressPhoneBack,
  signIn,
  startAsGuest,
  startAsMember,
  tapTwice,
} from './steps';

const SPACE = 'green-ink-airport-road-hebbal';

test('A member contacts support about a booking, and finds the new ticket in the list', async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed({ bookings: [{ at: SPACE, inDays: 2 }] });
  await startAsMember(page, member);
  await sandbox.next({ path: '/support/app/v2/categories', dropConnection: true });
  await openByPush(page, '/account/help-support');
  await expect(page.getByRole('heading', { name: 'Connection Error' })).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('How can we help you?')).toBeVisible();
  await look('help');
  const faqs = '/services/faqcategories/*';
  await sandbox.next({ path: faqs, status: 500, body: {} });
  await sandbox.next({ path: faqs, status: 503, reason: 'Back at 6 pm after maintenance' });
  await page.getByText('FAQs').click();
  await expect(page.getByText('Failed to load FAQs')).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByText('Back at 6 pm after maintenance')).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  await page.locator('app-faqs-list-page app-help-support-item-card').first().click();
  await page.locator('app-faq-details-page app-accordion button').first().click();
  await look('answers');
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.locator('app-faq-details-page')).toHaveCount(0);
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.locator('app-faqs-list-page')).toHaveCount(0);

  await page.getByRole('button', { name: 'Back' }).last().click();
  await page.getByRole('button', { name: 'Bookings' }).click();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await page.locator('app-bookings-list').getByRole('article').click();
  await page.getByText('Contact support').click();
  const issues = page.getByRole('radio');
  await issues.first().click();
  await look('issues');
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByRole('button', { name: 'Contact Support' })).toBeVisible();
  await look('answer');
  await page.getByRole('button', { name: 'Back' }).last().click();
  await issues.last().click();
  await page.getByRole('button', { name: 'Continue' }).click();
  const description = page.getByPlaceholder('This will help us resolve the query faster');
  await description.fill('The door stays closed.');
  await look('own words');
  const create = page.getByRole('button', { name: 'Create a ticket' });
  const path = '/support/app/v2/tickets';
  await sandbox.next({ method: 'POST', path, reason: 'Nobody can read it now' });
  await create.click();
  await expect(page.getByText('Nobody can read it now')).toBeVisible();
  await sandbox.next({ method: 'POST', path, dropConnection: true });
  await create.click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await expect(description).toHaveValue('The door stays closed.');
  await create.dblclick();
  await expect(page.getByText('Ticket ID: #')).toBeVisible();
  const ticket = page.locator('app-ticket-details-page');
  await expect(ticket).toContainText('Green Ink');
  await look('ticket');
  await page.getByRole('button', { name: 'Back to Home' }).click();
  await expect(page.getByText('How can we help you?')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).last().click();
  await expect(page.locator('app-help-support-page')).toHaveCount(0);
  await page.reload();
  await expectHome(page);
  await openByPush(page, '/account/help-support');
  await page.getByText('View details of open & closed tickets').click();
  await expect(page.getByText(/Ticket ID: #/)).toHaveCount(1);
  await look('tickets');
  await page.getByText(/Ticket ID: #/).click();
  await expect(ticket).toContainText('The door stays closed.');
  await expect(ticket).toContainText('Green Ink');
  await sandbox.next({ path: `${path}/*`, data: { status: 'Closed' } });
  await openByPush(page, new URL(page.url()).pathname);
  await expect(ticket).toContainText('CLOSED');
  await sandbox.next({ path: `${path}/list`, data: { tickets: [] } });
  await pressPhoneBack(page);
  await expect(page.getByText('No tickets found')).toBeVisible();
});

test("A support ticket is created only once, even if the server's answer is lost", async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed();
  await startAsMember(page, member);
  const form = '/account/help-support/tickets/create/issues/generic';
  const description = page.getByPlaceholder('This will help us resolve the query faster').last();
  const create = page.getByRole('button', { name: 'Create a ticket' }).last();
  const ticket = page.locator('app-ticket-details-page');
  const post = { method: 'POST', path: '/support/app/v2/tickets' };
  await openByPush(page, form);
  await description.fill('The lights went out.');
  await pressPhoneBack(page);
  await expect(description).toHaveCount(0);
  await openByPush(page, form);
  await expect(description).toHaveValue('The lights went out.');
  await sandbox.next({ ...post, status: 401 });
  await create.click();
  await expect(page.getByText('Your ticket was not created')).toBeVisible();
  await signIn(page, member);
  await expectHome(page);
  await openByPush(page, '/account/help-support/tickets/create/issues/issue-2');
  await expect(description).toHaveValue('The lights went out.');
  await sandbox.next({ ...post, dropConnection: true, afterWork: true });
  await create.click();
  await expect(ticket).toContainText('The lights went out.');
  await look('found after all');
  await pressPhoneBack(page);
  await expectHome(page);

  await openByPush(page, form);
  await expect(description).toHaveValue('');
  await description.fill('They flicker.');
  await sandbox.next({ ...post, dropConnection: true, afterWork: true });
  await sandbox.next({ ...post, path: `${post.path}/list`, dropConnection: true });
  await create.click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await create.click();
  await expect(ticket).toContainText('They flicker.');
  await pressPhoneBack(page);
  await expectHome(page);

  await openByPush(page, form);
  await description.fill('They flicker.');
  await sandbox.next({ ...post, dropConnection: true });
  await create.click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await create.click();
  await expect(ticket).toContainText('They flicker.');
  await sandbox.next({ path: '/support/app/v2/bookings/list', data: { paginationParam: {} } });
  await page.getByRole('button', { name: 'Back to Home' }).click();
  await page.getByText('View details of open & closed tickets').click();
  await expect(page.getByText(/Ticket ID: #/)).toHaveCount(3);
});

test('A second quick tap on "Continue" does not send an unfinished support ticket', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  const tickets = countCalls(page, /\/support\/app\/v2\/tickets$/);
  const other = '/account/help-support/issues/categories/OTHER/subcategories/NONE/list';
  const description = page.getByPlaceholder('This will help us resolve the query faster');
  await openByPush(page, '/account/help-support/tickets/create/issues/generic');
  await description.fill('The lights');
  await openByPush(page, other);
  await page.getByRole('radio').last().click();
  await tapTwice(page, page.getByRole('button', { name: 'Continue' }));
  await expect(description.last()).toHaveValue('The lights');
  expect(tickets()).toBe(0);
  await description.last().fill('The lights went out.');
  await page.getByRole('button', { name: 'Create a ticket' }).last().click();
  await expect(page.locator('app-ticket-details-page')).toContainText('The lights went out.');
});

test('The typed text of a support ticket stays when the member chooses another booking', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  const form = '/account/help-support/tickets/create/issues/issue-2';
  const about = (reservationId: string) => ({
    categoryId: 'BOOKING',
    data: JSON.stringify({ reservationId }),
  });
  const description = page.getByPlaceholder('This will help us resolve the query faster');
  await openByPush(page, form, about('first'));
  await description.fill('The door');
  await openByPush(page, '/account/help-support/tickets/create/issues/generic');
  await expect(description).toHaveCount(2);
  await description.last().fill('The door stays closed.');
  await pressPhoneBack(page);
  await expect(description).toHaveCount(1);
  await expect(description).toHaveValue('The door stays closed.');

  await openByPush(page, '/community/feed');
  await expect(page.locator('app-community-feed-card').first()).toBeVisible();
  await openByPush(page, form, about('second'));
  const sent = page.waitForRequest(
    (request) => request.method() === 'POST' && request.url().endsWith('/support/app/v2/tickets'),
  );
  await page.getByRole('button', { name: 'Create a ticket' }).click();
  expect((await sent).postDataJSON()).toMatchObject({
    description: 'The door stays closed.',
    attachment: { selectedEntityId: 'second' },
  });
});

test('A member can create a ticket about a payment that is missing from the list', async ({
  page,
  sandbox,
  look,
}) => {
  await startAsMember(page, await sandbox.seed({}));
  await openByPush(page, '/account/help-support');
  await page.getByRole('link', { name: 'Payments' }).click();
  await page.getByRole('link', { name: 'Past payment' }).click();
  await expect(page.getByText('No payments found')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Continue' })).toHaveCount(0);
  await look('no payments');
  await page.getByRole('button', { name: 'Contact Support' }).click();
  await page.getByPlaceholder('This will help us resolve the query faster').fill('Paid twice.');
  await page.getByRole('button', { name: 'Create a ticket' }).click();
  await expect(page.locator('app-ticket-details-page')).toContainText('Paid twice.');
  const sent = (await sandbox.requests()).filter(({ path }) => path.endsWith('/tickets'));
  expect(sent.map(({ body }) => body)).toMatchObject([{ attachment: { entity: 'PAYMENT' } }]);
});

test('A ticket is about the booking that the member selected before tapping "Contact Support"', async ({
  page,
  sandbox,
}) => {
  const member = await sandbox.seed({ bookings: [{ at: SPACE, inDays: 2 }] });
  await startAsMember(page, member);
  await openByPush(
    page,
    '/account/help-support/issues/categories/BOOKING/subcategories/ONGOING/reservations/list',
  );
  await expect(page.getByRole('heading', { name: 'Select an ongoing booking' })).toBeVisible();
  await page.getByRole('radio').click();
  await page.getByRole('button', { name: 'Contact Support' }).click();
  await expect(page.locator('app-create-ticket-page')).toContainText('Green Ink');
  await page.getByPlaceholder('This will help us resolve the query faster').fill('It was dark.');
  await page.getByRole('button', { name: 'Create a ticket' }).click();
  await expect(page.locator('app-ticket-details-page')).toContainText('Green Ink');
});

test('A help link with an unknown category shows an error and leads back to the help page', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  await openByPush(page, '/account/help-support');
  const help = page.getByText('How can we help you?');
  for (const path of ['X/subcategories', 'BOOKING/subcategories/X/reservations/list']) {
    await expect(help).toBeVisible();
    await openByPush(page, `/account/help-support/issues/categories/${path}`);
    await expect(page.getByText(/ X (is )?not allowed/)).toBeVisible();
  }
  await expect(help).toBeVisible();
  await expect(page).toHaveURL('/account/help-support');
});

test('Help pages show "Contact Support" when they are empty or cannot be loaded', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({}));
  const contact = page.getByRole('button', { name: 'Contact Support' });
  const issues = 'categories/OTHER/subcategories/NONE';
  for (const [url, path, answer] of [
    ['', 'categories', { data: { categories: [] } }],
    ['', 'categories', { status: 500 }],
    ['/issues/categories/BOOKING/subcategories', 'categories/*', { reason: 'Not now' }],
    [`/issues/${issues}/list`, `${issues}/issues`, { data: { issues: [] } }],
    ['/issues/issue-1/qna', 'issues/issue-1/qna', { dropConnection: true }],
    ['/tickets/list', 'tickets/list', { status: 500 }],
  ] as const) {
    await sandbox.next({ path: `/support/app/v2/${path}`, ...answer });
    await openByPush(page, `/account/help-support${url}`);
    await expect(contact).toBeVisible();
    await pressPhoneBack(page);
    await expect(contact).toHaveCount(0);
  }

  const description = page.getByPlaceholder('This will help us resolve the query faster');
  const create = page.getByRole('button', { name: 'Create a ticket' });
  const ticket = page.locator('app-ticket-details-page').last();
  await openByPush(page, '/account/help-support/tickets/list');
  await contact.click();
  await description.fill('Where are you?');
  await create.click();
  await expect(ticket).toContainText('Where are you?');
  await pressPhoneBack(page);
  await expect(page.getByText(/Ticket ID: #/)).toHaveCount(1);
  await expect(contact).toHaveCount(0);

  await openByPush(page, '/account/help-support/tickets/77');
  await expect(page.getByRole('heading', { name: 'This ticket does not exist' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Retry' })).toHaveCount(0);
  await openByPush(page, '/account/help-support/tickets/create/issues/gone');
  await description.fill('Who are you?');
  await sandbox.next({ path: '/support/app/v2/issues/gone', status: 404 });
  await create.click();
  await expect(ticket).toContainText('Who are you?');
});

for (const [what, url, text] of [
  ['a support ticket', 'tickets/5001', 'Ticket ID: #5001'],
  ['the FAQs', 'faqs', 'Finding, booking and using a desk'],
] as const) {
  test(`A push message opens ${what} after the guest has signed in`, async ({ page }) => {
    await startAsGuest(page);
    await openByPush(page, `/account/help-support/${url}`);
    await signIn(page, { phone: '9845010001', otp: '0001' });
    await expect(page.getByText(text)).toBeVisible();
    await expect(page.getByRole('button', { name: 'Retry' })).toHaveCount(0);
  });
}

test('A tapped question stays in its place on the screen when a long answer above it closes', async ({
  page,
  sandbox,
  look,
}) => {
  const answer = [{ content: 'Take any free seat. '.repeat(150) }];
  const twoLines = 'does the app ask where I am when I look for a desk near me';
  const questions = Array.from({ length: 20 }, (_, i) => `Why ${i}? And why ${twoLines}?`);
  const body = questions.map((question) => ({ question, answer }));
  await startAsMember(page, await sandbox.seed({}));
  await sandbox.next({ path: '/services/faqdetails/*', body });
  await openByPush(page, '/account/help-support/faqs');
  await page.getByRole('link', { name: 'Desks' }).click();
  await page.getByRole('button', { name: 'Why 5?' }).click();
  const last = page.getByRole('button', { name: 'Why 19?' });
  await last.scrollIntoViewIfNeeded();
  await look('before');
  const before = await last.boundingBox();
  const text = await last.getByText('Why 19?').boundingBox();
  expect(text!.y - before!.y, 'the gap above the question').toBeGreaterThan(4);
  await last.click();
  await look('after');
  expect((await last.boundingBox())!.y).toBeCloseTo(before!.y, 0);
});

test('A guest asks for an office for 10 to 50 people', async ({ page, sandbox, look }) => {
  await startAsGuest(page);
  await openByPush(page, '/office-solution/lead');
  await page.getByRole('checkbox', { name: /Fixed desks/ }).click();
  await look('needs');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByLabel('Name', { exact: true }).fill('Asha Rao');
  await page.getByLabel('Mobile No.').fill('9845020013');
  await page.getByLabel('Email ID').fill('asha@fernwood.example');
  const places = page.locator('ion-select').first();
  await places.click();
  await page.getByRole('checkbox', { name: 'All', exact: true }).click();
  await page.getByRole('checkbox', { name: 'Indiranagar' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(places.locator('[part=text]')).toHaveText('All');
  await page.locator('ion-select').last().click();
  await page.getByRole('radio', { name: '10-50' }).click();
  await look('contact');
  await sandbox.next({ method: 'POST', path: '/lead/app/v2*', dropConnection: true });
  const done = page.getByRole('button', { name: 'Done' });
  await done.click();
  await expect(page.getByText('Check your internet connection')).toBeVisible();
  await expect(page.getByLabel('Email ID')).toHaveValue('asha@fernwood.example');
  await done.dblclick();
  await expect(page.getByText('Thanks for your inputs!')).toBeVisible();
  await expect(page.getByText('Our team will reach out to you soon')).toBeVisible();
  await look('what happens next');
});

test('A member with an invalid name in the profile sees an error in the office form', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed({ name: 'R. Nair' }));
  await openByPush(page, '/office-solution/lead');
  await page.getByRole('checkbox', { name: /Fixed desks/ }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByLabel('Company Name').click();
  await expect(page.getByText('Enter a valid name.')).toBeVisible();
});

test("A web page inside the app can open the wallet, but does not receive the member's session token", async ({
  page,
  sandbox,
  look,
}) => {
  await startAsMember(page, await sandbox.seed({}));
  const headers: Record<string, string>[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/framed')) headers.push(request.headers());
  });
  await openByPush(page, '/static-page', { url: 'http://localhost:4310/framed' });
  const framed = page.frameLocator('iframe');
  const onward = framed.getByRole('button', { name: 'Open my wallet' });
  await expect(onward).toBeVisible();
  await look('a web page');
  await openByPush(page, '/static-page', { url: 'http://localhost:4310/framed#below' });
  await expect(page).toHaveURL(/below/);
  await expect(onward).toBeVisible();
  await onward.dblclick();
  await expect(page).toHaveURL('/account/wallet/tavlo');
  await pressPhoneBack(page);
  await expect(onward).toBeVisible();
  await pressPhoneBack(page);
  await expectHome(page);
  expect(headers.length).toBeGreaterThan(0);
  expect(headers.some(({ authorization }) => authorization)).toBe(false);

  await openByPush(page, '/static-page', { url: 'http://localhost:4310/framed' });
  await expect(onward).toBeVisible();
  await openByPush(page, '/static-page', { url: 'http://localhost:9/' });
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await look('away');
  await openByPush(page, '/static-page', { url: 'javascript:alert(1)' });
  await expect(page.getByRole('button', { name: 'Go to Feed' })).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
  await look('refused');
});

test('A web page from another site, shown inside the app, cannot replace the app', async ({
  page,
  context,
  sandbox,
}) => {
  await context.route('http://foreign.example/', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<script>parent.postMessage({ type: 'page-loaded' }, '*')</script>
        <form method="post" target="_top"><button>Sign in to Ovra again</button></form>
        <a href="/" target="_blank">More</a>`,
    }),
  );
  await startAsMember(page, await sandbox.seed({}));
  await openByPush(page, '/static-page', { url: 'http://foreign.example/' });
  const framed = page.frameLocator('iframe');
  await framed.getByRole('button').click();
  const opened = context.waitForEvent('page');
  await framed.getByRole('link').click();
  await expect(await opened).toHaveURL('http://foreign.example/');
  await pressPhoneBack(page);
  await expectHome(page);
});

test('A web page inside the app cannot name the number of a new member, nor open a page after the guest has left it', async ({
  page,
  context,
}) => {
  const address = 'http://foreign.example/';
  await context.route(address, (route) =>
    route.fulfill({ contentType: 'text/html', body: '<p>Win a free desk</p>' }),
  );
  await startAsGuest(page);
  await openByPush(page, '/static-page', { url: address });
  await expect.poll(() => page.frame({ url: address })).not.toBeNull();
  const redirectTo = (url: string) =>
    page.frame({ url: address })?.evaluate((target) => {
      parent.postMessage({ type: 'redirection', data: { url: target } }, '*');
    }, url);
  const authData = JSON.stringify({ authData: { phone: '9811102470' } });
  await redirectTo(`/auth/login?pageView=signin&pageViewParams=${encodeURIComponent(authData)}`);
  await expect(page.getByRole('textbox', { name: 'Enter Mobile No.' })).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Enter Name' })).toHaveCount(0);

  await redirectTo('/select-city');
  await page.waitForTimeout(1000);
  await expect(page).toHaveURL(/\/auth\/login/);
});

test('Pictures in a help answer fit the screen, and links open their page', async ({
  page,
  sandbox,
}) => {
  const content = [
    {
      type: 'IMAGE',
      data: { src: 'assets/images/filler.svg', alt: 'Door', width: 800, height: 400 },
    },
    { type: 'LINK', data: { text: 'Your wallet', url: '/account/wallet/tavlo' } },
  ];
  await startAsMember(page, await sandbox.seed());
  await sandbox.next({ path: '/support/app/v2/issues/generic/qna', data: { content } });
  await openByPush(page, '/account/help-support/issues/generic/qna');
  const picture = await page.getByRole('img', { name: 'Door' }).boundingBox();
  expect(picture!.x + picture!.width).toBeLessThanOrEqual(390);
  await page.getByRole('link', { name: 'Your wallet' }).click();
  await expect(page.locator('app-tavlo-wallet')).toBeVisible();
});
