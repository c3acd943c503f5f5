import { expect, it } from 'vitest';

import type { Coordinates } from '../core/location/location.model';
import { parseAddressData } from './address-links';

const loc = { coordinates: [77.61, 12.93] as Coordinates };

it.each([
  [390, '390x156'],
  [411, '411x164'],
])('on a screen %i wide the map is %s, around latitude and longitude', (width, size) => {
  const place = parseAddressData({ address: '5th Block', loc }, width);
  const map = new URL(place?.locationLink ?? '').searchParams;
  expect([map.get('size'), map.get('markers')]).toEqual([size, 'color:red|12.93,77.61']);
  expect(place?.directionLink).toMatch(/destination=12\.93,77\.61$/);
});

it.each([{ address: '5th Block' }, { loc }, { address: '5th Block', loc: { coordinates: [] } }])(
  'shows nothing for %o',
  (address) => {
    expect(parseAddressData(address as never, 390)).toBeNull();
  },
);
