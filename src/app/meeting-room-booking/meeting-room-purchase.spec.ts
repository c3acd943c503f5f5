import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { expect, it } from 'vitest';

import { CartEntityType } from '../checkout/payment.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { MrReservationService } from '../reservations/meeting-rooms/mr-reservation.service';
import { ReservationService } from '../reservations/reservation.service';
import { MeetingRoomPurchase } from './meeting-room-purchase';

const good = { success: true };
const gone = { success: true, data: { error: { type: 'INVENTORY', subType: 'UNAVAILABLE' } } };

it.each([
  ['the room is had', true, good, false, 'SHOWN'],
  ['the room has gone to somebody else', true, gone, false, 'REFUSED'],
  ['the server refuses', true, { success: false }, false, 'REFUSED'],
  ['no answer, but a booking', true, null, true, 'SHOWN'],
  ['no answer at all', true, null, false, undefined],
  ['an unheard payment of a held room', false, good, false, undefined],
  ['an unheard payment that has booked all the same', false, good, true, 'SHOWN'],
])('after paying: %s', async (_, isConfirmed, status, isBooked, outcome) => {
  TestBed.configureTestingModule({
    providers: [
      {
        provide: MrReservationService,
        useValue: {
          getMRBookingStatus: () => (status ? of(status) : throwError(() => 'no connection')),
          isBooked: () => of(isBooked),
        },
      },
      { provide: AnalyticsService, useValue: { trackBookingSuccess: () => undefined } },
      { provide: ReservationService, useValue: { postReservationConfirmation: () => undefined } },
    ],
  });
  const item = { _id: 'r1', entityType: CartEntityType.MEETING_ROOM_RESERVATION };
  const found = await TestBed.inject(MeetingRoomPurchase).getOutcome(item, isConfirmed);
  expect(found?.type).toBe(outcome);
});
