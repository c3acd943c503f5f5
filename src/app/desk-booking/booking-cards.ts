import type { DeskPrebookingSummary } from '../reservations/desks/desk-prebooking.model';
import { dayWord, formatDate } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import { BookingMemberType } from '../reservations/booking-member-type';

const SHOWN_DATES = 3;

/** Returns for example "05 Mar (Today), 06 Mar, 09 Mar + 2": at most three dates, and how many more there are. */
export function datesText(dates: readonly string[], now = Date.now()): string {
  const [first, ...rest] = dates.toSorted().map(workspaceTime);
  if (!first) {
    return '';
  }
  const shown = rest.slice(0, SHOWN_DATES - 1).map((date) => formatDate(date, 'DD MMM'));
  const more = rest.length - shown.length;
  return (
    [`${formatDate(first, 'DD MMM')} (${dayWord(first, workspaceTime(now))})`, ...shown].join(
      ', ',
    ) + (more ? ` + ${more}` : '')
  );
}

export interface BookingCards {
  title: string;
  subHeading: string;
  isFreeTrial: boolean;
  dates: { heading: string; description: string; label: string; text: string; count: number };
  members: {
    description: string;
    count: number;
    isSelf: boolean;
    isLeftOut: boolean;
    isOff: boolean;
  };
  hasStrip: boolean;
}

/** Returns what the booking page says. A visitor who is not signed in (`isGuest`) counts as the only member. */
export function bookingCardsOf(
  { deskPrebooking, reservationConfig }: DeskPrebookingSummary,
  isGuest: boolean,
): BookingCards {
  const { dates, members, isFreeTrial = false } = deskPrebooking;
  const isMulti = reservationConfig?.isMultidateReservationEnabled ?? false;
  const guests = reservationConfig?.guestReservation;
  const count = isGuest ? 1 : members.length;
  const isSelfIn = isGuest || members.some(({ type }) => type === BookingMemberType.SELF);

  const heading = () => {
    if (isMulti) {
      return guests?.enabled ? 'Select Dates & Members' : 'Select Dates';
    }
    return isFreeTrial ? "Let's confirm your free trial" : "Let's confirm your booking";
  };
  const datesDescription = () => {
    if (isMulti) {
      return 'You can select multiple dates';
    }
    return isFreeTrial ? 'You can only select one date in free trial' : 'You can select one date';
  };
  const membersDescription = () => {
    if (isFreeTrial && !isGuest) {
      return "Additional members can't be added in free trial";
    }
    return guests?.enabled ? `You can add upto ${guests.maxGuestSelectionCount ?? 0} members` : '';
  };
  return {
    title: heading(),
    subHeading: isMulti && !guests?.enabled ? 'You can select multiple dates' : '',
    isFreeTrial,
    dates: {
      heading: isMulti ? 'Select Date(s)' : 'Select Date',
      description: datesDescription(),
      label: isMulti ? 'Date(s)' : 'Date',
      text: datesText(dates),
      count: dates.length,
    },
    members: {
      description: membersDescription(),
      count,
      isSelf: count === 1 && isSelfIn,
      isLeftOut: count > 0 && !isSelfIn,
      isOff: !dates.length || isFreeTrial,
    },
    hasStrip: isMulti || Boolean(guests?.enabled),
  };
}
