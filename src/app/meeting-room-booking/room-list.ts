import { MeetingRoomAvailabilityStatus } from '../catalogue/discovery';
import { RoomListErrorSubType, RoomListErrorType } from '../catalogue/meeting-room-booking';
import { MeetingRoomReservationErrorMessages } from '../catalogue/meeting-room-error-messages';
import { hoursOn } from '../catalogue/work-hours';
import type { DayWorkHours, MeetingRoomInventory } from '../catalogue/workspace.model';
import {
  isMeetingRoomWorkspaceTemporarilyClosed,
  isMRInventoryTemporarilyUnavailable,
} from '../catalogue/workspaces-parser';
import type { MeetingRoomBookingData } from '../reservations/meeting-rooms/meeting-room-reservation.model';

/** The rooms of a workspace on one day, as the member may choose from them. */
export interface RoomList {
  /** Why the member can book none of them; empty while they can. */
  barredReason: string;
  /** Of the day as a whole. */
  status: MeetingRoomAvailabilityStatus;
  rooms: MeetingRoomInventory[];
  workHour: DayWorkHours | undefined;
}

/** `day` is the day at the workspace. */
export function roomListOf(data: MeetingRoomBookingData, day: Date): RoomList {
  const { meetingroominventories = [], meetingroomworkspace } = data.workspace;
  const workHour = hoursOn(meetingroomworkspace?.workHours, day);
  const isAll = (status: MeetingRoomAvailabilityStatus) =>
    meetingroominventories.every(({ availability }) => availability?.status === status);
  const { AVAILABLE, SOLD_OUT, UNAVAILABLE } = MeetingRoomAvailabilityStatus;
  const isClosed = !workHour || (meetingroominventories.length > 0 && isAll(UNAVAILABLE));
  return {
    barredReason: barredReasonOf(data),
    status: isClosed ? UNAVAILABLE : isAll(SOLD_OUT) ? SOLD_OUT : AVAILABLE,
    rooms: isClosed ? [] : meetingroominventories,
    workHour,
  };
}

export function isSoldOut({ availability }: MeetingRoomInventory): boolean {
  return availability?.status === MeetingRoomAvailabilityStatus.SOLD_OUT;
}

/** Why nothing can be chosen in a room; empty while it can. */
export function disabledInventoryReasonOf(room: MeetingRoomInventory): string {
  if (isSoldOut(room)) {
    return 'Sold Out';
  }
  return isMRInventoryTemporarilyUnavailable(room) ? 'Coming Soon' : '';
}

function barredReasonOf({ reservationConfig, workspace }: MeetingRoomBookingData): string {
  const { bookable, error } = reservationConfig;
  const rooms = workspace.meetingroominventories ?? [];
  if (!bookable) {
    return refusalOf(error);
  }
  if (isMeetingRoomWorkspaceTemporarilyClosed(workspace)) {
    return 'This meeting room is temporarily closed.';
  }
  return rooms.length && rooms.every(isMRInventoryTemporarilyUnavailable)
    ? 'We are working to make this meeting room available for you soon. Sorry for the inconvenience.'
    : '';
}

function refusalOf(error: MeetingRoomBookingData['reservationConfig']['error']): string {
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
