import { expect, it } from 'vitest';

import { withMonths } from './booking-list';

const booking = (_id: string, year: number, month: number, day: number) => ({
  reservation: {
    _id,
    // Midnight in the workspace's time, as the server writes it.
    reservationDate: new Date(Date.UTC(year, month - 1, day, -5, -30)).toISOString(),
  },
});

it('the list of bookings shows a heading, such as "Feb 2027", only where the month changes', () => {
  const list = [
    booking('a', 2027, 1, 30),
    booking('b', 2027, 1, 31),
    booking('c', 2027, 2, 2),
    booking('d', 2028, 2, 2),
  ];
  expect(withMonths(list).map(({ month }) => month)).toEqual(['', '', 'Feb 2027', 'Feb 2028']);
});
