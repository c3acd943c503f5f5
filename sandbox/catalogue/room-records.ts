import type {
  InventoryEquipment,
  MeetingRoomInventory,
  Workspace,
} from '../../src/app/catalogue/workspace.model';
import { isShortlisted } from '../listings/shortlist';
import { icon, scene } from '../pictures/pictures';
import { type Day, today } from '../time/days';
import { amenitiesOf } from '../workspace-details/amenities';
import { groupHours } from './hours-records';
import { roomOffersOf } from './offers';
import { closure } from './opening';
import type { Room, Space } from './space.model';
import { type View, workspaceRecord } from './workspace-records';

/** Makes a workspace's record for meeting rooms. The record lists only one room of each capacity. */
export function meetingRoomRecord(space: Space, rooms: Room[], view: View = {}): Workspace {
  const entry = { workspaceId: space._id, product: 'MEETING_ROOM', capacity: rooms[0]?.capacity };
  return {
    ...workspaceRecord(space, view),
    productType: 'MEETING_ROOM',
    isFavouritedWorkspace: isShortlisted(view.member, entry),
    promoFacilities: ['Tea and coffee', 'Whiteboard', 'Reception'],
    meetingroomworkspace: {
      spaceCategory: space.isPremier ? 'Premier' : undefined,
      about: aboutRooms(space),
      // Missing unless the workspace is temporarily closed.
      blockReserve: space.traits.includes('closed-for-now') || undefined,
      workHours: space.hours,
      groupedWorkHours: groupHours(space),
      amenities: amenitiesOf(space),
      tags: {
        product: [{ label: 'Instant booking', icon: { url: icon('zap', '0298AE') } }],
        social: [],
        offer: roomOffersOf(space),
      },
    },
    meetingroominventories: oneOfEachSize(rooms).map((room) => roomRecord(space, room, view.day)),
  };
}

/** Keeps one room of each capacity. Only the booking page lists all rooms with the same capacity. */
function oneOfEachSize(rooms: Room[]): Room[] {
  return rooms.filter(
    ({ capacity }, i) => rooms.findIndex((other) => other.capacity === capacity) === i,
  );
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
    offerTag: pricePerHour < rackPricePerHour ? '20% off' : undefined,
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
  /** Only rooms with at least this many seats have the equipment. */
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

const aboutRooms = ({ name, localityName }: Space): string =>
  `Meet at ${name} in ${localityName}. The rooms are quiet, bright and ready when you arrive. Tea and coffee are on the house.`;
