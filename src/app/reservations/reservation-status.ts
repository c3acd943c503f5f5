import type {
  ReservationDateStatus,
  ReservationDateSubStatus,
} from '../catalogue/reservation-date-status';

/** As the server sends them, in any mix of capitals: compare with `isStatus`. */
export const ReservationStatus = {
  BOOKED: 'BOOKED',
  VISITED: 'VISITED',
  ONGOING: 'ON GOING',
  NOSHOW: 'NOSHOW',
  CANCELLED: 'CANCELLED',
  COMPLETED: 'COMPLETED',
} as const;
export type ReservationStatus = (typeof ReservationStatus)[keyof typeof ReservationStatus];

/** Whether it is one of the wanted ones, without regard to capitals. */
export function isStatus(
  received: string | null | undefined,
  ...wanted: (ReservationStatus | ReservationDateStatus | ReservationDateSubStatus)[]
): boolean {
  return wanted.some((status) => status.toLowerCase() === received?.toLowerCase());
}

/** In a booking's details; compared exactly. */
export const BookingStatus = {
  CREATED: 'Created',
  BOOKED: 'Booked',
  VISITED: 'Visited',
  COMPLETED: 'Completed',
  CANCELLED: 'Cancelled',
  NOSHOW: 'NoShow',
} as const;
export type BookingStatus = (typeof BookingStatus)[keyof typeof BookingStatus];
