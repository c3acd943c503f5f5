import { expect, it } from 'vitest';

import type { Coordinates } from '../core/location/location.model';
import { parseAddressData } from './address-links';

const loc = { coordinates: [77.61, 12.93] as Coordinates };

it.each([
  [390, '390x156'],
  [411, '411x164'],
])('on a screen %i wide the map is %s, around latitude and longitude', (width, size) => {
  const place = parseAddressData({ address: '5th Block', loc }, width);
  const map = new URL(place?.map?.picture ?? '').searchParams;
  expect([map.get('size'), map.get('markers')]).toEqual([size, 'color:red|12.93,77.61']);
  expect(place?.map?.directionLink).toMatch(/destination=12\.93,77\.61$/);
});

it.each([undefined, { coordinates: [] }])(
  'keeps the words of a place without a map: %o',
  (nowhere) => {
    const address = { address: '5th Block', landmark: 'Opposite the park', loc: nowhere };
    expect(parseAddressData(address as never, 390)).toMatchObject({
      address: '5th Block',
      landmark: 'Opposite the park',
      map: undefined,
    });
  },
);

it('shows nothing without an address', () => {
  expect(parseAddressData({ loc }, 390)).toBeNull();
});
