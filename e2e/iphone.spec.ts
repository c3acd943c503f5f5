import { payWithCredits, pickDesk } from './booking-steps';
import { expect, type Locator, test } from './journey';
import { expectHome, moveFinger, openByPush, startAsGuest, startAsMember, swipe } from './steps';

test.use({ isIphone: true });

test('On an iPhone, the title of a page does not overlap the buttons in its header', async ({
  page,
  sandbox,
  look,
}) => {
  const member = await sandbox.seed({ credits: 12_500 });
  await startAsMember(page, member);
  for (const [name, url, title] of [
    [
      'workspace',
      '/tavlo/workspaces/details/lamplight-works-pearl-heights-gachibowli',
      'Lamplight Works - Pearl Heights',
    ],
    ['room', '/meeting-room/book/ws-green-ink-airport-road-hebbal/4', 'Select Room & Slot'],
    ['wallet', '/account/wallet/tavlo'],
  ] as const) {
    await openByPush(page, url);
    await page.waitForURL(url);
    const bar = page.locator('app-header').last();
    const arrow = await boxOf(bar.getByRole('button', { name: 'Back' }));
    expect(arrow.left).toBeGreaterThan(0);
    expect(arrow.top, 'below the status bar').toBeGreaterThanOrEqual(47);
    expect(Math.min(arrow.right - arrow.left, arrow.bottom - arrow.top)).toBeGreaterThanOrEqual(44);
    if (title) {
      await page.mouse.move(200, 500);
      await page.mouse.wheel(0, 500);
      const words = bar.getByText(title);
      await expect(words).toBeVisible();
      const { left, right } = await boxOf(words);
      expect(left).toBeGreaterThanOrEqual(arrow.right);
      expect(right).toBeLessThanOrEqual((await boxOf(bar.locator('[slot=end]'))).left);
    }
    await look(name);
  }
  await page.mouse.wheel(0, 100);
  await expect(
    page.locator('app-tavlo-wallet ion-header .toolbar-background'),
    'no text runs under the status bar',
  ).toHaveCSS('background-color', 'rgb(255, 255, 255)');
});

test('On an iPhone, a guest can swipe on the map without leaving the page', async ({ page }) => {
  await startAsGuest(page);
  await openByPush(page, '/tavlo/workspaces/list', { viewMode: 'MAP' });
  await expect(page.getByRole('button', { name: / credits$/, pressed: true })).toBeVisible();
  await swipe(page, 400, 40, 120, 200, 280);
  await page.getByRole('button', { name: 'Show the list' }).click();
  await expect(page.getByText(/^Showing \d+ result/)).toBeVisible();
  await expect(page.getByRole('button', { name: 'Show the map' })).toHaveCount(0);
});

test('On an iPhone, a swipe from the left edge closes a sheet, the page "Booking Confirmed!" or a guide to a new feature', async ({
  page,
  sandbox,
}) => {
  const swipeBack = () => swipe(page, 600, 3, 40, 120, 200, 280);
  await startAsMember(page, await sandbox.seed({ credits: 1500 }));
  await page.getByRole('button', { name: 'Meeting Rooms' }).click();
  await page.getByRole('button', { name: /^Capacity/ }).click();
  const sizes = page.getByRole('radio', { name: /Up to 6 people/ });
  await sizes.click({ trial: true });
  await swipeBack();
  await expect(sizes).toBeHidden();
  // With only the tabs left, another swipe does nothing.
  await swipeBack();
  await expect(page).toHaveURL(/\/tabs\/meeting-room/);

  await page.getByRole('button', { name: 'Home' }).click();
  await pickDesk(page, 1);
  await payWithCredits(page, () => Promise.resolve());
  await expect(page.getByRole('heading', { name: 'Booking Confirmed!' })).toBeVisible();
  await swipeBack();
  await expectHome(page);

  await page.getByRole('button', { name: 'Bookings' }).click();
  const guide = page.getByText('Introducing Visit OTP!');
  await expect(guide).toBeVisible();
  await swipeBack();
  await expect(guide).toBeHidden();
  await expect(page).toHaveURL('/tabs/bookings');
});

test('On an iPhone, a swipe in a text field and a slanting scroll do not leave the page', async ({
  page,
  sandbox,
}) => {
  await startAsMember(page, await sandbox.seed());
  await openByPush(page, '/account/preferences');
  await expect(page).toHaveURL('/account/preferences');
  await openByPush(page, '/account/user-profile/edit-profile');
  const company = page.getByRole('textbox', { name: 'Company' });
  await company.fill('Fernwood Studios and friends');
  const { top, bottom } = await boxOf(company);
  await swipe(page, (top + bottom) / 2, 40, 120, 200, 280);
  await moveFinger(page, [
    { x: 10, y: 700 },
    { x: 70, y: 650 },
    { x: 130, y: 600 },
  ]);
  await swipe(page, 700, 40, 120, 200, 280);
  await expect(company).toBeHidden();
  await expect(page).toHaveURL('/account/preferences');
});

test('On an iPhone, the header of a page does not fade in when the page opens', async ({
  page,
}) => {
  await startAsGuest(page);
  const seen = page.evaluate(async () => {
    const opacities: string[] = [];
    while (opacities.length < 20) {
      await new Promise(requestAnimationFrame);
      const bar = document.querySelector('app-page > ion-header');
      if (bar) opacities.push(getComputedStyle(bar).opacity);
    }
    return [...new Set(opacities)];
  });
  await openByPush(page, '/office-solution/lead');
  expect(await seen).toEqual(['1']);
});

test('On an iPhone, a swipe over an open photo shows the previous photo', async ({ page }) => {
  await startAsGuest(page);
  await page.getByRole('heading', { name: 'Filter & Foam' }).first().click();
  const workspace = page.locator('app-workspace-details');
  await workspace.getByRole('img', { name: 'Photo 1' }).click();
  await page.getByRole('button', { name: 'Photo 2' }).last().click();
  await expect(page.getByText('2 / 4')).toBeVisible();
  const { top } = await boxOf(page.getByRole('button', { name: 'Close' }).last());
  expect(top, 'below the status bar').toBeGreaterThanOrEqual(47);
  await swipe(page, 400, 40, 80, 160, 240, 300);
  await expect(page.getByText('1 / 4')).toBeVisible();
});

test('On an iPhone held sideways, the camera at the edge of the screen hides no text', async ({
  page,
  look,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setSafeAreaInsetsOverride', {
    insets: { left: 59, right: 59, bottom: 21 },
  });
  const expectInSight = async (line: Locator) => {
    const { left, right } = await boxOf(line);
    expect([left >= 59, right <= 785], `${left} to ${right}`).toEqual([true, true]);
  };
  await startAsGuest(page);
  await expectInSight(page.getByRole('navigation', { name: 'Main' }).getByText('Home'));
  await openByPush(page, '/office-solution/lead');
  const office = page.getByText('An office of your own');
  await expectInSight(office);
  await swipe(page, 200, 3, 40, 120, 200, 280);
  await expect(office).toBeHidden();
  await openByPush(page, '/meeting-room/green-ink-airport-road-hebbal');
  await expectInSight(page.getByRole('heading', { name: 'Select Meeting Room Capacity' }));
  await look('sheet');
});

async function boxOf(
  part: Locator,
): Promise<{ left: number; right: number; top: number; bottom: number }> {
  const { x, y, width, height } = (await part.boundingBox())!;
  return { left: x, right: x + width, top: y, bottom: y + height };
}
