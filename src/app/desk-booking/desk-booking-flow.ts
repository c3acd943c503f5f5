import { inject, Injectable } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';

import type { BookingFlow } from '../checkout/booking/booking-flow';
import type { CouponSource } from '../checkout/booking/coupon-source';
import { DeskFailureService } from '../reservations/desks/desk-failure.service';
import type { DeskReservationError } from '../reservations/desks/desk-prebooking.model';
import type { PaymentSummary } from '../checkout/payment-summary.model';
import { TavloReservationService } from '../reservations/desks/tavlo-reservation.service';
import type { CampaignPromoList } from '../checkout/payment.model';
import type { ApiErrorItem, ApiResponse } from '../core/api/api-response.model';
import { ProductType } from '../core/constants/product-type';
import { TavloReservationConfirmationService } from './tavlo-reservation-confirmation.service';

/** A desk prebooking as the shared steps of payment and coupons see it. */
@Injectable({ providedIn: 'root' })
export class DeskBookingFlow implements BookingFlow, CouponSource {
  private readonly desks = inject(TavloReservationService);
  private readonly confirmation = inject(TavloReservationConfirmationService);
  private readonly failures = inject(DeskFailureService);

  readonly product = ProductType.INDIVIDUAL;
  readonly idParam = 'deskPrebookingId';
  readonly title = 'Workspace Offers';

  eventIds(deskPrebookingId: string): { deskPrebookingId: string } {
    return { deskPrebookingId };
  }

  confirmPath(id: string): string {
    return `/tavlo/book/confirm/${id}`;
  }

  getPaymentSummary(id: string): Observable<ApiResponse<PaymentSummary>> {
    return this.desks.getDeskPrebookingPaymentSummary(id);
  }

  explain(errors: readonly ApiErrorItem[] | undefined, onClose: () => void): void {
    this.failures.handleDeskReservationError(errors?.[0] as DeskReservationError | undefined, {
      callback: onClose,
    });
  }

  confirmWithWallet(id: string): Observable<string | null> {
    return this.confirmation
      .confirmDeskReservationWithWallet(id)
      .pipe(
        map(({ success, data }) =>
          success ? `/tavlo/book/success/${encodeURIComponent(data?.batchId ?? '')}` : null,
        ),
      );
  }

  getCoupons(id: string): Observable<ApiResponse<CampaignPromoList>> {
    return this.desks.getTavloReservationCampaignPromo(id);
  }

  applyCoupon(id: string, code: string): Observable<ApiResponse> {
    return this.desks.addDeskPrebookingCoupon(id, code).pipe(
      tap(({ success }) => {
        if (success) {
          this.desks.couponAppliedSuccessModalToggle$.next(true);
        }
      }),
    );
  }
}
