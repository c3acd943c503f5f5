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
const trackBookingSuccess = vi.fn();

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
  return TestBed.inject(DeskPurchase);
}

const item = { _id: 'p1', entityType: CartEntityType.DESK_PREBOOKING };

it.each([
  ['returns the booking if the server confirms it', true, booked, 'SHOWN'],
  ['returns a refusal if a desk has sold out', true, failedBefore, 'REFUSED'],
  ['returns a refusal if the server answers with status 404', true, expired, 'REFUSED'],
  ['returns null if the server does not answer', true, null, undefined],
  [
    'returns null if the server reports only that an earlier payment has failed',
    false,
    failedBefore,
    undefined,
  ],
  ['returns the booking even if the answer to the payment got lost', false, booked, 'SHOWN'],
])('getOutcome() %s', async (_, isAccepted, status, outcome) => {
  expect((await desksWith(status, null).getOutcome(item, isAccepted))?.type).toBe(outcome);
  expect(readBookingsAgain).toHaveBeenCalledTimes(outcome ? 1 : 0);
});

it.each<[string, object, string]>([
  ['Sold Out!', failedBefore, 'the desk has sold out'],
  ['Booking Not Confirmed', { success: false }, 'the booking is refused without a reason'],
  // This answer does not say whether there is a booking.
  ['Booking status in progress', expired, 'the server answers with status 404'],
])('a member who has paid reads "%s" and a refund note if $2', async (heading, status) => {
  const outcome = await desksWith(status, null).getOutcome(item, true);
  expect(outcome).toMatchObject({ message: { heading, instruction: REFUND_NOTE } });
});

it('getOutcome() returns the booking even if getPanel() has failed because of a missing price', async () => {
  const deskPrebooking = { _id: 'p1', workspace: {}, dates: [], members: [] };
  const purchase = desksWith(booked, { success: true, data: { deskPrebooking } });
  await expect(firstValueFrom(purchase.getPanel(item))).rejects.toThrow();
  expect((await purchase.getOutcome(item, true))?.type).toBe('SHOWN');
});

it('getOutcome() reports the workspace and the days to analytics even if the app was restarted after the payment', async () => {
  const dates = ['2027-03-05'];
  const deskPrebooking = { _id: 'p1', workspace: { _id: 'w1' }, dates, members: [] };
  const summary = { success: true, data: { deskPrebooking, pricing: { netAmount: 550 } } };
  await desksWith(booked, summary).getOutcome(item, true);
  expect(trackBookingSuccess).toHaveBeenLastCalledWith(
    expect.objectContaining({ workspaceId: 'w1', reservationDates: dates }),
  );
});

it.each([
  ['allows the payment if the desks are still available', unpaid, held, undefined],
  ['prevents the payment if a desk has sold out', unpaid, soldOut, 'REFUSED'],
  [
    'prevents the payment if the server refuses the prebooking without a reason',
    unpaid,
    { success: false },
    'REFUSED',
  ],
  ['returns the booking if the member has already booked the desks', booked, soldOut, 'SHOWN'],
  ['allows the payment even if an earlier payment has failed', failedBefore, held, undefined],
  ['allows the payment if the server does not answer', null, null, undefined],
])('getObstacle() %s', async (_, status, summary, obstacle) => {
  expect((await desksWith(status, summary).getObstacle(item))?.type).toBe(obstacle);
});

it("getObstacle() returns a message with the server's reason if the server refuses with a 404", async () => {
  const obstacle = await desksWith(unpaid, expired).getObstacle(item);
  expect(obstacle).toMatchObject({ message: { description: 'It has expired' } });
});
