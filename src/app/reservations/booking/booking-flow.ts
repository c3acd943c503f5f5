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
  /** Before the coupon. */
  sellingAmount?: number;
  appliedCoupon?: { couponConfig: CouponConfig };
}

/** What a product's reports may want to know of the page. */
export interface ConfirmationReport {
  /** READY: prices are there. PROCEED leads to the ways to pay, CONFIRM books at once. */
  moment: 'READY' | 'FAILED' | 'PROCEED' | 'CONFIRM';
  eligibleCodes: readonly string[];
  appliedCode?: string;
  /** Only of the member's own wallet. */
  credits: { creditsRequired?: number; creditsBalance?: number };
  /** The team's balance does not cover the booking. */
  isTeamShort: boolean;
}

/** A booking in the making, from its price to its payment. Each product has one, provided above its pages. */
export interface BookingFlow<Summary = unknown> extends CouponSource {
  readonly product: ProductType;
  /** What a cart calls it. */
  readonly entityType: CartEntityType;
  /** Draws the booking and how its price comes about, from the input `summary`. */
  readonly details: Type<unknown>;
  /** True from an applied coupon until the page of the price has celebrated it. */
  readonly couponAppliedSuccessModalToggle$: BehaviorSubject<boolean>;
  /** Refused on the page of its payment, where the member has read why: that of its price only leads on. */
  refusedId?: string;
  /** How events name the booking. */
  eventIds(id: string): { deskPrebookingId: string } | { reservationId: string };
  /** Where a recharge leads back to. */
  confirmPath(id: string): string;

  /** Says itself why a call has failed, as the next one does. */
  getSummary(id: string): Observable<ApiResponse<Summary>>;
  getPaymentSummary(id: string): Observable<ApiResponse<PaymentSummary>>;
  /** Why there is nothing to pay; `onClose` follows when the member has read it. */
  explain(id: string, errors: readonly ApiErrorItem[] | undefined, onClose: () => void): void;

  priceOf(summary: Summary): BookingPrice;
  /** Who pays; the member's own account shows its balance. */
  accountOf(summary: Summary): ProductType | null;
  countOffers(coupons: readonly CampaignPromoCoupon[]): number;
  removeCoupon(id: string, code: string): Observable<ApiResponse>;

  /** Books for `credits` of the wallet. Then the booked page is open, or the member reads why it is not. */
  confirmWithWallet(id: string, credits?: number): Promise<void>;
  report(id: string, report: ConfirmationReport): void;
}

export const BOOKING_FLOW = new InjectionToken<BookingFlow>('booking flow');
