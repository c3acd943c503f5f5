import type { Workspace } from '../../catalogue/workspace.model';
import {
  getFormattedWorkspaceLocation,
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
  isMeetingRoomWorkspaceLive,
} from '../../catalogue/workspaces-parser';
import { ProductType } from '../../core/constants/product-type';
import type { MeetingRoomReservation } from '../../reservations/meeting-rooms/meeting-room-reservation.model';
import { slotLabel } from '../../reservations/meeting-rooms/slot-label';
import type { BookedReservation, BookingCardData, BookingCardView } from '../booking-card.model';
import {
  bookingCtas,
  bookingDateLabel,
  parseNotes,
  parseStatusData,
  roomNameOf,
} from '../booking-labels';

/** A meeting-room booking, as the server sends it in lists and in the feed. Fields may be missing. */
export type ListedRoomReservation = BookedReservation & Partial<MeetingRoomReservation>;

export interface RoomBookingCardView extends BookingCardView {
  user: MeetingRoomReservation['user'];
}

export function parseMRBookingCardData(
  { source, heading, hideCtas, reservation }: BookingCardData<ListedRoomReservation>,
  now = Date.now(),
): RoomBookingCardView {
  const {
    workspace = {} as Workspace,
    meetingroominventory: room,
    bookingStatus = '',
    slot,
  } = reservation;
  return {
    source,
    heading,
    _id: reservation._id,
    date: bookingDateLabel(reservation.reservationDate, now),
    hours: slot && slotLabel(slot),
    chip: parseStatusData(bookingStatus),
    picture: room?.images?.[0],
    title: getMeetingRoomSeaterLabel(room ? [room] : []),
    kind: roomNameOf(room),
    lines: [getWorkspaceDisplayName(workspace), getFormattedWorkspaceLocation(workspace)],
    notes: parseNotes(bookingStatus, workspace),
    // The app asks for a review only after desk bookings.
    ctas: hideCtas
      ? []
      : bookingCtas(bookingStatus, workspace, {
          isLive: Boolean(room?.capacity) && isMeetingRoomWorkspaceLive(workspace),
        }),
    product: ProductType.MEETING_ROOM,
    bookAgain: ['/meeting-room/book', workspace._id, room?.capacity],
    workspaceSlug: workspace.slug,
    user: reservation.user,
  };
}
