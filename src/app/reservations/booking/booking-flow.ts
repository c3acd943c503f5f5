import { InjectionToken, type Type } from '@angular/core';
import type { BehaviorSubject, Observable } from 'rxjs';

import type { CouponSource } from '../../checkout/coupons/coupon-source';
import type { PaymentSummary } from '../../checkout/payment-summary.model';
import type {
  CampaignPromoCoupon,
  CartEntityType,
  CouponConfig,
} from '../../checkout/payment.model';
import type { ApiErrorItem, ApiResponse } from '../../core/api/api-response.model';
import type { ProductType } from '../../core/constants/product-type';

/** In credits. */
export interface BookingPrice {
  netAmount?: number;
  discount?: number;
  /** Before the coupon is deducted. */
  sellingAmount?: number;
  appliedCoupon?: { couponConfig: CouponConfig };
}

/** What the page "Confirm Booking" reports, so that each product can send its own analytics events. */
export interface ConfirmationReport {
  /** READY: prices have loaded. PROCEED: the payment page opens. CONFIRM: a team pays, so the page books at once. */
  step: 'READY' | 'FAILED' | 'PROCEED' | 'CONFIRM';
  eligibleCodes: readonly string[];
  appliedCode?: string;
  /** Empty unless the wallet is the member's own. */
  credits: { creditsRequired?: number; creditsBalance?: number };
  isTeamBalanceTooLow: boolean;
}

/** Adapts a product to the shared pages for price and payment. Provided in the routes of each product. */
export interface BookingFlow<Summary = unknown> extends CouponSource {
  readonly product: ProductType;
  /** The type of the booking as an item of a cart. */
  readonly entityType: CartEntityType;
  /** The component that shows the booking and how its price is calculated. It gets the input `summary`. */
  readonly details: Type<unknown>;
  /** True after the member has applied a coupon, so that the page "Confirm Booking" congratulates them. */
  readonly couponAppliedSuccessModalToggle$: BehaviorSubject<boolean>;
  /** The id of a booking that was refused on the payment page. The page "Confirm Booking" under it then closes, too. */
  refusedId?: string;
  /** The booking's id under the name that analytics events use. */
  eventIds(id: string): { deskPrebookingId: string } | { reservationId: string };
  /** The path of the page "Confirm Booking", to which the member also returns after a recharge. */
  confirmPath(id: string): string;

  /** Shows a message when the call fails. So does `getPaymentSummary`. */
  getSummary(id: string): Observable<ApiResponse<Summary>>;
  getPaymentSummary(id: string): Observable<ApiResponse<PaymentSummary>>;
  /** Shows why the booking cannot be paid for. `onClose` runs when the member closes the message. */
  showRefusal(id: string, errors: readonly ApiErrorItem[] | undefined, onClose: () => void): void;

  priceOf(summary: Summary): BookingPrice;
  /** The account that pays. When it is the member's own, the page shows its balance. */
  accountOf(summary: Summary): ProductType | null;
  countOffers(coupons: readonly CampaignPromoCoupon[]): number;
  removeCoupon(id: string, code: string): Observable<ApiResponse>;

  /** Pays from the wallet, and opens the page "Booking Confirmed!" or shows why not. `credits` is for analytics. */
  confirmWithWallet(id: string, credits?: number): Promise<void>;
  trackStep(id: string, report: ConfirmationReport): void;
}

export const BOOKING_FLOW = new InjectionToken<BookingFlow>('booking flow');
