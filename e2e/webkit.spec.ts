import { hasWebKit } from '../scripts/find-browser.mjs';
import { expect } from './journey';
import { dayThere, pressPhoneBack } from './steps';
import { test } from './webkit/webkit-journey';

/** The card of a workspace, which shows its hours. */
const WORKSPACE = /\d\d:00 to \d\d:00/;

test.skip(!hasWebKit(), 'WebKit is not installed');

test.beforeEach(async ({ phone }) => {
  await phone.tap('Bengaluru');
  await phone.tap('Select City');
  await phone.expectText('Popular in Bengaluru');
});

test('In WebKit, a member signs in, books a desk and pays with credits', async ({
  phone,
  sandbox,
}) => {
  const member = await sandbox.seed({ credits: 1500 });
  await phone.tap('Account');
  await phone.type('Enter Mobile No.', member.phone);
  await phone.tap('Continue');
  await phone.type('Digit 1 of 4', member.otp);
  await phone.expectText('View profile');
  await pressPhoneBack(phone);
  await phone.tap('Book Desk');
  await phone.tap('Select Date');
  // A day that is sold out has more text.
  await phone.tap(/\d\d \w{3}, \w{3}\s*$/);
  for (const button of ['Confirm', 'Continue', 'Proceed', 'Confirm Booking']) {
    await phone.tap(button);
  }
  await phone.expectText('Booking Confirmed!');
});

test('In WebKit, Home is at the same place after Back from a workspace', async ({ phone }) => {
  await expect.poll(() => phone.scroll(400), 'Home loads more').toBeGreaterThan(2000);
  await phone.find(WORKSPACE);
  const place = await phone.scroll(0);
  await phone.tap(WORKSPACE);
  await phone.expectText('Overview');
  await pressPhoneBack(phone);
  const shift = async () => Math.abs((await phone.scroll(0)) - place);
  await expect.poll(shift, 'pixels between the two places').toBeLessThan(50);
});

test('In WebKit, "View Workspaces" leads to the results for another day', async ({ phone }) => {
  const day = `, ${dayThere(3)}$`;
  await phone.tap(/^Desks$/);
  await phone.tap(/^Date/);
  // The day may be in the next month.
  await phone.tap(`${day}|Next month`);
  await phone.tap(day);
  await phone.tap('Select Date');
  await phone.tap('View Workspaces');
  const top = () =>
    phone.evaluate(() => document.querySelector('.results')?.getBoundingClientRect().top);
  await expect.poll(top, 'the results are at the top of the screen').toBeLessThan(150);
});

test("In WebKit, a workspace's page shows banners and similar workspaces that load late", async ({
  phone,
  sandbox,
}) => {
  await sandbox.next({ path: '/banner/app/v2', delay: 2000 });
  await sandbox.next({ path: '/workspace/nearbyspacesuggestions/*', delay: 2000 });
  await phone.tap(WORKSPACE);
  await phone.expectText('Overview');
  await phone.expectText('Pay with credits');
  await expect
    .poll(async () => {
      await phone.scroll(400);
      return phone.evaluate(() => document.body.innerText);
    })
    .toContain('Similar spaces');
});
