import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, firstValueFrom, map, type Observable, of } from 'rxjs';

import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
} from '../catalogue/workspaces-parser';
import { AnalyticsService } from '../core/analytics/analytics.service';
import type { BookingEventProps } from '../core/analytics/booking-event-props.model';
import { isExpiredSession, isGoodReply } from '../core/api/reply';
import { GlobalService } from '../core/common/global.service';
import { BookingMemberType } from '../reservations/booking-member-type';
import { ProductType } from '../core/constants/product-type';
import { ReservationModalAction, UNKNOWN_ERROR_REASON } from '../checkout/booking-failure-modals';
import { ReservationService } from '../reservations/reservation.service';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';
import { CartEntityType, type CartItem, PaymentMode } from '../checkout/payment.model';
import type { Purchase, PurchasePanel } from '../checkout/purchase';
import { getDeskReservationErrorModalConfig } from '../reservations/desks/desk-failure-modals';
import { getConfirmationHttpErrorModalConfig } from '../checkout/booking-failure-modals';
import type {
  DeskPrebookingSummary,
  DeskReservationError,
} from '../reservations/desks/desk-prebooking.model';
import { TavloReservationService } from '../reservations/desks/tavlo-reservation.service';

const CONFIRMING = 'Confirming the booking. Please do not close or reload the screen.';

/** A desk booking that is paid in rupees. */
@Injectable()
export class DeskPurchase implements Purchase {
  private readonly desks = inject(TavloReservationService);
  private readonly reservations = inject(ReservationService);
  private readonly analytics = inject(AnalyticsService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private summary?: DeskPrebookingSummary;

  readonly entityType = CartEntityType.DESK_PREBOOKING;
  readonly product = ProductType.INDIVIDUAL;
  readonly creditsLabel = 'Booking Amount';

  getPanel({ _id }: CartItem): Observable<PurchasePanel | null> {
    return this.desks.getDeskPrebookingSummary(_id).pipe(
      map((reply) => {
        if (!isGoodReply(reply)) {
          return null;
        }
        this.summary = reply.data;
        const { workspace } = reply.data.deskPrebooking;
        return {
          heading: getWorkspaceDisplayName(workspace),
          subheading: getFormattedWorkspaceLocation(workspace),
          credits: reply.data.pricing.netAmount,
        };
      }),
      catchError(() => of(null)),
    );
  }

  /** Asks once whether the payment has become a booking. */
  async finish({ _id }: CartItem, goOn: () => void): Promise<void> {
    const status = await this.global.showWhile(
      CONFIRMING,
      firstValueFrom(this.desks.getDeskPrebookingStatus(_id).pipe(catchError(() => of(null)))),
    );
    if (isExpiredSession(status)) {
      return;
    }
    if (!status) {
      // The money is gone and the booking may be there: the Bookings tab tells.
      this.trackFailure(UNKNOWN_ERROR_REASON);
      this.statusModal.setAndOpen({
        config: getConfirmationHttpErrorModalConfig(),
        onClose: () => void this.pages.navigateForward('/tabs/bookings'),
      });
      return;
    }
    const batchId = status.success && !status.data?.error && status.data?.batchId;
    if (batchId) {
      const booking = bookingEventOf(this.summary);
      this.analytics.trackBookingSuccess(booking);
      this.reservations.postReservationConfirmation(booking);
      await this.pages.navigateRoot(['/tavlo/book/success', batchId]);
    } else {
      this.explain(status.data?.error ?? status.errors?.[0], goOn);
    }
  }

  private explain(error: DeskReservationError | undefined, goOn: () => void): void {
    this.trackFailure(error?.errorCode ?? UNKNOWN_ERROR_REASON);
    this.statusModal.setAndOpen({
      config: getDeskReservationErrorModalConfig(error),
      onClose: ({ clickedButtonConfig }) => {
        if (clickedButtonConfig?.id === ReservationModalAction.FEED) {
          void this.pages.navigateRoot('/tabs/feed');
        } else {
          goOn();
        }
      },
    });
  }

  private trackFailure(reason: string): void {
    this.analytics.track('BOOKING_FAILED', {
      reason,
      product: this.product,
      paymentMode: PaymentMode.INR_PAYMENT,
    });
  }
}

/** Without a summary the event says what it can. */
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
