import {
  getFormattedWorkspaceLocation,
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
} from '../catalogue/workspaces-parser';
import type { ApiResponse } from '../core/api/api-response.model';
import type { BookingEventProps } from '../core/analytics/booking-event-props.model';
import { formatDate, formatTime } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import { ProductType } from '../core/constants/product-type';
import { ReservationStatus } from '../core/constants/reservation-status';
import type {
  MeetingRoomReservation,
  MeetingRoomReservationSummary,
} from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { slotLabel } from '../reservations/meeting-rooms/slot-label';

export interface MeetingRoomBookingDetailsContentConfig {
  /** For example "Orbit Desk Club - Lakeside One | Marigold". */
  place: string;
  formattedAddress: string;
  seaterLabel: string;
  dateLabel: string;
  timeLabel: string;
}

export function roomDetailsOf({
  workspace,
  meetingroominventory,
  reservationDate,
  slot,
}: MeetingRoomReservation): MeetingRoomBookingDetailsContentConfig {
  return {
    place: [getWorkspaceDisplayName(workspace), meetingroominventory.roomName]
      .filter(Boolean)
      .join(' | '),
    formattedAddress: getFormattedWorkspaceLocation(workspace),
    seaterLabel: getMeetingRoomSeaterLabel([meetingroominventory]),
    dateLabel: formatDate(workspaceTime(reservationDate), 'DD MMM YYYY'),
    timeLabel: slotLabel(slot),
  };
}

/** Lists the half hours for which the room is booked, each with its workspace, room and day. */
export function halfHoursOf({
  workspace,
  meetingroominventory,
  reservationDate,
  slot: { startTimeInMinutes: start, endTimeInMinutes: end },
}: MeetingRoomReservation): string[] {
  const day = workspaceTime(reservationDate).toDateString();
  const room = meetingroominventory._id ?? meetingroominventory.roomName;
  const halfHours = [];
  for (let time = start - (start % 30); time < end; time += 30) {
    halfHours.push([workspace._id, room, day, time].join(' '));
  }
  return halfHours;
}

/** Describes a booked room for analytics. */
export function bookingEventOf(
  { reservation, pricing }: MeetingRoomReservationSummary,
  payment: Pick<BookingEventProps, 'paymentMode' | 'price'>,
): BookingEventProps {
  const { workspace, meetingroominventory, slot } = reservation;
  return {
    product: ProductType.MEETING_ROOM,
    reservationDates: [reservation.reservationDate],
    bookingType: 'Subscription',
    workspaceId: workspace._id,
    workspaceSlug: workspace.slug,
    workspaceName: getWorkspaceDisplayName(workspace),
    spaceType: workspace.spaceType,
    meetingRoomName: meetingroominventory.roomName,
    capacity: meetingroominventory.capacity,
    durationInHours: (slot.endTimeInMinutes - slot.startTimeInMinutes) / 60,
    startTimeLabel: formatTime(slot.startTimeInMinutes),
    endTimeLabel: formatTime(slot.endTimeInMinutes),
    bookingId: reservation._id,
    ...payment,
    workspaceOfferApplied: pricing.appliedCoupon?.couponConfig.code,
  };
}

export function isBooked(reply: ApiResponse<MeetingRoomReservationSummary> | null): boolean {
  const { reservation } = reply?.data ?? {};
  return reservation?.bookingStatus === ReservationStatus.BOOKED;
}

/** The page on which the member chose the room and its hours. */
export function slotsPathOf({
  workspace,
  meetingroominventory,
  reservationDate,
}: MeetingRoomReservation): string {
  const page = `/meeting-room/book/${workspace._id}/${meetingroominventory.capacity}`;
  return `${page}?selectedDate=${encodeURIComponent(reservationDate)}`;
}

export function successPathOf(reservationId: string): string {
  return `/meeting-room/book/success/${encodeURIComponent(reservationId)}`;
}
