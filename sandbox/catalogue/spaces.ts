import type { WorkHours } from '../../src/app/catalogue/workspace.model';
import { randomFrom } from '../pictures/room/random';
import { cityBySlug } from '../places/place-records';
import { LOCALITIES } from '../places/localities';
import { withUniqueSlugs } from '../places/unique-slugs';
import { type Hours, SPACE_TABLE, type SpaceRow } from './space-table';
import type { Room, Space } from './space.model';

const ROOM_NAMES = ['Tamarind', 'Monsoon', 'Jasmine', 'Saffron', 'Marigold'];

/** The open days of the week (0 is Sunday), then the opening and closing time in minutes after midnight. */
const HOURS: Record<Hours, [days: number[], startTime: number, endTime: number]> = {
  office: [[1, 2, 3, 4, 5, 6], 540, 1140],
  long: [[0, 1, 2, 3, 4, 5, 6], 480, 1320],
  cafe: [[0, 1, 2, 3, 4, 5, 6], 600, 1290],
};

export const SPACES: Space[] = withUniqueSlugs(SPACE_TABLE.map(toSpace));

export function spaceBySlug(slug: string): Space | undefined {
  return SPACES.find((space) => space.slug === slug);
}

export function spaceById(id: string): Space | undefined {
  return SPACES.find((space) => space._id === id);
}

function toSpace(row: SpaceRow): Space {
  const { name, building, traits = [], rooms = [] } = row;
  const locality = LOCALITIES.find(({ slug }) => slug === row.locality)!;
  const slug = toSlug(`${name} ${building} ${locality.name}`);
  const { between } = randomFrom(slug);
  const [longitude, latitude] = locality.coordinates;
  return {
    _id: `ws-${slug}`,
    slug,
    name,
    buildingName: building,
    kind: row.cafe ? 'workcafe' : 'coworking',
    citySlug: locality.citySlug,
    cityName: cityBySlug(locality.citySlug)!.name,
    localitySlug: locality.slug,
    localityName: locality.name,
    coordinates: [longitude + between(-0.009, 0.009), latitude + between(-0.009, 0.009)],
    price: row.price,
    rackPrice: row.was ?? row.price,
    isPremier: row.premier ?? false,
    desks: row.cafe ? 12 : 40,
    hours: toWorkHours(row.hours ?? 'office'),
    rooms: rooms.map((capacity, i) => toRoom(slug, capacity, i, rooms.indexOf(capacity) !== i)),
    traits,
  };
}

/** A second room with the same capacity costs more. */
function toRoom(slug: string, capacity: number, i: number, isSecond: boolean): Room {
  const pricePerHour = 100 + capacity * 40 + (isSecond ? 60 : 0);
  return {
    _id: `room-${slug}-${capacity}${isSecond ? '-second' : ''}`,
    name: ROOM_NAMES[(slug.length + i) % ROOM_NAMES.length]!,
    capacity,
    floor: `Floor ${i + 1}`,
    pricePerHour,
    rackPricePerHour: i % 2 ? pricePerHour : Math.round(pricePerHour * 1.25),
    isDown: capacity === 16,
  };
}

function toWorkHours(name: Hours): WorkHours {
  const [days, startTime, endTime] = HOURS[name];
  return Object.fromEntries(days.map((day) => [String(day), { startTime, endTime }]));
}

function toSlug(text: string): string {
  return text
    .toLowerCase()
    .replaceAll(/[^a-z0-9]+/g, '-')
    .replaceAll(/^-|-$/g, '');
}
