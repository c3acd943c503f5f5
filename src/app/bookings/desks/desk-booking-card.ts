import type { Workspace } from '../../catalogue/workspace.model';
import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
  isTavloWorkspaceLive,
} from '../../catalogue/workspaces-parser';
import { ProductType } from '../../core/constants/product-type';
import { BookingMemberType } from '../../reservations/booking-member-type';
import type {
  BookedMember,
  BookingCardData,
  BookingCardView,
  DeskReservation,
} from '../booking-card.model';
import {
  bookingCtas,
  bookingDateLabel,
  parseNotes,
  parseStatusData,
  updateStatus,
} from '../booking-labels';

function parseUsersData(members: readonly BookedMember[] = []) {
  const self = members.find(({ type }) => type === BookingMemberType.SELF);
  return {
    firstMember: self ?? members[0],
    isSelfUserPresent: Boolean(self),
    otherMembersCount: Math.max(0, members.length - 1),
  };
}

export interface DeskBookingCardView extends BookingCardView {
  otp?: string | number;
  users: ReturnType<typeof parseUsersData>;
}

export function parseBookingCardData(
  { source, heading, hideCtas, reservation }: BookingCardData<DeskReservation>,
  now = Date.now(),
): DeskBookingCardView {
  const { workspace = {} as Workspace, reservationDate, members, otp, review } = reservation;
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
    product: ProductType.INDIVIDUAL,
    bookAgain: ['/tavlo/book', workspace._id],
    workspaceSlug: workspace.slug,
    users: parseUsersData(members),
    notes: parseNotes(status, workspace),
    ctas: hideCtas
      ? []
      : bookingCtas(status, workspace, {
          isLive: isTavloWorkspaceLive(workspace),
          isRateable: review?.isSubmitted === false,
        }),
  };
}
