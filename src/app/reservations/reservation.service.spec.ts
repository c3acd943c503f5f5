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

  it('sends the id of a link as one part of the address', () => {
    service.getBookingSuccessShareContent(ProductType.MEETING_ROOM, 'a/b').subscribe();
    service.fetchPostBookingActions('', 'x&y').subscribe();
    const urls = server.match(() => true).map(({ request }) => request.urlWithParams);
    expect(urls).toEqual([
      expect.stringMatching(/\/reservations\/meeting-room\/app\/v2\/a%2Fb\/share$/),
      expect.stringMatching(/\/post-booking\?batchId=&reservationId=x%26y$/),
    ]);
  });

  it('has the bookings read once for each that is still to be confirmed, however often it is asked for', () => {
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

  it.each([
    [{ success: true, data: { isEligibleForEventTracking: true } }, 1],
    [{ success: true, data: { isEligibleForEventTracking: false } }, 0],
    [{ success: false }, 0],
    [null, 0],
  ])('reports a booking only when the server wants it: %o', (body, reports) => {
    service.postReservationConfirmation({});
    server
      .expectOne((request) => request.url.endsWith('/reservations/app/v2/events'))
      .flush(body, body ? undefined : { status: 500, statusText: 'failed' });
    expect(analytics.track).toHaveBeenCalledTimes(reports);
    expect(errors.handleError).not.toHaveBeenCalled();
  });

  it('counts guests of both kinds and colleagues of a cancelled booking', () => {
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
