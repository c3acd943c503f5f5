import { roomBookingsOn } from '../bookings/bookings';
import { closure, hoursOn } from '../catalogue/opening';
import type { Room, Space } from '../catalogue/space.model';
import { spaceBySlug } from '../catalogue/spaces';
import type { View } from '../catalogue/workspace-records';
import { Refusal } from '../http/answer';
import { memory } from '../http/memory';
import type { Member } from '../members/member.model';
import { randomFrom } from '../pictures/room/random';
import { addDays, type Day, minutesNow, today } from '../time/days';

export interface Slot {
  startTimeInMinutes: number;
  endTimeInMinutes: number;
}

/** A room that somebody else books: `{ at: '<workspace slug>', capacity: 6, inDays: 1, slot: [900, 960] }`. */
export interface TakenRoom {
  at: string;
  capacity: number;
  inDays: number;
  slot: [start: number, end: number];
}

interface TakenTime {
  roomId: string;
  day: Day;
  slot: Slot;
}

const HOLD_MS = 600_000;

const strangers = memory<TakenTime[]>(() => []);
/** The room and time that each member is about to pay for, by member id. */
const holds = memory(() => new Map<string, TakenTime & { until: number }>());

/** Books all rooms with that capacity for somebody else. */
export function takeRoom({ at, capacity, inDays, slot: [start, end] }: TakenRoom): void {
  const slot = { startTimeInMinutes: start, endTimeInMinutes: end };
  for (const room of spaceBySlug(at)?.rooms ?? []) {
    if (room.capacity === capacity) {
      strangers.current.push({ roomId: room._id, day: addDays(today(), inDays), slot });
    }
  }
}

/** Keeps the room for the member for ten minutes, or until the member books it or begins another room booking. */
export function holdSlot({ user }: Member, taken: TakenTime): void {
  holds.current.set(user._id, { ...taken, until: Date.now() + HOLD_MS });
}

export function releaseSlot({ user }: Member): void {
  holds.current.delete(user._id);
}

function heldFromOthers(visitor: Member | undefined): TakenTime[] {
  return [...holds.current]
    .filter(([memberId, { until }]) => memberId !== visitor?.user._id && until > Date.now())
    .map(([, taken]) => taken);
}

/** Lists when the room is not free: meetings, times that are kept for other members, and closed hours. */
export function busySlots(space: Space, room: Room, { day = today(), member }: View): Slot[] {
  const booked = [
    ...[...strangers.current, ...heldFromOthers(member)].filter(
      (taken) => taken.roomId === room._id && taken.day === day,
    ),
    ...roomBookingsOn(room._id, day),
  ];
  return [
    ...shutHours(space, day),
    ...usualMeetings(space, room, day),
    ...booked.map(({ slot }) => slot),
  ];
}

/** Whether the room is free for that many minutes in a row, at any time or between `from` and `until`. */
export function hasTime(
  space: Space,
  room: Room,
  view: View,
  minutes: number,
  [from, until] = [0, 1440],
): boolean {
  const { startTime = 0, endTime = 0 } = hoursOn(space, view.day ?? today()) ?? {};
  const busy = busySlots(space, room, view);
  const latest = Math.min(endTime, until) - minutes;
  for (let start = Math.max(startTime, from); start <= latest; start += 30) {
    const slot = { startTimeInMinutes: start, endTimeInMinutes: start + minutes };
    if (!busy.some(clashesWith(slot))) return true;
  }
  return false;
}

export function checkFree(
  { space, room, member }: { space: Space; room: Room; member: Member },
  day: Day,
  slot: Slot,
): void {
  if (closure(space, day) || busySlots(space, room, { day, member }).some(clashesWith(slot))) {
    throw new Refusal(
      'This meeting room is no longer free for the selected slot',
      'INVENTORY',
      200,
      undefined,
      { subType: 'UNAVAILABLE' },
    );
  }
  // A slot can still be booked during the first half hour after its start.
  if (day < today() || (day === today() && slot.startTimeInMinutes + 30 <= minutesNow())) {
    throw new Refusal(
      'This time has passed. Please pick a later one',
      'INVENTORY',
      200,
      undefined,
      {
        subType: 'START_TIME_AFTER_CUTOFF',
      },
    );
  }
}

const clashesWith = (slot: Slot) => (other: Slot) =>
  other.startTimeInMinutes < slot.endTimeInMinutes &&
  other.endTimeInMinutes > slot.startTimeInMinutes;

/** Returns random meetings, always the same ones for a room and a day. */
function usualMeetings(space: Space, room: Room, day: Day): Slot[] {
  if (space.traits.includes('steady')) return [];
  const { between, chance } = randomFrom(`${room._id}${day}`);
  return [600, 780, 960]
    .filter(() => chance(0.45))
    .map((start) => ({
      startTimeInMinutes: start,
      endTimeInMinutes: start + 60 * Math.ceil(between(0, 2)),
    }));
}

function shutHours(space: Space, day: Day): Slot[] {
  const open = hoursOn(space, day);
  return open
    ? [
        { startTimeInMinutes: 0, endTimeInMinutes: open.startTime },
        { startTimeInMinutes: open.endTime, endTimeInMinutes: 1440 },
      ]
    : [];
}
