import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { REFUND_NOTE } from '../checkout/booking-failure-modals';
import { CartEntityType } from '../checkout/payment.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { TavloReservationService } from '../reservations/desks/tavlo-reservation.service';
import { ReservationService } from '../reservations/reservation.service';
import { DeskPurchase } from './desk-purchase';

const held = { success: true, data: { deskPrebooking: {} } };
const soldOut = { success: false, errors: [{ errorCode: 'INVENTORY' }], data: held.data };
const unpaid = { success: true, data: {} };
const booked = { success: true, data: { batchId: 'b1' } };
const failedBefore = { success: true, data: { error: { errorCode: 'INVENTORY' } } };
const expired = { status: 404, error: { success: false, reason: 'It has expired' } };

const readBookingsAgain = vi.fn();

/** Plays the server's answers about the desks. Null stands for no answer. */
function desksWith(status: object | null, summary: object | null): DeskPurchase {
  const answer = (reply: object | null) => () =>
    reply && !('status' in reply) ? of(reply) : throwError(() => reply ?? 'no connection');
  readBookingsAgain.mockClear();
  TestBed.configureTestingModule({
    providers: [
      {
        provide: TavloReservationService,
        useValue: {
          getDeskPrebookingStatus: answer(status),
          getDeskPrebookingSummary: answer(summary),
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
  return TestBed.inject(DeskPurchase);
}

const item = { _id: 'p1', entityType: CartEntityType.DESK_PREBOOKING };

it.each([
  ['the desks are had', true, booked, 'SHOWN'],
  ['one of them has gone to somebody else', true, failedBefore, 'REFUSED'],
  ['the server refuses with a failed call', true, expired, 'REFUSED'],
  ['no answer', true, null, undefined],
  ['an unheard payment after one that did not book', false, failedBefore, undefined],
  ['an unheard payment that has booked all the same', false, booked, 'SHOWN'],
])('after paying: %s', async (_, isAccepted, status, outcome) => {
  expect((await desksWith(status, null).getOutcome(item, isAccepted))?.type).toBe(outcome);
  expect(readBookingsAgain).toHaveBeenCalledTimes(outcome ? 1 : 0);
});

it.each([
  ['Sold Out!', failedBefore],
  ['Booking Not Confirmed', { success: false }],
  // This answer does not say whether there is a booking.
  ['Booking status in progress', expired],
])('after paying without a booking, the member reads "%s"', async (heading, status) => {
  const outcome = await desksWith(status, null).getOutcome(item, true);
  expect(outcome).toMatchObject({ message: { heading, instruction: REFUND_NOTE } });
});

it('a paid booking is shown, also when its price was missing in an earlier reply', async () => {
  const deskPrebooking = { _id: 'p1', workspace: {}, dates: [], members: [] };
  const purchase = desksWith(booked, { success: true, data: { deskPrebooking } });
  await expect(firstValueFrom(purchase.getPanel(item))).rejects.toThrow();
  expect((await purchase.getOutcome(item, true))?.type).toBe('SHOWN');
});

it.each([
  ['desks that are still held', unpaid, held, undefined],
  ['one of them sold out meanwhile', unpaid, soldOut, 'REFUSED'],
  ['refused without a word', unpaid, { success: false }, 'REFUSED'],
  ['booked by now', booked, soldOut, 'SHOWN'],
  ['other dates after an earlier payment that did not book', failedBefore, held, undefined],
  ['no answer', null, null, undefined],
])('before paying: %s', async (_, status, summary, obstacle) => {
  expect((await desksWith(status, summary).getObstacle(item))?.type).toBe(obstacle);
});

it('tells why nothing is to be paid, also when the refusal is a failed call', async () => {
  const obstacle = await desksWith(unpaid, expired).getObstacle(item);
  expect(obstacle).toMatchObject({ message: { description: 'It has expired' } });
});
