import type { Workspace } from '../catalogue/workspace.model';
import { type DateValue, dayWord, daysBetween, formatDate } from '../core/common/date-format';
import { placeTime } from '../core/common/place-time';
import { BookingCardCta } from './booking-card';
import { CommonIconsUrls } from '../core/constants/common-icons';
import { isStatus, ReservationStatus } from '../reservations/reservation-status';
import {
  ButtonExpand,
  ButtonFill,
  FontWeight,
  IconSlot,
  ThemeColor,
  UiSize,
} from '../core/constants/ui';
import type { OtherInfoRow } from '../ui/info-card/other-info.component';
import type { BookingCardCtaConfig, BookingStatusChip } from './booking-card.model';

/** What both products' booking cards have in common. */

/** "Today, 05 Mar", by the calendar of the workspace. */
export function bookingDateLabel(date: DateValue, now: DateValue = Date.now()): string {
  const day = placeTime(date);
  return `${dayWord(day, placeTime(now))}, ${formatDate(day, 'DD MMM')}`;
}

const REFUND: OtherInfoRow = {
  title: 'Booking cancelled',
  description: 'This Booking has been cancelled and is eligible for Refund',
};

/** The first note of the workspace, and word of the refund. */
export function parseNotes(
  status: string,
  { otherInfo = [] }: Pick<Workspace, 'otherInfo'>,
): OtherInfoRow[] {
  const notes = otherInfo
    .slice(0, 1)
    .map(({ description }) => ({ title: 'IMPORTANT', description }));
  return isStatus(status, ReservationStatus.CANCELLED) ? [...notes, REFUND] : notes;
}

/** A booking of today is going on, whatever the hour. */
export function updateStatus(status: string, reservationDate: string, now: number): string {
  const isNow =
    isStatus(status, ReservationStatus.BOOKED) &&
    daysBetween(placeTime(now), placeTime(reservationDate)) === 0;
  return isNow ? ReservationStatus.ONGOING : status;
}

function chipColor(status: string): ThemeColor {
  if (isStatus(status, ReservationStatus.CANCELLED)) {
    return ThemeColor.DANGER;
  }
  const isOver = isStatus(status, ReservationStatus.NOSHOW, ReservationStatus.COMPLETED);
  return isOver ? ThemeColor.GREY : ThemeColor.SUCCESS;
}

export function parseStatusData(status = ''): BookingStatusChip {
  return {
    config: {
      size: UiSize.DEFAULT,
      weight: FontWeight.BOLDER,
      color: chipColor(status),
    },
    data: {
      text: isStatus(status, ReservationStatus.NOSHOW) ? 'NOT VISITED' : status.toUpperCase(),
    },
  };
}

const ICONS: Record<BookingCardCta, string> = {
  [BookingCardCta.HOW_TO_REACH]: CommonIconsUrls.HOW_TO_REACH,
  [BookingCardCta.SUPPORT]: CommonIconsUrls.SUPPORT,
  [BookingCardCta.BOOK_AGAIN]: CommonIconsUrls.BOOK_AGAIN,
  [BookingCardCta.RATE]: CommonIconsUrls.RATE,
};

export function bookingCta(type: BookingCardCta, label: string): BookingCardCtaConfig {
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
