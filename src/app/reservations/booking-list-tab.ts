export const BookingListTab = { UPCOMING: 'UPCOMING', OTHERS: 'OTHERS' } as const;
export type BookingListTab = (typeof BookingListTab)[keyof typeof BookingListTab];
