import type {
  MeetingRoomInventory,
  MeetingRoomWorkspaceInfo,
  TavloWorkspaceInfo,
  Workspace,
} from '../../src/app/catalogue/workspace.model';
import { pick } from '../http/pick';

interface ScreenFields {
  fields?: readonly (keyof Workspace)[];
  desks?: readonly (keyof TavloWorkspaceInfo)[];
  meetingRooms?: readonly (keyof MeetingRoomWorkspaceInfo)[];
  /** The fields of each room. */
  rooms?: readonly (keyof MeetingRoomInventory)[];
}

const ROOM_PRICE = ['pricePerHour', 'rackPricePerHour', 'offerTag'] as const;
const DATES = ['unavailable', 'unavailableTimeSlot', 'nextAvailableDate'] as const;
const CARD = [
  'status',
  'distance',
  ...DATES,
  'unavailableReason',
  'isFavouritedWorkspace',
  'reviewSummary',
] as const;
const PAGE = [
  'address',
  'loc',
  'directions',
  ...DATES,
  'isFavouritedWorkspace',
  'reviewSummary',
  'spaceHighlights',
  'otherDetails',
] as const;

/** What each screen reads of a workspace, besides the fields that all records have. */
const SCREENS = {
  search: {},
  deskCard: {
    fields: [...CARD, 'directions', 'tavlopriceplans'],
    desks: [
      'spaceType',
      'spaceImages',
      'workHours',
      'featuredAmenities',
      'tags',
      'blockReserve',
      'reservation',
    ],
  },
  roomCard: {
    fields: CARD,
    meetingRooms: ['tags', 'blockReserve'],
    rooms: [
      '_id',
      'capacity',
      'images',
      'equipments',
      'state',
      'subState',
      'dateDurationTimeStatus',
      'redirectUrl',
      'bookingRedirectUrl',
      ...ROOM_PRICE,
    ],
  },
  deskMap: {
    fields: ['spaceImage', 'loc', 'directions', 'tavlopriceplans'],
    desks: ['allowTrials', 'workHours', 'timings'],
  },
  roomMap: {
    fields: ['loc'],
    meetingRooms: ['blockReserve'],
    rooms: ['capacity', 'images', 'redirectUrl', ...ROOM_PRICE],
  },
  deskPage: {
    fields: [...PAGE, 'about', 'menuImages', 'workspaceBrand', 'tavlopriceplans'],
    desks: [
      'spaceImages',
      'workHours',
      'offersNew',
      'spaceCategory',
      'blockReserve',
      'featuredAmenities',
      'amenities',
    ],
  },
  roomPage: {
    fields: [...PAGE, 'promoFacilities'],
    meetingRooms: ['about', 'workHours', 'spaceCategory', 'blockReserve', 'amenities', 'tags'],
    rooms: ['capacity', 'images', 'equipments', 'usecases', ...ROOM_PRICE],
  },
  /** The small cards at the end of a workspace's page. */
  nearbyDesks: {
    fields: ['distance', 'region', 'spaceImage', 'reviewSummary', 'timings', 'directions'],
  },
  nearbyRooms: {
    fields: ['region', 'reviewSummary'],
    meetingRooms: ['tags'],
    rooms: ['capacity', 'images', 'redirectUrl', ...ROOM_PRICE],
  },
  /** The small cards on Home with which members book a workspace again. */
  deskAgain: { fields: ['spaceImage'] },
  roomAgain: { rooms: ['capacity', 'images'] },
  /** The card on Home that offers both desks and meeting rooms. */
  bothProducts: {
    fields: ['distance'],
    desks: ['spaceType', 'spaceImages'],
    rooms: ['capacity', 'images'],
  },
  roomFeedCard: { meetingRooms: ['tags'], rooms: ['capacity', 'images', 'equipments'] },
} satisfies Record<string, ScreenFields>;
export type Screen = keyof typeof SCREENS;

/** Makes the record that the server sends for a screen. It has no fields that the screen does not need. */
export function recordFor(screen: Screen, workspace: Workspace): Workspace {
  const { fields = [], desks, meetingRooms, rooms }: ScreenFields = SCREENS[screen];
  const { tavloworkspace, meetingroomworkspace, meetingroominventories } = workspace;
  return {
    ...pick(workspace, '_id', 'slug', 'name', 'buildingName', 'location', 'city', 'spaceType'),
    ...pick(workspace, ...fields),
    ...(desks && tavloworkspace && { tavloworkspace: pick(tavloworkspace, ...desks) }),
    ...(meetingRooms &&
      meetingroomworkspace && {
        meetingroomworkspace: pick(meetingroomworkspace, ...meetingRooms),
      }),
    ...(rooms && {
      meetingroominventories: meetingroominventories?.map((room) => ({
        ...pick(room, ...rooms),
        capacity: room.capacity,
      })),
    }),
  };
}
