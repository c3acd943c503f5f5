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
const closed = room({ availability: { status: 'UNAVAILABLE' } });
const busy = room({
  availability: {
    status: 'AVAILABLE',
    unavailableSlots: [{ startTimeInMinutes: 540, endTimeInMinutes: 1050 }],
  },
});
const EVENING_BEFORE = new Date(2027, 2, 7, 17, 30);

function reply(
  rooms: MeetingRoomInventory[],
  reservationConfig: ReservationConfig = {},
  blockReserve = false,
): MeetingRoomBookingData {
  return {
    reservationConfig: { bookable: true, minDuration: 60, ...reservationConfig },
    workspace: workspaceRecord({
      meetingroomworkspace: { blockReserve, workHours: { 1: { startTime: 540, endTime: 1080 } } },
      meetingroominventories: rooms,
    }),
  };
}

it.each([
  ['one room left', MONDAY, [soldOut, room()], 'AVAILABLE', 2],
  ['all sold out', MONDAY, [soldOut, soldOut], 'SOLD_OUT', 2],
  ['no rooms on an open day', MONDAY, [], 'SOLD_OUT', 0],
  ['a closed weekday', SUNDAY, [room()], 'UNAVAILABLE', 0],
  ['a holiday', MONDAY, [closed], 'UNAVAILABLE', 0],
  ['half an hour left between meetings', MONDAY, [busy, soldOut], 'UNAVAILABLE', 2],
])('%s', (_, day, rooms, status, count) => {
  const list = roomListOf(reply(rooms), day, EVENING_BEFORE);
  expect([list.notBookableReason, list.status, list.rooms.length]).toEqual(['', status, count]);
});

it('says in the evening that the day is over', () => {
  const statusAt = (hour: number) =>
    roomListOf(reply([room()]), MONDAY, new Date(2027, 2, 8, hour)).status;
  expect([17, 18].map(statusAt)).toEqual(['AVAILABLE', 'UNAVAILABLE']);
});

it.each([
  ['a closed workspace, whatever its rooms', reply([down], {}, true), /temporarily closed/],
  ['rooms out of order', reply([down, down]), /available for you soon/],
  ['one room out of order', reply([down, room()]), /^$/],
  [
    'a barred member',
    reply([room()], {
      bookable: false,
      error: { type: 'INDIVIDUAL_ACCOUNT', subType: 'BLACKLISTED' },
    }),
    /not allowed to book this workspace/,
  ],
  [
    'a team that may not',
    reply([], { bookable: false, error: { type: 'TEAM_POLICY' } }),
    /team policy/,
  ],
  ['no reason at all', reply([], { bookable: false }), /Something went wrong/],
])('says why there is nothing to book: %s', (_, data, reason) => {
  expect(roomListOf(data, MONDAY, EVENING_BEFORE).notBookableReason).toMatch(reason);
});
