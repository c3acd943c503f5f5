import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { GlobalService } from '../core/common/global.service';
import type { QuietOption } from '../core/errors/error.service';
import { TavloReservationService } from './desks/tavlo-reservation.service';
import { MrReservationService } from './meeting-rooms/mr-reservation.service';
import { ReservationService } from './reservation.service';

it.each<[string, (options?: QuietOption) => Observable<unknown>]>([
  [
    'a desk booking',
    (options) => TestBed.inject(ReservationService).getReservationById('x', options),
  ],
  [
    'an unconfirmed desk booking',
    (options) => TestBed.inject(TavloReservationService).getDeskPrebookingSummary('x', options),
  ],
  [
    'a room booking',
    (options) => TestBed.inject(MrReservationService).getMeetingRoomReservationDetail('x', options),
  ],
  [
    'an unconfirmed room booking',
    (options) => TestBed.inject(MrReservationService).getMRBookingSummary('x', options),
  ],
])('if %s does not load, an error message appears, unless isQuiet is true', (_, getBooking) => {
  const presentToast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: GlobalService, useValue: { presentToast } },
    ],
  });
  const fail = (options?: QuietOption) => {
    const error = vi.fn();
    getBooking(options).subscribe({ error });
    TestBed.inject(HttpTestingController)
      .expectOne(() => true)
      .flush({ reason: 'Back at six' }, { status: 503, statusText: 'any' });
    return error;
  };

  expect(fail({ isQuiet: true })).toHaveBeenCalledWith(expect.objectContaining({ status: 503 }));
  expect(presentToast).not.toHaveBeenCalled();

  const text = 'An error occurred: Back at six';
  expect(fail()).toHaveBeenCalledWith(text);
  expect(presentToast).toHaveBeenCalledExactlyOnceWith(text, true);
});
