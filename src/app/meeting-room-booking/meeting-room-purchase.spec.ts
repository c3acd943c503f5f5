import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { REFUND_NOTE } from '../checkout/booking-failure-modals';
import { CartEntityType } from '../checkout/payment.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { ReservationService } from '../reservations/reservation.service';
import { MeetingRoomPurchase } from './meeting-room-purchase';

const good = { success: true };
const gone = { success: true, data: { error: { type: 'INVENTORY', subType: 'UNAVAILABLE' } } };
const held = { success: true, data: { reservation: { bookingStatus: 'CREATED' } } };
const booked = { success: true, data: { reservation: { bookingStatus: 'BOOKED' } } };
const cancelled = { success: false, data: { error: { type: 'PROCESSING_ERROR' } } };
const item = { _id: 'r1', entityType: CartEntityType.MEETING_ROOM_RESERVATION };
const expired = { status: 404, error: { success: false, reason: 'It has expired' } };

const readBookingsAgain = vi.fn();
const trackBookingSuccess = vi.fn();

/** Plays the server's answers about the room. Null stands for no answer. */
function roomWith(status: object | null, summary: object | null): MeetingRoomPurchase {
  const answer = (reply: object | null) => () =>
    reply && !('status' in reply) ? of(reply) : throwError(() => reply ?? 'no connection');
  readBookingsAgain.mockClear();
  TestBed.configureTestingModule({
    providers: [
      {
        provide: MrReservationService,
        useValue: {
          getMRBookingStatus: answer(status),
          getMRBookingSummary: answer(summary),
        },
      },
      { provide: AnalyticsService, useValue: { trackBookingSuccess } },
      {
        provide: ReservationService,
        useValue: {
          postReservationConfirmation: () => undefined,
          setBookingListUpdate: readBookingsAgain,
          reloadBookingsOnce: () => undefined,
        },
      },
    ],
  });
  return TestBed.inject(MeetingRoomPurchase);
}

it.each([
  ['the page "Booking Confirmed!" if the server confirms the booking', true, good, null, 'SHOWN'],
  ['an error message if the room is no longer available', true, gone, null, 'REFUSED'],
  ['an error message if the server refuses the booking', true, { success: false }, null, 'REFUSED'],
  [
    'an error message if the status call is refused and the room is not booked',
    true,
    expired,
    held,
    'REFUSED',
  ],
  [
    'null (not known yet) if the status call is refused and the booking does not load',
    true,
    expired,
    null,
    undefined,
  ],
  [
    'the page "Booking Confirmed!" if the room is booked but the status call is refused',
    true,
    expired,
    booked,
    'SHOWN',
  ],
  [
    'the page "Booking Confirmed!" if the room is booked but the status call gets no answer',
    true,
    null,
    booked,
    'SHOWN',
  ],
  ['null (not known yet) if the server does not answer', true, null, null, undefined],
  [
    'null (not known yet) if the payment is not accepted yet and the room is only held',
    false,
    good,
    held,
    undefined,
  ],
  [
    'null (not known yet) if the payment is not accepted yet, even if the booking is cancelled',
    false,
    null,
    cancelled,
    undefined,
  ],
  [
    'the page "Booking Confirmed!" if the room is booked before the payment is accepted',
    false,
    good,
    booked,
    'SHOWN',
  ],
])('getOutcome returns %s', async (_, isConfirmed, status, summary, outcome) => {
  const found = await roomWith(status, summary).getOutcome(item, isConfirmed);
  expect(found?.type).toBe(outcome);
  expect(readBookingsAgain).toHaveBeenCalledTimes(outcome ? 1 : 0);
});

it.each<[string, object, string]>([
  ['Booking Not Confirmed', cancelled, 'the booking is cancelled'],
  ['Booking status in progress', held, 'the room is only held'],
  ['Booking status in progress', expired, 'the booking has expired'],
  ['Booking status in progress', { success: false }, 'the server refuses to send the booking'],
])(
  'after payment, shows "%s" if the server refuses to send the status and $2',
  async (heading, summary) => {
    const outcome = await roomWith(expired, summary).getOutcome(item, true);
    expect(outcome).toMatchObject({ message: { heading, instruction: REFUND_NOTE } });
  },
);

const reservation = {
  _id: 'r1',
  reservationDate: '2027-03-05',
  slot: { startTimeInMinutes: 600, endTimeInMinutes: 660 },
  workspace: {},
  meetingroominventory: {},
};

it('getOutcome reports the day and the price to analytics even if the app was restarted after the payment', async () => {
  const summary = { success: true, data: { reservation, pricing: { netAmount: 340 } } };
  await roomWith(good, summary).getOutcome(item, true);
  expect(trackBookingSuccess).toHaveBeenLastCalledWith(
    expect.objectContaining({ reservationDates: ['2027-03-05'], price: 340 }),
  );
});

it('getOutcome returns the page "Booking Confirmed!" even if the server sent no price before the payment', async () => {
  const purchase = roomWith(good, { success: true, data: { reservation } });
  await expect(firstValueFrom(purchase.getPanel(item))).rejects.toThrow();
  expect((await purchase.getOutcome(item, true))?.type).toBe('SHOWN');
});

it.each([
  ['null if the room is held for the member', held, undefined],
  ['the page "Booking Confirmed!" if the room is already booked', booked, 'SHOWN'],
  ['an error message if the booking is cancelled', cancelled, 'REFUSED'],
  ['an error message if the server refuses to send the booking', { success: false }, 'REFUSED'],
  ['null if the server does not answer', null, undefined],
])('getObstacle returns %s', async (_, summary, obstacle) => {
  expect((await roomWith(null, summary).getObstacle(item))?.type).toBe(obstacle);
});

it("getObstacle returns the server's reason if the booking has expired", async () => {
  const obstacle = await roomWith(null, expired).getObstacle(item);
  expect(obstacle).toMatchObject({ message: { description: 'It has expired' } });
});
