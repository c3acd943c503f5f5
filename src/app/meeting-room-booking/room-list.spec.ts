import { expect, it } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import type { MeetingRoomInventory } from '../catalogue/workspace.model';
import type {
  MeetingRoomBookingData,
  ReservationConfig,
} from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { roomListOf } from './room-list';

const MONDAY = new Date(2027, 2, 8);
const SUNDAY = new Date(2027, 2, 7);
const room = (fields: Partial<MeetingRoomInventory> = {}): MeetingRoomInventory => ({
  capacity: 4,
  availability: { status: 'AVAILABLE' },
  ...fields,
});
const down = room({ state: 'INACTIVE', subState: 'TEMP_TECH_DISRUPTION' });
const soldOut = room({ availability: { status: 'SOLD_OUT' } });
const unavailable = room({ availability: { status: 'UNAVAILABLE' } });
const busy = room({
  availability: {
    status: 'AVAILABLE',
    unavailableSlots: [{ startTimeInMinutes: 540, endTimeInMinutes: 1050 }],
  },
});
const EVENING_BEFORE = new Date(2027, 2, 7, 17, 30);

function reply(rooms: MeetingRoomInventory[], blockReserve = false): MeetingRoomBookingData {
  return {
    reservationConfig: { bookable: true, minDuration: 60 },
    workspace: workspaceRecord({
      meetingroomworkspace: { blockReserve, workHours: { 1: { startTime: 540, endTime: 1080 } } },
      meetingroominventories: rooms,
    }),
  };
}

/** The reply for a member who may not book. It comes without the workspace. */
function refusal(error?: ReservationConfig['error']): MeetingRoomBookingData {
  return { reservationConfig: { bookable: false, error } };
}

it.each([
  ['one of two rooms is free', MONDAY, [soldOut, room()], 'AVAILABLE', 2],
  ['all rooms are sold out', MONDAY, [soldOut, soldOut], 'SOLD_OUT', 2],
  ['the workspace is open but has no rooms', MONDAY, [], 'SOLD_OUT', 0],
  ['the workspace is closed on this weekday', SUNDAY, [room()], 'UNAVAILABLE', 0],
  ['rooms with free hours are marked as unavailable', MONDAY, [unavailable], 'AVAILABLE', 1],
  [
    'only half an hour is free, less than the shortest booking',
    MONDAY,
    [busy, soldOut],
    'UNAVAILABLE',
    2,
  ],
])('the list of rooms has the status $3 when %s', (_, day, rooms, status, count) => {
  const list = roomListOf(reply(rooms), day, EVENING_BEFORE);
  expect([list.notBookableReason, list.status, list.rooms.length]).toEqual(['', status, count]);
});

it('the list of rooms has the status UNAVAILABLE after the workspace has closed for the day', () => {
  const statusAt = (hour: number) =>
    roomListOf(reply([room()]), MONDAY, new Date(2027, 2, 8, hour)).status;
  expect([17, 18].map(statusAt)).toEqual(['AVAILABLE', 'UNAVAILABLE']);
});

it.each([
  [
    'the workspace is temporarily closed',
    reply([down], true),
    /temporarily closed/,
    'contains "temporarily closed"',
  ],
  [
    'all rooms are out of order',
    reply([down, down]),
    /available for you soon/,
    'contains "available for you soon"',
  ],
  ['only one of two rooms is out of order', reply([down, room()]), /^$/, 'is empty'],
  [
    'the member is blocked',
    refusal({ type: 'INDIVIDUAL_ACCOUNT', subType: 'BLACKLISTED' }),
    /not allowed to book this workspace/,
    'contains "not allowed to book"',
  ],
  [
    "the member's team does not allow bookings",
    refusal({ type: 'TEAM_POLICY' }),
    /team policy/,
    'contains "team policy"',
  ],
  [
    'the server forbids the booking and gives no reason',
    refusal(),
    /Something went wrong/,
    'contains "Something went wrong"',
  ],
])('notBookableReason $3 when %s', (_, data, reason) => {
  expect(roomListOf(data, MONDAY, EVENING_BEFORE).notBookableReason).toMatch(reason);
});
