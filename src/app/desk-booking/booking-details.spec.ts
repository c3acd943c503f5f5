import { expect, it } from 'vitest';

import type { DatewiseCancellationPolicy } from '../reservations/desks/desk-prebooking.model';
import { getCancellableDescription, getMappedDatesTimings } from './booking-details';

const FRIDAY = '2027-03-05T00:00:00+05:30';
const SATURDAY = '2027-03-06T00:00:00+05:30';
const free = { cancellable: true, deadline: '2027-03-04T18:30:00+05:30' };
const NEVER = 'This booking is non-cancellable';

it.each<[string, { isFreeTrial?: boolean; dates: string[] }, DatewiseCancellationPolicy, string]>([
  [
    'a date with time left',
    { dates: [FRIDAY] },
    { [FRIDAY]: free },
    'Free cancellation before 04 Mar, 06:30 pm',
  ],
  ['a date too near', { dates: [FRIDAY] }, { [FRIDAY]: { ...free, cancellable: false } }, NEVER],
  ['a free trial', { dates: [FRIDAY], isFreeTrial: true }, { [FRIDAY]: free }, NEVER],
  ['a date without terms', { dates: [FRIDAY] }, { [SATURDAY]: free }, ''],
  [
    'several dates',
    { dates: [FRIDAY, SATURDAY] },
    { [FRIDAY]: free },
    'Cancellation policy for individual dates is different',
  ],
])('tells whether %s can be cancelled', (_, prebooking, policy, text) => {
  expect(getCancellableDescription(prebooking, policy)).toBe(text);
});

it('has no hours for a weekday that is usually closed', () => {
  const fridays = { 5: { startTime: 540, endTime: 1230 } };
  expect(getMappedDatesTimings([FRIDAY, SATURDAY], fridays)).toEqual([
    { label: 'Fri, 05 Mar 2027', value: '09:00 AM - 08:30 PM' },
    { label: 'Sat, 06 Mar 2027', value: '' },
  ]);
});
