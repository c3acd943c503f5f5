import type { Workspace } from '../../catalogue/workspace.model';
import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
  isTavloWorkspaceLive,
} from '../../catalogue/workspaces-parser';
import { BookingCardCta } from '../booking-card';
import { BookingMemberType } from '../../reservations/booking-member-type';
import { isStatus, ReservationStatus } from '../../reservations/reservation-status';
import type { OtherInfoRow } from '../../ui/info-card/other-info.component';
import type {
  BookedMember,
  BookingCardCtaConfig,
  BookingCardData,
  DeskReservation,
} from '../booking-card.model';
import { bookingCta, bookingDateLabel, parseStatusData, updateStatus } from '../booking-labels';

const REFUND: OtherInfoRow = {
  title: 'Booking cancelled',
  description: 'This Booking has been cancelled and is eligible for Refund',
};

function getTavloReservationCardCtas({
  status,
  workspace,
  review,
}: Pick<DeskReservation, 'status' | 'workspace' | 'review'>): BookingCardCtaConfig[] {
  const bookAgain = isTavloWorkspaceLive(workspace)
    ? [bookingCta(BookingCardCta.BOOK_AGAIN, 'Book again')]
    : [];
  if (isStatus(status, ReservationStatus.BOOKED, ReservationStatus.ONGOING)) {
    return [bookingCta(BookingCardCta.HOW_TO_REACH, `See how to reach ${workspace.name}`)];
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

function parseNotes(status: string, { otherInfo = [] }: Workspace): OtherInfoRow[] {
  const notes = otherInfo
    .slice(0, 1)
    .map(({ description }) => ({ title: 'IMPORTANT', description }));
  return isStatus(status, ReservationStatus.CANCELLED) ? [...notes, REFUND] : notes;
}

export function parseBookingCardData(
  { source, heading, hideCtas, reservation }: BookingCardData<DeskReservation>,
  now = Date.now(),
) {
  const { workspace, reservationDate, members, otp } = reservation;
  const status = updateStatus(reservation.status, reservationDate, now);
  return {
    source,
    heading,
    _id: reservation._id,
    otp,
    date: bookingDateLabel(reservationDate, now),
    chip: parseStatusData(status),
    workspace: {
      _id: workspace._id,
      slug: workspace.slug,
      spaceImage: workspace.spaceImage,
      name: getWorkspaceDisplayName(workspace),
      spaceType: workspace.spaceType,
      address: getFormattedWorkspaceLocation(workspace),
    },
    users: parseUsersData(members),
    notes: parseNotes(status, workspace),
    ctas: hideCtas ? [] : getTavloReservationCardCtas({ ...reservation, status }),
  };
}
