import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { ProductType } from '../core/constants/product-type';
import { ErrorTrackingService } from '../core/errors/error-tracking.service';
import { ErrorService } from '../core/errors/error.service';
import { ReservationService } from './reservation.service';

describe('ReservationService', () => {
  const analytics = { track: vi.fn() };
  const errors = { handleError: vi.fn(() => throwError(() => 'toast')) };
  const errorTracking = { debugError: vi.fn() };
  let service: ReservationService;
  let server: HttpTestingController;

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: AnalyticsService, useValue: analytics },
        { provide: ErrorService, useValue: errors },
        { provide: ErrorTrackingService, useValue: errorTracking },
      ],
    });
    service = TestBed.inject(ReservationService);
    server = TestBed.inject(HttpTestingController);
  });

  it('encodes special characters of an id in the address of a call', () => {
    service.getBookingSuccessShareContent(ProductType.MEETING_ROOM, 'a/b').subscribe();
    service.fetchPostBookingActions('', 'x&y').subscribe();
    const urls = server.match(() => true).map(({ request }) => request.urlWithParams);
    expect(urls).toEqual([
      expect.stringMatching(/\/reservations\/meeting-room\/app\/v2\/a%2Fb\/share$/),
      expect.stringMatching(/\/post-booking\?batchId=&reservationId=x%26y$/),
    ]);
  });

  it('reloadBookingsOnce() reloads the list only once for each booking', () => {
    const read = vi.fn();
    service.getBookingListUpdate().subscribe(read);
    for (const id of ['desk', 'room', 'desk', 'room']) service.reloadBookingsOnce(id);
    expect(read).toHaveBeenCalledTimes(2);
  });

  it('refuses to share a booking without an id', () => {
    const reply = vi.fn();
    service.getBookingSuccessShareContent(ProductType.INDIVIDUAL, '').subscribe(reply);
    expect(reply).toHaveBeenCalledWith({
      success: false,
      reason: 'Something went wrong, please try again later!',
    });
    expect(errorTracking.debugError).toHaveBeenCalledTimes(1);
    server.verify();
  });

  it.each<[object | null, number, string]>([
    [
      { success: true, data: { isEligibleForEventTracking: true } },
      1,
      'an event if the server asks for it',
    ],
    [
      { success: true, data: { isEligibleForEventTracking: false } },
      0,
      'no event if the server asks for none',
    ],
    [{ success: false }, 0, 'no event if the server refuses the call'],
    [null, 0, 'no event if the server has an error'],
  ])('postReservationConfirmation() tracks $2', (body, reports) => {
    service.postReservationConfirmation({});
    server
      .expectOne((request) => request.url.endsWith('/reservations/app/v2/events'))
      .flush(body, body ? undefined : { status: 500, statusText: 'failed' });
    expect(analytics.track).toHaveBeenCalledTimes(reports);
    expect(errors.handleError).not.toHaveBeenCalled();
  });

  it('reports a cancelled booking to analytics with the number of guests and colleagues', () => {
    service.postReservationCancellation({
      bookingId: ['r1'],
      isFreeTrial: true,
      cancelledDate: '2026-03-20',
      members: [
        { type: 'SELF' },
        { type: 'USER_GUEST' },
        { type: 'CORPORATE_GUEST' },
        { type: 'COLLEAGUE' },
      ],
    });
    expect(analytics.track).toHaveBeenCalledWith(
      'BOOKING_CANCELLED',
      expect.objectContaining({
        bookingType: 'Free Trial',
        cancelledDate: ['2026-03-20'],
        noOfGuests: 2,
        noOfColleagues: 1,
      }),
    );
  });
});
