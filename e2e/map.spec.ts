import type { CDPSession } from '@playwright/test';

import { expect, type Page, test } from './journey';
import { startAsGuest } from './steps';

type Point = readonly [x: number, y: number];

test('The pins move with the map when a guest drags or zooms the map', async ({
  page,
  context,
  look,
}) => {
  await openMap(page);
  // Wait until the map has moved to the first pin.
  const first = page.getByRole('button', { name: / credits$/, pressed: true });
  await expect
    .poll(async () => {
      const { x, width } = (await first.boundingBox())!;
      return Math.abs(x + width / 2 - 195);
    })
    .toBeLessThan(2);
  const touch = await context.newCDPSession(page);
  const [hebbal, city] = [/^Green Ink.* credits$/, /^Sunday Ledger - Phase 1.* credits$/].map(
    (name) => page.getByRole('button', { name }),
  );
  const distance = async () => {
    const [a, b] = [await hebbal!.boundingBox(), await city!.boundingBox()];
    return b!.y - a!.y;
  };
  const before = { place: (await hebbal!.boundingBox())!, distance: await distance() };

  await slide(touch, [[200, 300]], [[260, 380]]);
  await expect(page.getByRole('button', { name: 'Filters' })).not.toBeInViewport();
  await look('while it moves');
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect(page.getByRole('button', { name: 'Filters' })).toBeInViewport();
  // Wait, because the pins move a moment later than the finger. They may also move a little less far.
  await expect(async () => {
    const after = (await hebbal!.boundingBox())!;
    expect(after.x - before.place.x).toBeGreaterThan(30);
    expect(after.y - before.place.y).toBeGreaterThan(40);
  }).toPass();

  const apart: Point[] = [
    [120, 300],
    [280, 300],
  ];
  await slide(
    touch,
    [
      [160, 300],
      [240, 300],
    ],
    apart,
  );
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect.poll(async () => (await distance()) / before.distance).toBeCloseTo(2, 0);
  await look('twice as close');
  await page.getByRole('button', { name: 'Zoom out' }).click();
  await expect.poll(async () => (await distance()) / before.distance).toBeCloseTo(1, 0);
});

test('On a phone, the native map shows the pins of the open tab, Desks or Meeting Rooms', async ({
  phone,
}) => {
  const { page } = phone;
  let ids = 0;
  let markers: { iconSize: { height: number } }[] = [];
  phone.answer('CapacitorGoogleMaps.addMarkers', (options) => {
    markers = options['markers'] as unknown as typeof markers;
    return { ids: markers.map(() => `${(ids += 1)}`) };
  });
  await openMap(page);
  await expect.poll(() => phone.count('CapacitorGoogleMaps.setCamera')).toBe(1);
  expect(markers.map(({ iconSize }) => iconSize.height).slice(0, 3)).toEqual([36, 24, 24]);
  const clip = { x: 95, y: 250, width: 200, height: 200 };
  const seenThrough = await page.screenshot({ clip, omitBackground: true });
  expect(seenThrough.equals(await page.screenshot({ clip }))).toBe(false);

  // The map of the Meeting Rooms tab replaces the map of the Desks tab until the member returns to Desks.
  const desks = markers;
  await page.getByRole('button', { name: 'Meeting Rooms' }).click();
  await page.getByRole('button', { name: 'Show the map' }).click();
  await expect.poll(() => markers).not.toEqual(desks);
  // The map of the Meeting Rooms tab still works after a look at another page.
  await page.getByRole('button', { name: 'Search for meeting rooms' }).click();
  await expect(page.getByRole('searchbox')).toBeFocused();
  await phone.back();
  await expect(page.getByRole('searchbox')).toHaveCount(0);
  await page.locator('app-meeting-room-list article').nth(1).click();
  await expect.poll(() => phone.count('CapacitorGoogleMaps.addMarker')).toBe(2);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect.poll(() => markers).toEqual(desks);

  // While another page is scrolled, the map has the width 0. It gets its width back when the member returns.
  let width = 0;
  phone.answer('CapacitorGoogleMaps.onScroll', ({ mapBounds }) => {
    ({ width } = mapBounds as unknown as { width: number });
  });
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(page.locator('app-home-feed')).toBeVisible();
  width = 390;
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, 600);
  await expect.poll(() => width).toBe(0);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect.poll(() => width).toBe(390);

  // The member leaves a map while the phone is still creating it. This map must not replace the next map.
  const made = () => phone.count('CapacitorGoogleMaps.create');
  const removed = () => phone.count('CapacitorGoogleMaps.destroy');
  phone.answer('CapacitorGoogleMaps.create', () => new Promise((done) => setTimeout(done, 500)));
  await page.getByRole('button', { name: 'Meeting Rooms' }).click();
  await expect.poll(made).toBe(4);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect.poll(made).toBe(5);
  await page.waitForTimeout(1500);
  expect(removed()).toBe(4);
  await page.getByRole('button', { name: 'Show the list' }).click();
  await expect.poll(removed).toBe(5);

  // The member leaves the page while the phone is still creating the map. An iPhone then ends the app if the map is
  // used. After the return, there is a new map.
  const moves = phone.count('CapacitorGoogleMaps.setCamera');
  let finish: () => void = () => undefined;
  const isCreated = new Promise<void>((resolve) => {
    finish = resolve;
  });
  phone.answer('CapacitorGoogleMaps.create', () => isCreated);
  await page.getByRole('button', { name: 'Show the map' }).click();
  await expect.poll(made).toBe(6);
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(page.locator('app-tavlo-list')).toBeHidden();
  finish();
  await expect.poll(removed).toBe(6);
  expect(phone.count('CapacitorGoogleMaps.setCamera')).toBe(moves);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await expect.poll(() => phone.count('CapacitorGoogleMaps.setCamera')).toBe(moves + 1);
});

test('On a phone without Google Play services, the map stays empty, and its cards lead to a booking', async ({
  phone,
  look,
}) => {
  const { page } = phone;
  // Removes the map's plug-in from the list, so that `NoMapPlugin` replaces it. Both have the same name.
  await page.addInitScript(`
    const { PluginHeaders } = Capacitor;
    PluginHeaders.splice(PluginHeaders.findIndex(({ name }) => name === 'CapacitorGoogleMaps'), 1);
  `);
  await openMap(page);
  await page.locator('app-listing-map article').nth(1).click();
  await look('without a map');
  await page.getByText('Book Free Trial at Filter & Foam').click();
  await expect(page).toHaveURL(/^[^?]+\/tavlo\/book\//);
  await phone.back();

  // The app reports each scroll to the map, also on other pages.
  await page.getByRole('button', { name: 'Home' }).click();
  await expect(page.locator('app-home-feed')).toBeVisible();
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, 600);
  await expect.poll(() => phone.count('CapacitorGoogleMaps.onScroll')).toBeGreaterThan(0);
});

async function openMap(page: Page): Promise<void> {
  await startAsGuest(page);
  await page.getByRole('button', { name: 'Desks', exact: true }).click();
  await page.getByRole('button', { name: 'Show the map' }).click();
  await expect(page.locator('app-listing-map article').first()).toBeVisible();
}

/** Puts the fingers down and moves them, but does not lift them. */
async function slide(touch: CDPSession, from: Point[], to: Point[]): Promise<void> {
  const send = (type: 'touchStart' | 'touchMove', share: number) =>
    touch.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: from.map(([x, y], id) => ({
        id,
        x: x + (to[id]![0] - x) * share,
        y: y + (to[id]![1] - y) * share,
      })),
    });
  await send('touchStart', 0);
  for (let step = 1; step <= 10; step++) {
    await send('touchMove', step / 10);
  }
}
