import { MeetingRoomBookingStatus } from '../../catalogue/meeting-room-booking';
import {
  getFormattedWorkspaceLocation,
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
  isMeetingRoomWorkspaceLive,
} from '../../catalogue/workspaces-parser';
import type { MeetingRoomReservation } from '../../reservations/meeting-rooms/meeting-room-reservation.model';
import { slotLabel } from '../../reservations/meeting-rooms/slot-label';
import { BookingCardCta } from '../booking-card';
import type { BookingCardCtaConfig, BookingCardData, BookingCardView } from '../booking-card.model';
import { bookingCta, bookingDateLabel, parseNotes, parseStatusData } from '../booking-labels';
import { withName } from '../details/booking-blocks';

/** A meeting-room booking as lists and the feed carry it: the card does without what is missing. */
export type ListedRoomReservation = Omit<MeetingRoomReservation, 'slot' | 'meetingroominventory'> &
  Partial<Pick<MeetingRoomReservation, 'slot' | 'meetingroominventory'>>;

export interface RoomBookingCardView extends BookingCardView {
  capacity?: number;
  user: MeetingRoomReservation['user'];
}

function getMeetingRoomReservationCardCtas({
  bookingStatus,
  workspace,
}: ListedRoomReservation): BookingCardCtaConfig[] {
  const bookAgain = isMeetingRoomWorkspaceLive(workspace)
    ? [bookingCta(BookingCardCta.BOOK_AGAIN, 'Book again')]
    : [];
  switch (bookingStatus) {
    case MeetingRoomBookingStatus.BOOKED:
      return [
        bookingCta(BookingCardCta.HOW_TO_REACH, withName('See how to reach', workspace.name)),
      ];
    case MeetingRoomBookingStatus.COMPLETED:
      return [bookingCta(BookingCardCta.RATE, 'Rate experience'), ...bookAgain];
    case MeetingRoomBookingStatus.CANCELLED:
      return bookAgain;
    default:
      return [];
  }
}

export function parseMRBookingCardData(
  { source, heading, hideCtas, reservation }: BookingCardData<ListedRoomReservation>,
  now = Date.now(),
): RoomBookingCardView {
  const { workspace, meetingroominventory: room, bookingStatus = '', slot } = reservation;
  return {
    source,
    heading,
    _id: reservation._id,
    date: bookingDateLabel(reservation.reservationDate, now),
    hours: slot && slotLabel(slot),
    chip: bookingStatus ? parseStatusData(bookingStatus) : undefined,
    picture: room?.images?.[0],
    title: getMeetingRoomSeaterLabel(room ? [room] : []),
    // The door to look for.
    kind: [room?.roomName, room?.floorNumber].filter(Boolean).join(', '),
    lines: [getWorkspaceDisplayName(workspace), getFormattedWorkspaceLocation(workspace)],
    notes: parseNotes(bookingStatus, workspace),
    ctas: hideCtas ? [] : getMeetingRoomReservationCardCtas(reservation),
    workspace,
    capacity: room?.capacity,
    user: reservation.user,
  };
}
