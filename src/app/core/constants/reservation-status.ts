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

/** Of a bookable date; compare with `isStatus`. */
export const ReservationDateStatus = {
  AVAILABLE: 'Available',
  UNAVAILABLE: 'Unavailable',
} as const;
export type ReservationDateStatus =
  (typeof ReservationDateStatus)[keyof typeof ReservationDateStatus];

/** Of a bookable date, or why a workspace is closed. */
export const ReservationDateSubStatus = {
  SOLDOUT: 'Sold Out',
  CLOSED: 'Closed',
  CLOSEDNOW: 'Closed Now',
  DISRUPTION: 'Disruption',
  MODIFIED: 'Modified',
  FILLINGFAST: 'Filling Fast',
  CLOSING_SOON: 'CLOSING_SOON',
  BOOKING_CLOSED: 'BOOKING_CLOSED',
} as const;
export type ReservationDateSubStatus =
  (typeof ReservationDateSubStatus)[keyof typeof ReservationDateSubStatus];

export function isStatus(
  received: string | null | undefined,
  ...wanted: (ReservationStatus | ReservationDateStatus | ReservationDateSubStatus)[]
): boolean {
  return wanted.some((status) => status.toLowerCase() === received?.toLowerCase());
}

/** In a booking's details; exact. */
export const BookingStatus = {
  CREATED: 'Created',
  BOOKED: 'Booked',
  VISITED: 'Visited',
  COMPLETED: 'Completed',
  CANCELLED: 'Cancelled',
  NOSHOW: 'NoShow',
} as const;
export type BookingStatus = (typeof BookingStatus)[keyof typeof BookingStatus];

/** Of a calendar day; exact. */
export const CalendarDayStatus = { AVAILABLE: 'Available', UNAVAILABLE: 'Unavailable' } as const;
export type CalendarDayStatus = (typeof CalendarDayStatus)[keyof typeof CalendarDayStatus];
