import type {
  GroupedWorkHours,
  InventoryEquipment,
  MeetingRoomInventory,
  Workspace,
  WorkspaceImage,
} from '../../src/app/catalogue/workspace.model';
import { isShortlisted } from '../listings/shortlist';
import type { Member } from '../members/member.model';
import { icon, scene } from '../pictures/pictures';
import type { SceneKind } from '../pictures/draw-workspace';
import { kilometresBetween } from '../places/distance';
import type { Coordinates } from '../places/place.model';
import { ratingOf } from '../reviews/reviews';
import { clock, type Day, today } from '../time/days';
import { amenitiesOf } from '../workspace-details/amenities';
import { closure, datesOf } from './opening';
import { metroNear } from './metro';
import { foodOffersOf, offersOf, roomOffersOf } from './offers';
import type { Room, Space } from './space.model';

/** Who looks, from where, and for which day. */
export interface View {
  member?: Member;
  from?: Coordinates;
  day?: Day;
}

const PHOTOS = 4;

/** The record that cards, lists and bookings show. */
export function workspaceRecord(space: Space, { member, from, day }: View = {}): Workspace {
  const { _id, slug, name, buildingName, kind, coordinates, traits } = space;
  const metres = from && Math.round(kilometresBetween(from, coordinates) * 1000);
  const reason = day && closure(space, day);
  return {
    _id,
    slug,
    name,
    buildingName,
    location: space.localityName,
    city: space.cityName,
    region: space.cityName,
    spaceType: kind,
    status: 'LIVE',
    productType: 'INDIVIDUAL',
    ...(metres && { distance: metres }),
    ...(!traits.includes('no-map') && { loc: { coordinates } }),
    address: `${buildingName}, ${space.localityName}, ${space.cityName}`,
    directions: {
      connectivityDetails: metroNear(space),
      landmark: `Opposite ${buildingName} gate`,
    },
    spaceImage: photosOf(space)[0],
    workHours: space.hours,
    timings: usualHours(space),
    ...datesOf(space),
    ...(reason && { unavailableReason: reason }),
    isFavouritedWorkspace: isShortlisted(member, { workspaceId: _id, product: 'INDIVIDUAL' }),
    reviewSummary: ratingOf(space),
    workspaceBrand: { name, slug: name.toLowerCase().replaceAll(/[^a-z]+/g, '-') },
    tavloworkspace: {
      spaceType: kind,
      ...(space.isPremier && { spaceCategory: 'Premier' }),
      spaceImages: photosOf(space),
      workHours: space.hours,
      rawWorkHours: space.hours,
      groupedWorkHours: groupHours(space),
      timings: usualHours(space),
      allowTrials: traits.includes('free-trial'),
      blockReserve: traits.includes('closed-for-now'),
      featuredAmenities: amenitiesOf(space).included.slice(0, 4).map(toTag),
      tags: {
        product: space.isPremier
          ? [{ label: 'Premier', icon: { url: icon('crown', 'B8860B') } }]
          : [],
        social: space.price >= 500 ? [{ label: 'Members love it' }] : [],
        offer: offersOf(space),
      },
      reservation: { isFreeTrialAvailable: canTry(space, member) },
    },
    tavlopriceplans: [
      {
        type: 'DESK',
        price: space.price,
        rackPrice: space.rackPrice,
        ...(space.price < space.rackPrice && { offerTag: 'Special price' }),
      },
    ],
  };
}

/** The same workspace as a place for meetings, with a room of each size that is asked for. */
export function meetingRoomRecord(space: Space, rooms: Room[], view: View = {}): Workspace {
  const entry = { workspaceId: space._id, product: 'MEETING_ROOM', capacity: rooms[0]?.capacity };
  return {
    ...workspaceRecord(space, view),
    productType: 'MEETING_ROOM',
    isFavouritedWorkspace: isShortlisted(view.member, entry),
    promoFacilities: ['Tea and coffee', 'Whiteboard', 'Reception'],
    meetingroomworkspace: {
      ...(space.isPremier && { spaceCategory: 'Premier' }),
      about: aboutRooms(space),
      blockReserve: space.traits.includes('closed-for-now'),
      workHours: space.hours,
      groupedWorkHours: groupHours(space),
      amenities: amenitiesOf(space),
      spaceHighlights: highlightsOf(space),
      tags: {
        product: [{ label: 'Instant booking', icon: { url: icon('zap', '0298AE') } }],
        social: [],
        offer: roomOffersOf(space),
      },
    },
    meetingroominventories: oneOfEachSize(rooms).map((room) => roomRecord(space, room, view.day)),
  };
}

/** Only who books one learns that there are two alike. */
function oneOfEachSize(rooms: Room[]): Room[] {
  return rooms.filter(
    ({ capacity }, i) => rooms.findIndex((other) => other.capacity === capacity) === i,
  );
}

/** Everything that a workspace's own page shows besides. */
export function withPageDetails(space: Space, record: Workspace): Workspace {
  const desk = record.tavloworkspace;
  return {
    ...record,
    about:
      `${space.name} at ${space.buildingName} is a calm place to get things done in ${space.localityName}. ` +
      'Big windows, good light and a team that knows your name by the second visit. ' +
      'Bring your laptop and stay as long as the doors are open. #worklight',
    spaceHighlights: highlightsOf(space),
    otherDetails: [
      { label: 'Carry a photo ID for your first visit.' },
      { label: 'Seats are given in order of arrival.' },
    ],
    menuImages: space.kind === 'workcafe' ? [{ url: scene('cafe', `${space.slug}-menu`) }] : [],
    ...(desk && {
      tavloworkspace: { ...desk, amenities: amenitiesOf(space), offersNew: foodOffersOf(space) },
    }),
  };
}

export function canTry(space: Space, member: Member | undefined): boolean {
  return space.traits.includes('free-trial') && (member?.hasFreeTrial ?? true);
}

export function roomRecord(space: Space, room: Room, day: Day = today()): MeetingRoomInventory {
  const { _id, name, capacity, floor, pricePerHour, rackPricePerHour, isDown } = room;
  const reason = closure(space, day);
  return {
    _id,
    capacity,
    roomName: name,
    floorNumber: floor,
    pricePerHour,
    rackPricePerHour,
    ...(pricePerHour < rackPricePerHour && { offerTag: '20% off' }),
    images: [1, 2, 3].map((n) => ({ url: scene('meeting-room', `${_id}-${n}`), alt: name })),
    equipments: EQUIPMENT.filter(({ from }) => capacity >= from).map(equipmentRecord),
    unavailableEquipments: EQUIPMENT.filter(({ from }) => capacity < from).map(equipmentRecord),
    usecases: ['Team meetings', 'Interviews', 'Client calls'],
    ...(isDown && { state: 'INACTIVE', subState: 'TEMP_TECH_DISRUPTION' }),
    dateDurationTimeStatus: {
      status: reason === 'Sold Out' ? 'Sold Out' : reason ? 'Closed' : 'Available',
    },
    redirectUrl: `/meeting-room/${space.slug}?capacity=${capacity}`,
    bookingRedirectUrl: `/meeting-room/book/${space._id}/${capacity}`,
  };
}

interface Equipment {
  id: string;
  title: string;
  drawing: string;
  /** Only in rooms of so many seats. */
  from: number;
}

const EQUIPMENT: Equipment[] = [
  { id: 'screen', title: 'TV screen', drawing: 'tv', from: 0 },
  { id: 'whiteboard', title: 'Whiteboard', drawing: 'presentation', from: 0 },
  { id: 'wifi', title: 'Wi-Fi', drawing: 'wifi', from: 0 },
  { id: 'video', title: 'Video calls', drawing: 'video', from: 8 },
  { id: 'microphones', title: 'Microphones', drawing: 'mic', from: 12 },
];

function equipmentRecord({ id, title, drawing }: Equipment): InventoryEquipment {
  return { id, title, icon: { url: icon(drawing) } };
}

function photosOf({ slug, kind }: Space): WorkspaceImage[] {
  const scenes: SceneKind[] = kind === 'workcafe' ? ['cafe', 'terrace'] : ['hall', 'terrace'];
  return Array.from({ length: PHOTOS }, (_, i) => ({
    url: scene(scenes[i === 2 ? 1 : 0]!, i ? `${slug}-${i + 1}` : slug),
    alt: `Photo ${i + 1}`,
  }));
}

function highlightsOf({
  slug,
  kind,
}: Space): { title: string; description: string; image: { url: string } }[] {
  return [
    {
      title: 'Room to breathe',
      description: 'Wide tables and plants',
      image: { url: scene('hall', `${slug}-wide`) },
    },
    {
      title: kind === 'workcafe' ? 'Fresh coffee' : 'Open terrace',
      description: kind === 'workcafe' ? 'Roasted nearby' : 'For calls and sunsets',
      image: { url: scene(kind === 'workcafe' ? 'cafe' : 'terrace', `${slug}-more`) },
    },
  ];
}

const aboutRooms = ({ name, localityName }: Space): string =>
  `Meet at ${name} in ${localityName}. The rooms are quiet, bright and ready when you arrive. Tea and coffee are on the house.`;

const toTag = ({
  name,
  icon: drawn,
}: {
  name: string;
  icon?: { url?: string };
}): { label: string; icon?: { url: string } } => ({
  label: name,
  ...(drawn?.url && { icon: { url: drawn.url } }),
});

function usualHours({ hours }: Space): string {
  const day = Object.values(hours)[0];
  return day ? `${clock(day.startTime)} - ${clock(day.endTime)}` : 'Closed';
}

const DAY_NAMES = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

/** All workspaces keep the same hours on every open day, so two lines say it all. */
function groupHours({ hours }: Space): GroupedWorkHours[] {
  const open = Object.keys(hours).map(Number);
  const shut = [0, 1, 2, 3, 4, 5, 6].filter((day) => !open.includes(day));
  const name = (days: number[]): string =>
    days.length === 7
      ? 'Mon - Sun'
      : days.length > 1
        ? `${DAY_NAMES[days[0]!]} - ${DAY_NAMES[days.at(-1)!]}`
        : DAY_NAMES[days[0]!]!;
  return [
    { status: 'OPEN', workHour: hours[open[0]!], days: name(open) },
    ...(shut.length ? [{ status: 'CLOSED', days: name(shut) }] : []),
  ];
}
