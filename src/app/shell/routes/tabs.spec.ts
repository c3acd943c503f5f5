import { expect, it } from 'vitest';

import type { SelectedLocation, SupportedProduct } from '../../core/location/location.model';
import { meetingRoomTagFor, tabsFor } from './tabs';

const CITY: SelectedLocation = { _id: 'c', slug: 'pune', name: 'Pune' };

it.each([
  [null, 'tavlo'],
  [CITY, 'tavlo?citySlug=pune&regionSlug=pune'],
  [{ _id: 'l', slug: 'baner', name: 'Baner', city: CITY }, 'tavlo?citySlug=pune&regionSlug=baner'],
])('in %o the Desks tab opens %s', (location, target) => {
  expect(tabsFor(location, '').find(({ key }) => key === 'tavlo')?.tabNav).toBe(target);
});

it.each<[SupportedProduct[], string]>([
  [[{ key: 'INDIVIDUAL', isNewLaunch: true }], 'COMING SOON!'],
  [[{ key: 'MEETING_ROOM', isNewLaunch: true }], 'NEW'],
  [[{ key: 'MEETING_ROOM', isNewLaunch: false }], ''],
  [[], ''],
])('with %o the Meeting Rooms tab says "%s"', (products, tag) => {
  expect(meetingRoomTagFor(products)).toBe(tag);
});
