import { MeetingRoomAvailabilityStatus } from '../catalogue/discovery';
import { RoomListErrorSubType, RoomListErrorType } from '../catalogue/meeting-room-booking';
import { MeetingRoomReservationErrorMessages } from '../catalogue/meeting-room-error-messages';
import { hoursOn, minuteOfDay } from '../catalogue/work-hours';
import type { MeetingRoomInventory, Workspace } from '../catalogue/workspace.model';
import {
  isMeetingRoomWorkspaceTemporarilyClosed,
  isMRInventoryTemporarilyUnavailable,
} from '../catalogue/workspaces-parser';
import { daysBetween } from '../core/time/date-format';
import type {
  MeetingRoomBookingData,
  ReservationConfig,
} from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { hasFreeTime, type RoomDay, roomDayOf } from './slot-grid';

/** In minutes. Used when the server sends no `minDuration`. */
const SHORTEST_BOOKING = 60;

export interface ListedRoom {
  room: MeetingRoomInventory;
  day: RoomDay;
}

/** The rooms of a workspace on one day, and whether the member can book them. */
export interface RoomList {
  /** Why booking is blocked, for example by a team's policy. Empty otherwise, even if all rooms are taken. */
  notBookableReason: string;
  /** `AVAILABLE` when at least one room has a free slot. */
  status: MeetingRoomAvailabilityStatus;
  rooms: ListedRoom[];
}

/** `day` and `now` are in the workspace's time. */
export function roomListOf(data: MeetingRoomBookingData, day: Date, now: Date): RoomList {
  const { reservationConfig, workspace } = data;
  const { AVAILABLE, SOLD_OUT, UNAVAILABLE } = MeetingRoomAvailabilityStatus;
  if (reservationConfig?.bookable === false || !workspace) {
    const notBookableReason = refusalOf(reservationConfig?.error);
    return { notBookableReason, status: UNAVAILABLE, rooms: [] };
  }
  const { meetingroominventories = [], meetingroomworkspace } = workspace;
  const workHour = hoursOn(meetingroomworkspace?.workHours, day);
  const minute = daysBetween(now, day) === 0 ? minuteOfDay(now) : 0;
  const notBookableReason = notBookableReasonOf(workspace);
  if (!workHour) {
    return { notBookableReason, status: UNAVAILABLE, rooms: [] };
  }
  const rooms = meetingroominventories.map((room) => ({
    room,
    day: roomDayOf(room, workHour, shortestBookingMinutes(data), minute),
  }));
  const isAnyFree = rooms.some(
    ({ room, day }) => !disabledInventoryReasonOf(room) && hasFreeTime(day),
  );
  return {
    notBookableReason,
    status: meetingroominventories.every(isSoldOut)
      ? SOLD_OUT
      : isAnyFree
        ? AVAILABLE
        : UNAVAILABLE,
    rooms,
  };
}

export function shortestBookingMinutes(data: MeetingRoomBookingData | null): number {
  return data?.reservationConfig?.minDuration || SHORTEST_BOOKING;
}

export function isSoldOut({ availability }: MeetingRoomInventory): boolean {
  return availability?.status === MeetingRoomAvailabilityStatus.SOLD_OUT;
}

/** Returns "Sold Out" or "Coming Soon" for a room that cannot be chosen. Otherwise empty. */
export function disabledInventoryReasonOf(room: MeetingRoomInventory): string {
  if (isSoldOut(room)) {
    return 'Sold Out';
  }
  return isMRInventoryTemporarilyUnavailable(room) ? 'Coming Soon' : '';
}

function notBookableReasonOf(workspace: Workspace): string {
  const rooms = workspace.meetingroominventories ?? [];
  if (isMeetingRoomWorkspaceTemporarilyClosed(workspace)) {
    return 'This meeting room is temporarily closed.';
  }
  return rooms.length && rooms.every(isMRInventoryTemporarilyUnavailable)
    ? 'We are working to make this meeting room available for you soon. Sorry for the inconvenience.'
    : '';
}

function refusalOf(error: ReservationConfig['error']): string {
  switch (error?.type) {
    case RoomListErrorType.INVENTORY:
      return 'Unable to fetch availability details. Sorry for the inconvenience.';
    case RoomListErrorType.TEAM_POLICY:
      return 'You are not eligible to book meeting rooms as per your team policy. Please contact your corporate admin.';
    case RoomListErrorType.INDIVIDUAL_ACCOUNT:
      return error.subType === RoomListErrorSubType.BLACKLISTED
        ? MeetingRoomReservationErrorMessages.userBlacklisted
        : 'You cannot book this meeting room at the moment';
    default:
      return 'Oops! Something went wrong. Sorry for the inconvenience. Please try again.';
  }
}
