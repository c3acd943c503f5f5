import { formatDate } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import type { BookingCardData } from './booking-card.model';

export interface ListedBooking {
  booking: BookingCardData;
  /** For example "Feb 2027", where the month changes in the list. Otherwise empty. */
  month: string;
}

export function withMonths(bookings: readonly BookingCardData[]): ListedBooking[] {
  const monthOf = ({ reservation: { reservationDate = '' } }: BookingCardData) =>
    formatDate(workspaceTime(reservationDate), 'MMM YYYY');
  return bookings.map((booking, index) => {
    const before = bookings[index - 1];
    return {
      booking,
      month: before && monthOf(before) !== monthOf(booking) ? monthOf(booking) : '',
    };
  });
}
