import { expect, it } from 'vitest';

import type { DatewiseCancellationPolicy } from '../reservations/desks/desk-prebooking.model';
import { getCancellableDescription, getMappedDatesTimings } from './booking-details';

const FRIDAY = '2027-03-05T00:00:00+05:30';
const SATURDAY = '2027-03-06T00:00:00+05:30';
const free = { cancellable: true, deadline: '2027-03-04T18:30:00+05:30' };
const NEVER = 'This booking is non-cancellable';

it.each<[string, { isFreeTrial?: boolean; dates: string[] }, DatewiseCancellationPolicy, string]>([
  [
    'shows the deadline if the member can cancel the booking',
    { dates: [FRIDAY] },
    { [FRIDAY]: free },
    'Free cancellation before 04 Mar, 06:30 pm',
  ],
  [
    'says "non-cancellable" if the member cannot cancel the booking',
    { dates: [FRIDAY] },
    { [FRIDAY]: { ...free, cancellable: false } },
    NEVER,
  ],
  [
    'says "non-cancellable" for a free trial',
    { dates: [FRIDAY], isFreeTrial: true },
    { [FRIDAY]: free },
    NEVER,
  ],
  [
    'is empty if the server sends no cancellation policy for the date',
    { dates: [FRIDAY] },
    { [SATURDAY]: free },
    '',
  ],
  [
    'says that each date has a different policy if the booking has several dates',
    { dates: [FRIDAY, SATURDAY] },
    { [FRIDAY]: free },
    'Cancellation policy for individual dates is different',
  ],
])('the text about cancelling %s', (_, prebooking, policy, text) => {
  expect(getCancellableDescription(prebooking, policy)).toBe(text);
});

it('the booking details show no opening hours for a weekday on which the workspace is closed', () => {
  const fridays = { 5: { startTime: 540, endTime: 1230 } };
  expect(getMappedDatesTimings([FRIDAY, SATURDAY], fridays)).toEqual([
    { label: 'Fri, 05 Mar 2027', value: '09:00 AM - 08:30 PM' },
    { label: 'Sat, 06 Mar 2027', value: '' },
  ]);
});
