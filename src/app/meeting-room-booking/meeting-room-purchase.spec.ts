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
      { provide: AnalyticsService, useValue: { trackBookingSuccess: () => undefined } },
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
  ['the room is had', true, good, null, 'SHOWN'],
  ['the room has gone to somebody else', true, gone, null, 'REFUSED'],
  ['the server refuses', true, { success: false }, null, 'REFUSED'],
  ['the server refuses to say, and the room is not booked', true, expired, held, 'REFUSED'],
  ['the server refuses to say, and the room cannot be read', true, expired, null, undefined],
  ['the server refuses to say, but it is booked', true, expired, booked, 'SHOWN'],
  ['no answer, but a booking', true, null, booked, 'SHOWN'],
  ['no answer at all', true, null, null, undefined],
  ['an unheard payment of a held room', false, good, held, undefined],
  ['a refused payment of a room that was cancelled', false, null, cancelled, undefined],
  ['an unheard payment that has booked all the same', false, good, booked, 'SHOWN'],
])('after paying: %s', async (_, isConfirmed, status, summary, outcome) => {
  const found = await roomWith(status, summary).getOutcome(item, isConfirmed);
  expect(found?.type).toBe(outcome);
  expect(readBookingsAgain).toHaveBeenCalledTimes(outcome ? 1 : 0);
});

it.each([
  ['Booking Not Confirmed', cancelled],
  ['Booking status in progress', held],
  ['Booking status in progress', expired],
  ['Booking status in progress', { success: false }],
])('after paying, when the status is refused, the member reads "%s"', async (heading, summary) => {
  const outcome = await roomWith(expired, summary).getOutcome(item, true);
  expect(outcome).toMatchObject({ message: { heading, instruction: REFUND_NOTE } });
});

it('a paid room is shown, also when its price was missing in an earlier reply', async () => {
  const reservation = {
    _id: 'r1',
    reservationDate: '2027-03-05',
    slot: { startTimeInMinutes: 600, endTimeInMinutes: 660 },
    workspace: {},
    meetingroominventory: {},
  };
  const purchase = roomWith(good, { success: true, data: { reservation } });
  await expect(firstValueFrom(purchase.getPanel(item))).rejects.toThrow();
  expect((await purchase.getOutcome(item, true))?.type).toBe('SHOWN');
});

it.each([
  ['a held room', held, undefined],
  ['one that is booked by now', booked, 'SHOWN'],
  ['one that was cancelled', cancelled, 'REFUSED'],
  ['one that is refused without a word', { success: false }, 'REFUSED'],
  ['no answer', null, undefined],
])('before paying: %s', async (_, summary, obstacle) => {
  expect((await roomWith(null, summary).getObstacle(item))?.type).toBe(obstacle);
});

it('tells why nothing is to be paid, also when the refusal is a failed call', async () => {
  const obstacle = await roomWith(null, expired).getObstacle(item);
  expect(obstacle).toMatchObject({ message: { description: 'It has expired' } });
});
