import { expect, it } from 'vitest';

import type { SelectedLocation, SupportedProduct } from '../../core/location/location.model';
import { meetingRoomTagFor, tabsFor } from './tabs';

const CITY: SelectedLocation = { _id: 'c', slug: 'pune', name: 'Pune' };

it.each<[SelectedLocation | null, string, string]>([
  [null, 'tavlo', 'no city if no city is selected'],
  [CITY, 'tavlo?citySlug=pune&regionSlug=pune', 'the selected city'],
  [
    { _id: 'l', slug: 'baner', name: 'Baner', city: CITY },
    'tavlo?citySlug=pune&regionSlug=baner',
    'the selected locality and its city',
  ],
])('the address of the Desks tab contains $2', (location, target) => {
  expect(tabsFor(location, '').find(({ key }) => key === 'tavlo')?.tabNav).toBe(target);
});

it.each<[SupportedProduct[], string, string]>([
  [
    [{ key: 'INDIVIDUAL', isNewLaunch: true }],
    'COMING SOON!',
    '"COMING SOON!" if a city has only desks',
  ],
  [[{ key: 'MEETING_ROOM', isNewLaunch: true }], 'NEW', '"NEW" if the meeting rooms are new'],
  [[{ key: 'MEETING_ROOM', isNewLaunch: false }], '', 'no tag if the meeting rooms are not new'],
  [[], '', 'no tag if a city has no products'],
])('the Meeting Rooms tab shows $2', (products, tag) => {
  expect(meetingRoomTagFor(products)).toBe(tag);
});
