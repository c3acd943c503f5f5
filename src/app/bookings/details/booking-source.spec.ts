import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';

import { Refusal } from '../../core/api/reply';
import { MrReservationService } from '../../reservations/meeting-rooms/mr-reservation.service';
import { ReservationService } from '../../reservations/reservation.service';
import { DeskBookingSource, RoomBookingSource } from './booking-source';

it.each<[typeof DeskBookingSource | typeof RoomBookingSource, object | null, string]>([
  [DeskBookingSource, null, 'desk'],
  [DeskBookingSource, {}, 'desk'],
  [RoomBookingSource, null, 'room'],
  [RoomBookingSource, {}, 'room'],
])(
  'getRecord() fails if the server sends $1 instead of a $2 booking',
  async (source, reservation) => {
    const reply = () => of({ success: true, data: { reservation } });
    TestBed.configureTestingModule({
      providers: [
        { provide: ReservationService, useValue: { getReservationById: reply } },
        { provide: MrReservationService, useValue: { getMeetingRoomReservationDetail: reply } },
      ],
    });
    const record = TestBed.inject<DeskBookingSource | RoomBookingSource>(source).getRecord('b1');
    await expect(firstValueFrom<unknown>(record)).rejects.toBeInstanceOf(Refusal);
  },
);
