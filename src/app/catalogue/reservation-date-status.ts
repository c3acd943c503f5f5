export const ReservationDateStatus = {
  AVAILABLE: 'Available',
  UNAVAILABLE: 'Unavailable',
} as const;
export type ReservationDateStatus =
  (typeof ReservationDateStatus)[keyof typeof ReservationDateStatus];

/** More details about the status of a date, or of a workspace on that date. */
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
