import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of, throwError } from 'rxjs';

import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
} from '../catalogue/workspaces-parser';
import { REFUND_NOTE, UNKNOWN_ERROR_REASON } from '../checkout/booking-failure-modals';
import { CartEntityType, type CartItem } from '../checkout/payment.model';
import type { Purchase, PurchaseOutcome, PurchasePanel } from '../checkout/purchase';
import { AnalyticsService } from '../core/analytics/analytics.service';
import type { BookingEventProps } from '../core/analytics/booking-event-props.model';
import { answerOrNull, answerOrRefusal } from '../core/api/answer';
import type { InterceptorMetadata } from '../core/api/interceptor-http-params';
import { isGoodReply, refusalIn } from '../core/api/reply';
import { ProductType } from '../core/constants/product-type';
import type { QuietOption } from '../core/errors/error.service';
import { workspaceTime } from '../core/time/workspace-time';
import { BookingMemberType } from '../reservations/booking-member-type';
import { getDeskReservationErrorModalConfig } from '../reservations/desks/desk-failure-modals';
import type {
  DeskPrebookingStatus,
  DeskPrebookingSummary,
  DeskReservationError,
} from '../reservations/desks/desk-prebooking.model';
import {
  type DeskReply,
  TavloReservationService,
} from '../reservations/desks/tavlo-reservation.service';
import { ReservationService } from '../reservations/reservation.service';
import { datesText } from './booking-cards';

/** A desk booking that is paid in rupees. */
@Injectable({ providedIn: 'root' })
export class DeskPurchase implements Purchase {
  private readonly desks = inject(TavloReservationService);
  private readonly reservations = inject(ReservationService);
  private readonly analytics = inject(AnalyticsService);
  /** The booking as `getPanel` last loaded it. */
  private summary?: DeskPrebookingSummary;

  readonly entityType = CartEntityType.DESK_PREBOOKING;
  readonly product = ProductType.INDIVIDUAL;
  readonly creditsLabel = 'Booking Amount';
  readonly waitText = 'Confirming the booking. Please do not close or reload the screen.';

  getPanel(
    { _id }: CartItem,
    options: QuietOption & InterceptorMetadata = {},
  ): Observable<PurchasePanel | null> {
    return this.desks.getDeskPrebookingSummary(_id, options).pipe(
      map((reply) => {
        if (!isGoodReply(reply)) {
          return null;
        }
        const { workspace, dates, members } = reply.data.deskPrebooking;
        const panel = {
          heading: getWorkspaceDisplayName(workspace),
          lines: [
            getFormattedWorkspaceLocation(workspace),
            `${datesText(dates)} · ${members.length === 1 ? '1 member' : `${members.length} members`}`,
          ],
          credits: reply.data.pricing.netAmount,
          goods: [
            _id,
            ...dates.map((date) => `${workspace._id} ${workspaceTime(date).toDateString()}`),
          ],
        };
        // Set this last: without `pricing`, the code above throws an error, and `getOutcome` would throw one, too.
        this.summary = reply.data;
        return panel;
      }),
    );
  }

  async getOutcome(item: CartItem, isAccepted: boolean): Promise<PurchaseOutcome | null> {
    const { _id } = item;
    const status = await answerOrNull(
      this.desks.getDeskPrebookingStatus(_id).pipe(catchError(unclearIfRefused)),
    );
    const { batchId, error } = status?.data ?? {};
    if (batchId && !error) {
      this.reservations.setBookingListUpdate();
      void this.announce(item);
      return bookedAs(batchId);
    }
    const isRefused = isAccepted && (error !== undefined || status?.success === false);
    if (!isRefused) {
      this.reservations.reloadBookingsOnce(_id);
      return null;
    }
    this.reservations.setBookingListUpdate();
    return refusedAs(error ?? status?.errors?.[0], REFUND_NOTE);
  }

  /** Ignores an `error` in the status: it is about an earlier payment, and the dates may have changed since. */
  async getObstacle({ _id }: CartItem): Promise<PurchaseOutcome | null> {
    const [status, summary] = await Promise.all([
      answerOrNull(this.desks.getDeskPrebookingStatus(_id)),
      answerOrRefusal(this.desks.getDeskPrebookingSummary(_id, { isQuiet: true })),
    ]);
    const { batchId, error } = status?.data ?? {};
    if (batchId && !error) {
      return bookedAs(batchId);
    }
    if (summary?.success !== false) {
      return null;
    }
    const { workspace } = summary.data?.deskPrebooking ?? {};
    const beganOn = workspace && `/tavlo/book/${workspace._id}`;
    const unexplained = { errorCode: 'PROCESSING_ERROR', errorMessage: summary.reason } as const;
    return { ...refusedAs(summary.errors?.[0] ?? unexplained), beganOn };
  }

  /** Reports the booking to analytics. The member does not wait for this. */
  private async announce(item: CartItem): Promise<void> {
    const isLoaded = () => this.summary?.deskPrebooking._id === item._id;
    if (!isLoaded()) {
      // The app was restarted after the payment.
      await answerOrNull(this.getPanel(item, { isQuiet: true, pass403Callback: true }));
    }
    const booking = bookingEventOf(isLoaded() ? this.summary : undefined);
    this.analytics.trackBookingSuccess(booking);
    this.reservations.postReservationConfirmation(booking);
  }
}

/**
 * When the server refuses to send the status (4xx), nobody knows whether there is a booking. Returns an error whose
 * message sends the member to the list of bookings.
 */
function unclearIfRefused(failure: unknown): Observable<DeskReply<DeskPrebookingStatus>> {
  return refusalIn(failure)
    ? of({ success: false, errors: [{ errorCode: 'CONFIRM_API_HTTP_ERROR' }] })
    : throwError(() => failure);
}

function refusedAs(refusal?: DeskReservationError, refundNote?: string) {
  const message = getDeskReservationErrorModalConfig(refusal);
  return {
    type: 'REFUSED' as const,
    reason: refusal?.errorCode ?? UNKNOWN_ERROR_REASON,
    message: { ...message, instruction: refundNote ?? message.instruction },
  };
}

function bookedAs(batchId: string): PurchaseOutcome {
  return { type: 'SHOWN', page: `/tavlo/book/success/${encodeURIComponent(batchId)}` };
}

/** Without a summary, the event contains only the product and the booking type. */
function bookingEventOf(summary?: DeskPrebookingSummary): BookingEventProps {
  const common = { product: ProductType.INDIVIDUAL, bookingType: 'Subscription' };
  if (!summary) {
    return common;
  }
  const { deskPrebooking, reservationConfig, pricing } = summary;
  const { workspace, members, dates } = deskPrebooking;
  const countOf = (...types: BookingMemberType[]) =>
    members.filter(({ type }) => types.includes(type)).length;
  return {
    ...common,
    isMultidateReservation: String(reservationConfig?.isMultidateReservationEnabled ?? false),
    reservationDates: dates,
    noOfDays: dates.length,
    noOfGuests: countOf(BookingMemberType.CORPORATE_GUEST, BookingMemberType.USER_GUEST),
    noOfColleagues: countOf(BookingMemberType.COLLEAGUE),
    workspaceId: workspace._id,
    workspaceSlug: workspace.slug,
    workspaceName: getWorkspaceDisplayName(workspace),
    spaceType: workspace.spaceType,
    workspaceOfferApplied: pricing.appliedCoupon?.couponConfig.code,
  };
}
