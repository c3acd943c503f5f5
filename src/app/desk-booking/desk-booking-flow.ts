import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Observable, tap } from 'rxjs';

import { DeskFailureService } from '../reservations/desks/desk-failure.service';
import type {
  DeskPrebookingSummary,
  DeskReservationError,
} from '../reservations/desks/desk-prebooking.model';
import { CorporateDeskBookingAction, type PaymentSummary } from '../checkout/payment-summary.model';
import { TavloReservationService } from '../reservations/desks/tavlo-reservation.service';
import {
  type CampaignPromoCoupon,
  type CampaignPromoList,
  CartEntityType,
  PaymentMode,
} from '../checkout/payment.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import type { ApiErrorItem, ApiResponse } from '../core/api/api-response.model';
import { ProductType } from '../core/constants/product-type';
import type {
  BookingFlow,
  BookingPrice,
  ConfirmationReport,
} from '../reservations/booking/booking-flow';
import { TavloConfirmationDetailsComponent } from './components/tavlo-confirmation-details.component';
import { TavloReservationConfirmationService } from './tavlo-reservation-confirmation.service';

/** Adapts a desk prebooking to the shared pages for the price and the payment. */
@Injectable({ providedIn: 'root' })
export class DeskBookingFlow implements BookingFlow<DeskPrebookingSummary> {
  private readonly desks = inject(TavloReservationService);
  private readonly confirmation = inject(TavloReservationConfirmationService);
  private readonly failures = inject(DeskFailureService);
  private readonly analytics = inject(AnalyticsService);

  readonly product = ProductType.INDIVIDUAL;
  readonly entityType = CartEntityType.DESK_PREBOOKING;
  readonly idParam = 'deskPrebookingId';
  readonly title = 'Workspace Offers';
  readonly details = TavloConfirmationDetailsComponent;
  readonly couponAppliedSuccessModalToggle$ = new BehaviorSubject(false);

  eventIds(deskPrebookingId: string): { deskPrebookingId: string } {
    return { deskPrebookingId };
  }

  confirmPath(id: string): string {
    return `/tavlo/book/confirm/${id}`;
  }

  getPaymentSummary(id: string): Observable<ApiResponse<PaymentSummary>> {
    return this.desks.getDeskPrebookingPaymentSummary(id);
  }

  showRefusal(_id: string, errors: readonly ApiErrorItem[] | undefined, onClose: () => void): void {
    this.failures.handleDeskReservationError(errors?.[0] as DeskReservationError | undefined, {
      callback: onClose,
    });
  }

  confirmWithWallet(id: string): Promise<void> {
    return this.confirmation.confirmDeskReservationWithWallet(id);
  }

  getCoupons(id: string): Observable<ApiResponse<CampaignPromoList>> {
    return this.desks.getTavloReservationCampaignPromo(id);
  }

  applyCoupon(id: string, code: string): Observable<ApiResponse> {
    return this.desks.addDeskPrebookingCoupon(id, code).pipe(
      tap(({ success }) => {
        this.couponAppliedSuccessModalToggle$.next(success);
      }),
    );
  }

  removeCoupon(id: string, code: string): Observable<ApiResponse> {
    return this.desks.removeDeskPrebookingCoupon(id, code);
  }

  countOffers(coupons: readonly CampaignPromoCoupon[]): number {
    return coupons.length;
  }

  getSummary(id: string): Observable<ApiResponse<DeskPrebookingSummary>> {
    return this.desks.getDeskPrebookingSummary(id) as Observable<
      ApiResponse<DeskPrebookingSummary>
    >;
  }

  priceOf({ pricing }: DeskPrebookingSummary): BookingPrice {
    return pricing;
  }

  accountOf({ deskPrebooking }: DeskPrebookingSummary): ProductType {
    return deskPrebooking.selectedAccount;
  }

  trackStep(deskPrebookingId: string, report: ConfirmationReport): void {
    const { step, isTeamBalanceTooLow, appliedCode, eligibleCodes, credits } = report;
    const about = { product: this.product, deskPrebookingId, ...credits };
    if (step === 'READY') {
      if (isTeamBalanceTooLow) {
        this.analytics.track('BOOKING_ACTION_NEEDED', {
          product: this.product,
          bookingType: 'Subscription',
          reason: CorporateDeskBookingAction.CORPORATE_LOW_BALANCE,
        });
      }
      this.analytics.track('BOOKING_CONFIRM_PAGE_VIEWED', {
        ...about,
        workspaceOffersApplicable: eligibleCodes,
      });
    } else if (step === 'CONFIRM') {
      this.analytics.track('BOOKING_PROCEED_CLICKED', {
        ...about,
        paymentMode: PaymentMode.DOVUZEVAVE,
        workspaceOfferApplied: appliedCode,
      });
    }
  }
}
