import { isStatus, ReservationStatus } from './reservation-status';

it.each([
  ['On Going', true],
  ['ON GOING', true],
  ['ONGOING', false],
  ['', false],
  [undefined, false],
])('"%s" is a booking under way: %s', (received, expected) => {
  expect(isStatus(received, ReservationStatus.VISITED, ReservationStatus.ONGOING)).toBe(expected);
});
