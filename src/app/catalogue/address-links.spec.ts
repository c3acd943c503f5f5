import { expect, it } from 'vitest';

import type { Coordinates } from '../core/location/location.model';
import { parseAddressData } from './address-links';

const loc = { coordinates: [77.61, 12.93] as Coordinates };

it.each([
  [390, '390x156'],
  [411, '411x164'],
])(
  'shows a map of $1 pixels, with a pin at the address, on a screen $0 pixels wide',
  (width, size) => {
    const place = parseAddressData({ address: '5th Block', loc }, width);
    const map = new URL(place?.map?.picture ?? '').searchParams;
    expect([map.get('size'), map.get('markers')]).toEqual([size, 'color:red|12.93,77.61']);
    expect(place?.map?.directionLink).toMatch(/destination=12\.93,77\.61$/);
  },
);

it.each<[object | undefined, string]>([
  [undefined, 'missing'],
  [{ coordinates: [] }, 'an empty list'],
])('shows the address without a map when the coordinates are $1', (nowhere) => {
  const address = { address: '5th Block', landmark: 'Opposite the park', loc: nowhere };
  expect(parseAddressData(address as never, 390)).toMatchObject({
    address: '5th Block',
    landmark: 'Opposite the park',
    map: undefined,
  });
});

it('shows no map when the address is missing, even if the coordinates are known', () => {
  expect(parseAddressData({ loc }, 390)).toBeNull();
});

it.each([
  [850, '850 mtrs'],
  ['1.2 km', '1.2 km'],
  [undefined, ''],
])('shows "$1" for a station with the distance $0', (distance, text) => {
  const connectivityDetails = [{ station: 'Indiranagar', distance }];
  const place = parseAddressData({ address: '5th Block', connectivityDetails }, 390);
  expect(place?.stations[0]?.distance).toBe(text);
});
