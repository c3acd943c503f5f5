import { formatDate } from '../core/common/date-format';
import { placeTime } from '../core/common/place-time';
import type { BookingCardData } from './booking-card.model';

/** Of a booking that comes again on a later page the first stays. */
export function removeDuplicateBookings<T extends Pick<BookingCardData, 'reservation'>>(
  bookings: readonly T[],
): T[] {
  const seen = new Set<string>();
  return bookings.filter(({ reservation }) => {
    const isNew = !seen.has(reservation._id);
    seen.add(reservation._id);
    return isNew;
  });
}

export interface ListedBooking {
  booking: BookingCardData;
  /** "FEB 2027", above the first booking of each further month. */
  month: string;
}

export function withMonths(bookings: readonly BookingCardData[]): ListedBooking[] {
  const monthOf = ({ reservation }: BookingCardData) =>
    formatDate(placeTime(reservation.reservationDate), 'MMM YYYY');
  return bookings.map((booking, index) => {
    const before = bookings[index - 1];
    return {
      booking,
      month: before && monthOf(before) !== monthOf(booking) ? monthOf(booking) : '',
    };
  });
}
