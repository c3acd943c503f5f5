/*
 * Runs the confirmation of a desk booking against replaced neighbours and checks what reaches
 * analytics, navigation and the failure handler. WalletConfirmationService is not replaced, so
 * these tests cover its flow together with the callbacks that the tested service hands to it. Each
 * test sets the server's answer first, then awaits the confirmation, then looks at the mocks.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { NEVER, type Observable, of, throwError } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { DeskFailureService } from '../reservations/desks/desk-failure.service';
import { TavloReservationService } from '../reservations/desks/tavlo-reservation.service';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { ReservationService } from '../reservations/reservation.service';
import { TavloReservationConfirmationService } from './tavlo-reservation-confirmation.service';

const reservation = (_id: string, type: string, campaignPromoCode = '') => ({
  _id,
  reservationDate: '2027-03-05',
  member: { type },
  campaignPromoCode,
});
const workspace = { _id: 'cedar', slug: 'cedar-court', name: 'Cedar', buildingName: 'Court' };

describe('A booking paid from the wallet', () => {
  // The fake desk service reads this variable when it is called, so a test must assign it before
  // it calls confirm. NEVER sends nothing and does not complete.
  let answer: Observable<unknown> = NEVER;
  const desks = { confirmDeskBooking: () => answer };
  const failures = { handleDeskReservationError: vi.fn() };
  const analytics = { trackBookingSuccess: vi.fn(), track: vi.fn() };
  const reservations = { postReservationConfirmation: vi.fn(), setBookingListUpdate: vi.fn() };

  const pages = { navigateRoot: vi.fn() };

  const confirm = () =>
    TestBed.inject(TavloReservationConfirmationService).confirmDeskReservationWithWallet(
      'prebooking',
    );

  beforeEach(() => {
    // The mocks are created once for the whole block. Without this reset, calls from earlier tests
    // would break checks such as toHaveBeenCalledOnce and not.toHaveBeenCalled.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: TavloReservationService, useValue: desks },
        { provide: DeskFailureService, useValue: failures },
        { provide: AnalyticsService, useValue: analytics },
        { provide: ReservationService, useValue: reservations },
        { provide: NavController, useValue: pages },
      ],
    });
  });

  it('is reported to analytics with the number of guests and colleagues', async () => {
    // Four reservations count as four days, although they share one date here. Both guest types
    // add up to 2, the colleague makes 1, and "SELF" belongs to neither count. Only the second
    // entry has a promo code, so the search for an offer has to go past the empty one before it.
    const booked = [
      reservation('1', 'SELF'),
      reservation('2', 'USER_GUEST', 'DAILY10'),
      reservation('3', 'CORPORATE_GUEST'),
      reservation('4', 'COLLEAGUE'),
    ];
    answer = of({ success: true, data: { batchId: 'batch', workspace, reservations: booked } });
    await confirm();
    const report = {
      noOfDays: 4,
      noOfGuests: 2,
      noOfColleagues: 1,
      workspaceName: 'Cedar - Court',
      workspaceOfferApplied: 'DAILY10',
      bookingId: ['1', '2', '3', '4'],
    };
    expect(analytics.trackBookingSuccess).toHaveBeenCalledWith(expect.objectContaining(report));
    expect(reservations.postReservationConfirmation).toHaveBeenCalledOnce();
  });

  it('opens the success page even if the server sends only the id of the booking', async () => {
    // The missing workspace and reservations are logged as an error. The stub keeps console.error
    // silent during this test.
    vi.spyOn(console, 'error').mockReturnValue();
    answer = of({ success: true, data: { batchId: 'batch' } });
    await confirm();
    expect(pages.navigateRoot).toHaveBeenCalledWith('/tavlo/book/success/batch');
    // An empty event is enough here: the missing details must not stop the success page from
    // opening.
    expect(analytics.trackBookingSuccess).toHaveBeenCalledWith({});
  });

  // Each row holds the name of the case, the server's answer, the reason expected in analytics and
  // the workspace id expected by the failure handler. Only the first answer contains a workspace,
  // so the other rows expect no id. The last two rows cover the same status once as a normal
  // answer and once as an error of the stream.
  it.each<[string, Observable<unknown>, string, string | undefined]>([
    [
      'the server refuses the booking with a reason',
      of({ success: false, data: { workspace }, errors: [{ errorCode: 'INVENTORY' }] }),
      'INVENTORY',
      'cedar',
    ],
    [
      'the server refuses the booking without a reason',
      of({ success: false, errors: [] }),
      'UNKNOWN_ERROR',
      undefined,
    ],
    [
      'the session expires while the app confirms the booking',
      of({ status: 401 }),
      'UNKNOWN_ERROR',
      undefined,
    ],
    [
      'the session has already expired',
      throwError(() => ({ status: 401 })),
      'UNKNOWN_ERROR',
      undefined,
    ],
  ])('shows an error message if %s', async (_, given, reason, workspaceId) => {
    answer = given;
    await confirm();
    // The second argument holds the details that go with the error. toEqual treats a property that
    // is undefined like a missing one, so the rows without a workspace match too.
    expect(failures.handleDeskReservationError.mock.lastCall?.[1]).toEqual({ workspaceId });
    expect(analytics.track).toHaveBeenCalledWith(
      'BOOKING_FAILED',
      expect.objectContaining({ reason }),
    );
    expect(analytics.trackBookingSuccess).not.toHaveBeenCalled();
    expect(pages.navigateRoot).not.toHaveBeenCalled();
  });

  // In these cases the app cannot tell whether the booking was made. They must neither open the
  // success page nor look like a plain refusal, so they expect an error code of their own.
  it.each<[string, Observable<unknown>]>([
    ['gets lost', throwError(() => new Error('offline'))],
    ['is empty', of(null)],
    ['contains no booking', of({ success: true, data: {} })],
  ])("ends with a message about an unknown result if the server's answer %s", async (_, given) => {
    answer = given;
    await confirm();
    expect(pages.navigateRoot).not.toHaveBeenCalled();
    expect(failures.handleDeskReservationError.mock.lastCall?.[0]).toEqual({
      errorCode: 'CONFIRM_API_HTTP_ERROR',
    });
    // The booking may exist in spite of the bad answer, so the booking list has to be notified as
    // well, exactly once.
    expect(reservations.setBookingListUpdate).toHaveBeenCalledOnce();
  });
});
