import type { MeetingRoomInventory, Workspace } from '../catalogue/workspace.model';
import { CommonIconsUrls } from '../core/constants/common-icons';
import { isStatus, ReservationStatus, stateOf } from '../core/constants/reservation-status';
import { ButtonExpand, ButtonFill, FontWeight, IconSlot, UiSize } from '../core/constants/ui';
import { type DateValue, dayWord, daysBetween, formatDate } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import type { OtherInfoRow } from '../ui/info-card/other-info.component';
import {
  BookingCardCta,
  type BookingCardCtaConfig,
  type BookingStatusChip,
} from './booking-card.model';

/** Texts and buttons for the cards and pages of bookings. */

/** Returns for example "Today, 05 Mar", in the workspace's time. */
export function bookingDateLabel(date: DateValue = '', now: DateValue = Date.now()): string {
  const day = workspaceTime(date);
  return [dayWord(day, workspaceTime(now)), formatDate(day, 'DD MMM')].filter(Boolean).join(', ');
}

/** Returns the workspace's instructions, or an empty list after the check-in, a no-show or a cancellation. */
export function instructionsFor(status: string, { otherInfo = [] }: Workspace): OtherInfoRow[] {
  const { phase } = stateOf(status);
  return phase === 'there' || phase === 'over' ? [] : otherInfo;
}

export const REFUND: OtherInfoRow = {
  title: 'Booking cancelled',
  description: 'This Booking has been cancelled and is eligible for Refund',
};

/** Returns the first instruction, or for a cancelled booking the note about its refund. */
export function parseNotes(status: string, workspace: Workspace): OtherInfoRow[] {
  return isStatus(status, ReservationStatus.CANCELLED)
    ? [REFUND]
    : instructionsFor(status, workspace)
        .slice(0, 1)
        .map(({ description }) => ({ title: 'IMPORTANT', description }));
}

/** Changes `BOOKED` to `ONGOING` on the day of a desk booking, which lasts the whole day. */
export function updateStatus(
  status: string | undefined,
  reservationDate = '',
  now = Date.now(),
): string {
  const isNow =
    isStatus(status, ReservationStatus.BOOKED) &&
    daysBetween(workspaceTime(now), workspaceTime(reservationDate)) === 0;
  return isNow ? ReservationStatus.ONGOING : (status ?? '');
}

export function parseStatusData(status: string | undefined): BookingStatusChip | undefined {
  if (!status) {
    return undefined;
  }
  const { color, label } = stateOf(status);
  return {
    config: { size: UiSize.DEFAULT, weight: FontWeight.BOLDER, color },
    data: { text: label },
  };
}

const ICONS: Record<BookingCardCta, string> = {
  [BookingCardCta.HOW_TO_REACH]: CommonIconsUrls.HOW_TO_REACH,
  [BookingCardCta.SUPPORT]: CommonIconsUrls.SUPPORT,
  [BookingCardCta.BOOK_AGAIN]: CommonIconsUrls.BOOK_AGAIN,
  [BookingCardCta.RATE]: CommonIconsUrls.RATE,
};

function bookingCta(type: BookingCardCta, label: string): BookingCardCtaConfig {
  return {
    type,
    btnConfig: {
      label,
      iconPath: ICONS[type],
      iconSlot: IconSlot.START,
      expand: ButtonExpand.BLOCK,
      fill: ButtonFill.CLEAR,
      size: UiSize.SMALL,
      strong: true,
    },
  };
}

export function bookingCtas(
  status: string,
  { name }: Workspace,
  { isLive, isRateable = false }: { isLive: boolean; isRateable?: boolean },
): BookingCardCtaConfig[] {
  switch (stateOf(status).phase) {
    case 'ahead':
      return [bookingCta(BookingCardCta.HOW_TO_REACH, withName('See how to reach', name))];
    case 'there':
      return [bookingCta(BookingCardCta.SUPPORT, 'Contact support')];
    case 'over':
      return [
        ...(isRateable && isStatus(status, ReservationStatus.COMPLETED)
          ? [bookingCta(BookingCardCta.RATE, 'Rate experience')]
          : []),
        ...(isLive ? [bookingCta(BookingCardCta.BOOK_AGAIN, 'Book again')] : []),
      ];
    default:
      return [];
  }
}

/** Returns for example "Jasmine, Floor 2". */
export function roomNameOf({ roomName, floorNumber }: Partial<MeetingRoomInventory> = {}): string {
  return [roomName, floorNumber].filter(Boolean).join(', ');
}

/** Returns for example "Book Lamplight again", or "Book again" when there is no name. */
export function withName(before: string, name: string | undefined, after = ''): string {
  return [before, name, after].filter(Boolean).join(' ');
}
