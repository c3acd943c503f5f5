export const BookingMemberType = {
  USER_GUEST: 'USER_GUEST',
  COLLEAGUE: 'COLLEAGUE',
  /** A guest in a booking from a team's account. */
  CORPORATE_GUEST: 'CORPORATE_GUEST',
  SELF: 'SELF',
} as const;
export type BookingMemberType = (typeof BookingMemberType)[keyof typeof BookingMemberType];

export const BookingMemberTypeLabels: Readonly<Record<BookingMemberType, string>> = {
  USER_GUEST: 'Guest',
  COLLEAGUE: 'Colleague',
  CORPORATE_GUEST: 'External Guest',
  SELF: 'Self',
};

/** Whose part of a desk booking is cancelled. */
export const ReservationMemberType = { SELF: 'SELF', GUEST: 'GUEST' } as const;
export type ReservationMemberType =
  (typeof ReservationMemberType)[keyof typeof ReservationMemberType];
