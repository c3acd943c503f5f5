import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { expect, it } from 'vitest';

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

it.each([
  ['desks that are still held', unpaid, held, undefined],
  ['one of them sold out meanwhile', unpaid, soldOut, 'REFUSED'],
  ['booked by now', booked, soldOut, 'SHOWN'],
  ['other dates after an earlier payment that did not book', failedBefore, held, undefined],
  ['no answer', null, null, undefined],
])('before paying: %s', async (_, status, summary, obstacle) => {
  const answer = (reply: unknown) => () => (reply ? of(reply) : throwError(() => 'no connection'));
  TestBed.configureTestingModule({
    providers: [
      {
        provide: TavloReservationService,
        useValue: {
          getDeskPrebookingStatus: answer(status),
          getDeskPrebookingSummary: answer(summary),
        },
      },
      { provide: AnalyticsService, useValue: {} },
      { provide: ReservationService, useValue: {} },
    ],
  });
  const item = { _id: 'p1', entityType: CartEntityType.DESK_PREBOOKING };
  expect((await TestBed.inject(DeskPurchase).getObstacle(item))?.type).toBe(obstacle);
});
