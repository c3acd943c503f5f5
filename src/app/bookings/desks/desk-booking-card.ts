import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
  isTavloWorkspaceLive,
} from '../../catalogue/workspaces-parser';
import { BookingCardCta } from '../booking-card';
import { BookingMemberType } from '../../reservations/booking-member-type';
import { isStatus, ReservationStatus } from '../../reservations/reservation-status';
import type {
  BookedMember,
  BookingCardCtaConfig,
  BookingCardData,
  BookingCardView,
  BookingStatusChip,
  DeskReservation,
} from '../booking-card.model';
import {
  bookingCta,
  bookingDateLabel,
  parseNotes,
  parseStatusData,
  updateStatus,
} from '../booking-labels';
import { withName } from '../details/booking-blocks';

function getTavloReservationCardCtas({
  status,
  workspace,
  review,
}: Pick<DeskReservation, 'status' | 'workspace' | 'review'>): BookingCardCtaConfig[] {
  const bookAgain = isTavloWorkspaceLive(workspace)
    ? [bookingCta(BookingCardCta.BOOK_AGAIN, 'Book again')]
    : [];
  if (isStatus(status, ReservationStatus.BOOKED, ReservationStatus.ONGOING)) {
    return [bookingCta(BookingCardCta.HOW_TO_REACH, withName('See how to reach', workspace.name))];
  }
  if (isStatus(status, ReservationStatus.VISITED)) {
    return [bookingCta(BookingCardCta.SUPPORT, 'Contact support')];
  }
  if (isStatus(status, ReservationStatus.COMPLETED)) {
    return [
      ...(review?.isSubmitted === false
        ? [bookingCta(BookingCardCta.RATE, 'Rate experience')]
        : []),
      ...bookAgain,
    ];
  }
  return isStatus(status, ReservationStatus.NOSHOW, ReservationStatus.CANCELLED) ? bookAgain : [];
}

function parseUsersData(members: readonly BookedMember[] = []) {
  const self = members.find(({ type }) => type === BookingMemberType.SELF);
  return {
    firstMember: self ?? members[0],
    isSelfUserPresent: Boolean(self),
    otherMembersCount: Math.max(0, members.length - 1),
  };
}

export interface DeskBookingCardView extends BookingCardView {
  chip: BookingStatusChip;
  otp?: string | number;
  users: ReturnType<typeof parseUsersData>;
}

export function parseBookingCardData(
  { source, heading, hideCtas, reservation }: BookingCardData<DeskReservation>,
  now = Date.now(),
): DeskBookingCardView {
  const { workspace, reservationDate, members, otp } = reservation;
  const status = updateStatus(reservation.status, reservationDate, now);
  return {
    source,
    heading,
    _id: reservation._id,
    otp,
    date: bookingDateLabel(reservationDate, now),
    chip: parseStatusData(status),
    picture: workspace.spaceImage,
    title: getWorkspaceDisplayName(workspace),
    kind: workspace.spaceType,
    lines: [getFormattedWorkspaceLocation(workspace)],
    workspace,
    users: parseUsersData(members),
    notes: parseNotes(status, workspace),
    ctas: hideCtas ? [] : getTavloReservationCardCtas({ ...reservation, status }),
  };
}
