import { describe, expect, it } from 'vitest';

import {
  getParsedSelectedCalendarDates,
  parseBookingSuccessResponse,
  parseCorporateColleagues,
  parseMemberReservationCancellation,
} from './desk-booking-parser';
import type { Colleague } from './desk-prebooking.model';

it('getParsedSelectedCalendarDates() returns only the chosen dates that are available', () => {
  const calendar = [
    { date: '2027-03-05T00:00+05:30', status: 'Available' },
    { date: '2027-03-06T00:00+05:30', status: 'Unavailable' },
    { date: '2027-03-07T00:00+05:30', status: 'Available' },
  ];
  const chosen = ['2027-03-06T09:00+05:30', '2027-03-05T09:00+05:30'];
  expect(getParsedSelectedCalendarDates(calendar, chosen)).toEqual([calendar[0]]);
});

describe('a chosen colleague', () => {
  const colleague = (eligibility: Colleague['eligibility']): Colleague => ({
    _id: 'ira',
    name: 'Ira',
    eligibility,
  });

  it.each<[string, Colleague['eligibility'], object]>([
    [
      'ticked and can be removed if the colleague may join the booking',
      { isEligible: true },
      { isChecked: true, disabled: false },
    ],
    [
      'ticked and can be removed if the server does not say whether the colleague may join',
      undefined,
      { isChecked: true, disabled: false },
    ],
    [
      'disabled, with a tick and "Already added", if the colleague already has a booking',
      { isEligible: false, reason: { code: 'BOOKING_ALREADY_EXISTS' } },
      { isChecked: true, disabled: true, label: 'Already added' },
    ],
    [
      "disabled and shows the server's reason if the colleague may not join the booking",
      { isEligible: false, reason: { code: 'CREDIT_LIMIT', message: 'No credits until May' } },
      { isChecked: false, disabled: true, label: 'No credits until May' },
    ],
  ])('is %s', (_, eligibility, { label, ...ticked }: { label?: string }) => {
    const [row] = parseCorporateColleagues(
      [colleague(eligibility)],
      [{ _id: 'ira', type: 'SELF' }],
    );
    expect(row?.checkboxConfig).toEqual({ name: 'Ira', ...ticked });
    expect(row?.ineligibleLabel).toBe(label);
  });
});

it("lists the desks that can be cancelled, with the member's own desk first", () => {
  const { active, cancelled } = parseMemberReservationCancellation({
    reservation: {
      _id: 'own',
      status: 'BOOKED',
      guestReservations: [{ _id: 'guest', type: 'USER_GUEST', status: 'Booked' }],
    },
    otherReservations: [
      { _id: 'colleague', type: 'COLLEAGUE', status: 'cancelled' },
      { _id: 'on the way', type: 'COLLEAGUE', status: 'ON GOING' },
      { _id: 'visited', type: 'COLLEAGUE', status: 'VISITED' },
    ],
  });
  expect(active.map(({ _id, typeLabel }) => [_id, typeLabel])).toEqual([
    ['own', 'Self'],
    ['guest', 'Guest'],
  ]);
  expect(cancelled.map(({ _id }) => _id)).toEqual(['colleague']);
});

it('shows a booked desk even if the workspace has no opening hours', () => {
  const booking = parseBookingSuccessResponse({
    workspace: {
      _id: 'cedar',
      name: 'Cedar',
      location: 'Indiranagar',
      city: 'Bengaluru',
    },
    reservations: [{ _id: 'booking', reservationDate: '2027-03-07' }],
  });
  expect(booking.reservations[0]?.formattedTime).toBe('');
  expect(booking.workspace.address).toBe('Indiranagar, Bengaluru');
  expect(booking.addressData.addressObj.connectivityDetails).toEqual([]);
});
