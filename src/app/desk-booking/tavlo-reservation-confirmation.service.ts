import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, filter, type Observable, tap } from 'rxjs';

import { getWorkspaceDisplayName } from '../catalogue/workspaces-parser';
import { DeskFailureService } from '../reservations/desks/desk-failure.service';
import {
  type DeskBookingConfirmation,
  type DeskReservationError,
  DeskReservationErrorCode,
} from '../reservations/desks/desk-prebooking.model';
import {
  type DeskReply,
  TavloReservationService,
} from '../reservations/desks/tavlo-reservation.service';
import { PaymentMode } from '../checkout/payment.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import type { BookingEventProps } from '../core/analytics/booking-event-props.model';
import { isExpiredSession } from '../core/api/reply';
import { BookingMemberType } from '../reservations/booking-member-type';
import { ProductType } from '../core/constants/product-type';
import { UNKNOWN_ERROR_REASON } from '../checkout/booking-failure-modals';
import { logError } from '../core/errors/console';
import { ReservationService } from '../reservations/reservation.service';

/** Turns a prebooking into a booking that is paid from the wallet. */
@Injectable({ providedIn: 'root' })
export class TavloReservationConfirmationService {
  private readonly desks = inject(TavloReservationService);
  private readonly failures = inject(DeskFailureService);
  private readonly reservations = inject(ReservationService);
  private readonly analytics = inject(AnalyticsService);

  /** Ends without a value when nobody knows whether there is a booking; the member has then read what to do. */
  confirmDeskReservationWithWallet(
    deskPrebookingId: string,
  ): Observable<DeskReply<DeskBookingConfirmation>> {
    return this.desks.confirmDeskBooking(deskPrebookingId).pipe(
      filter((reply) => !isExpiredSession(reply)),
      tap((reply) => {
        if (!isClear(reply)) {
          throw new Error('The confirmation says nothing');
        }
      }),
      catchError(() => {
        this.explain({ errorCode: DeskReservationErrorCode.CONFIRM_API_HTTP_ERROR });
        return EMPTY;
      }),
      tap(({ success, data, errors }) => {
        if (success) {
          this.announce(data);
        } else {
          // A refusal may leave out the workspace.
          this.explain(errors?.[0], (data as Partial<typeof data>)?.workspace?._id);
        }
      }),
    );
  }

  private announce(confirmation: DeskBookingConfirmation | undefined): void {
    const booking = parseSuccessEventPayload(confirmation);
    this.analytics.trackBookingSuccess(booking);
    this.reservations.postReservationConfirmation(booking);
  }

  private explain(error: DeskReservationError | undefined, workspaceId?: string): void {
    this.failures.handleDeskReservationError(error, { workspaceId });
    this.analytics.track('BOOKING_FAILED', {
      reason: error?.errorCode ?? UNKNOWN_ERROR_REASON,
      product: ProductType.INDIVIDUAL,
      paymentMode: PaymentMode.DOVUZEVAVE,
    });
  }
}

/** An answer that names neither a booking nor a refusal is as good as none. */
function isClear(reply: DeskReply<DeskBookingConfirmation> | null): boolean {
  return !!reply?.data?.batchId || reply?.success === false;
}

/** Empty when the server has confirmed without saying what. */
export function parseSuccessEventPayload(
  confirmation: Partial<DeskBookingConfirmation> | undefined,
): BookingEventProps {
  const { workspace, reservations } = confirmation ?? {};
  if (!workspace || !reservations) {
    logError('A confirmed booking without workspace or reservations');
    return {};
  }
  const countOf = (...types: BookingMemberType[]) =>
    reservations.filter(({ member }) => types.includes(member.type)).length;
  const offer = reservations.find(({ campaignPromoCode }) => campaignPromoCode);
  return {
    product: ProductType.INDIVIDUAL,
    reservationDates: reservations.map(({ reservationDate }) => reservationDate),
    noOfDays: reservations.length,
    noOfGuests: countOf(BookingMemberType.CORPORATE_GUEST, BookingMemberType.USER_GUEST),
    noOfColleagues: countOf(BookingMemberType.COLLEAGUE),
    bookingType: 'Subscription',
    workspaceId: workspace._id,
    workspaceSlug: workspace.slug,
    workspaceName: getWorkspaceDisplayName(workspace),
    spaceType: workspace.spaceType,
    ...(offer && { workspaceOfferApplied: offer.campaignPromoCode }),
    bookingId: reservations.map(({ _id }) => _id),
  };
}
