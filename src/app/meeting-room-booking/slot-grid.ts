import { MeetingRoomSlotStatus } from '../catalogue/meeting-room-booking';
import type { DayWorkHours, MeetingRoomInventory } from '../catalogue/workspace.model';
import { areSame } from '../core/common/records';
import { formatTime } from '../core/time/date-format';
import { durationLabel } from '../reservations/meeting-rooms/slot-label';

/** Minutes from midnight at the workspace. */
export interface SlotTimeRange {
  startTime: number;
  endTime: number;
}

export interface MeetingRoomSlotSegment extends SlotTimeRange {
  status: MeetingRoomSlotStatus;
  /** Whether a tap here makes the selection longer. */
  isNext: boolean;
}

/** A slot is as long as the shortest booking. A booking can begin at its start or in its middle. */
export interface MeetingRoomTimeSlot extends SlotTimeRange {
  startTimeLabel: string;
  endTimeLabel: string;
  segments: MeetingRoomSlotSegment[];
}

/** One room on one day. */
export interface RoomDay {
  /** The opening hours, widened to whole hours. */
  range: SlotTimeRange;
  /** Minutes of the shortest booking, and of each extension. */
  minDuration: number;
  blocked: BlockedTime[];
}

interface BlockedTime extends SlotTimeRange {
  reason: string;
}

/** The result of a tap: the new selection, null for none, or the reason why nothing changes. */
export type SlotTap = { slot: SlotTimeRange | null } | { refusal: string };

const HOUR = 60;
const HALF_HOUR = 30;

const roundDown = (minutes: number, step: number) => Math.floor(minutes / step) * step;
const roundUp = (minutes: number, step: number) => Math.ceil(minutes / step) * step;
const span = ({ startTime, endTime }: SlotTimeRange) =>
  `${formatTime(startTime)} - ${formatTime(endTime)}`;

/**
 * `now` is the minute of the day if the day is today, else 0. Each slot of `minDuration` has two halves. The half that is
 * running now can still be booked.
 */
export function roomDayOf(
  { availability }: Pick<MeetingRoomInventory, 'availability'>,
  workHour: DayWorkHours,
  minDuration: number,
  now = 0,
): RoomDay {
  const range = {
    startTime: roundDown(workHour.startTime, HOUR),
    endTime: roundUp(workHour.endTime, HOUR),
  };
  const closed = `Open ${span(workHour)}`;
  const blocked = [
    {
      startTime: range.startTime,
      endTime: roundUp(workHour.startTime, HALF_HOUR),
      reason: closed,
    },
    { startTime: roundDown(workHour.endTime, HALF_HOUR), endTime: range.endTime, reason: closed },
    {
      startTime: range.startTime,
      endTime: range.startTime + roundDown(now - range.startTime, minDuration / 2),
      reason: 'This time has passed',
    },
    ...(availability?.unavailableSlots ?? []).map((slot) => {
      const taken = {
        startTime: Math.max(slot.startTimeInMinutes, range.startTime),
        endTime: Math.min(slot.endTimeInMinutes, range.endTime),
      };
      return { ...taken, reason: `${span(taken)} is not free` };
    }),
  ];
  return {
    range,
    minDuration,
    blocked: blocked.filter(({ startTime, endTime }) => endTime > startTime),
  };
}

/** Finds the blocked time that overlaps with a slot. Times that only touch do not overlap. */
function findBlocked({ blocked }: RoomDay, { startTime, endTime }: SlotTimeRange) {
  return blocked.find((taken) => startTime < taken.endTime && endTime > taken.startTime);
}

export function isFree(day: RoomDay, slot: SlotTimeRange): boolean {
  const { range } = day;
  return (
    slot.startTime >= range.startTime && slot.endTime <= range.endTime && !findBlocked(day, slot)
  );
}

const shortestFrom = ({ minDuration }: RoomDay, startTime: number): SlotTimeRange => ({
  startTime,
  endTime: startTime + minDuration,
});

const isWithin = (slot: SlotTimeRange, selection: SlotTimeRange | null): boolean =>
  selection !== null && slot.startTime >= selection.startTime && slot.endTime <= selection.endTime;

/** Returns no slots when `minDuration` is 0. */
export function createSlots(day: RoomDay, selection: SlotTimeRange | null): MeetingRoomTimeSlot[] {
  const { range, minDuration } = day;
  const count = minDuration > 0 ? Math.ceil((range.endTime - range.startTime) / minDuration) : 0;
  const half = minDuration / 2;
  const segment = (startTime: number): MeetingRoomSlotSegment => {
    const time = { startTime, endTime: startTime + half };
    const isBookable = [startTime, startTime - half].some((start) =>
      isFree(day, shortestFrom(day, start)),
    );
    const { AVAILABLE, SELECTED, UNAVAILABLE } = MeetingRoomSlotStatus;
    return {
      ...time,
      status: !isBookable ? UNAVAILABLE : isWithin(time, selection) ? SELECTED : AVAILABLE,
      isNext: startTime === selection?.endTime && isFree(day, shortestFrom(day, startTime)),
    };
  };
  return Array.from({ length: count }, (_, index) => {
    const startTime = range.startTime + index * minDuration;
    const endTime = startTime + minDuration;
    return {
      startTime,
      endTime,
      startTimeLabel: hourLabel(startTime),
      endTimeLabel: hourLabel(endTime),
      segments: [segment(startTime), segment(startTime + half)],
    };
  });
}

export function hasFreeTime(day: RoomDay): boolean {
  return createSlots(day, null).some(({ segments }) =>
    segments.some(({ status }) => status === MeetingRoomSlotStatus.AVAILABLE),
  );
}

/** Returns "9am", or "10:30am" for a time between whole hours. */
function hourLabel(minutes: number): string {
  return formatTime(minutes, minutes % HOUR ? 'h:mma' : 'ha');
}

/**
 * A tap right after the selected time makes the selection longer. A tap elsewhere selects the shortest booking from
 * there, or removes the selection if exactly this time is selected already. If the time is not free, nothing changes.
 */
export function tapSlot(
  day: RoomDay,
  selection: SlotTimeRange | null,
  { startTime, endTime }: SlotTimeRange,
): SlotTap {
  const wanted = shortestFrom(day, startTime);
  if (!isFree(day, wanted)) {
    const { reason } = findBlocked(day, { startTime, endTime }) ?? {};
    return { refusal: reason ?? `Less than ${durationLabel(day.minDuration)} is free here` };
  }
  if (selection?.endTime === startTime) {
    return { slot: { startTime: selection.startTime, endTime: wanted.endTime } };
  }
  return { slot: areSame(wanted, selection) ? null : wanted };
}
