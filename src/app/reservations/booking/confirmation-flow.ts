import { InjectionToken, type Type } from '@angular/core';
import type { Observable } from 'rxjs';

import type { BookingFlow } from '../../checkout/booking/booking-flow';
import type { CouponSource } from '../../checkout/booking/coupon-source';
import type { CampaignPromoCoupon, CouponConfig } from '../../checkout/payment.model';
import type { ApiResponse } from '../../core/api/api-response.model';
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

/** A booking in the making, as the page of its price sees it; each product has its own. */
export interface ConfirmationFlow<Summary = unknown> extends BookingFlow, CouponSource {
  /** Draws the booking and how its price comes about, from the input `summary`. */
  readonly details: Type<unknown>;
  /** Says itself why a call has failed. */
  getSummary(id: string): Observable<ApiResponse<Summary>>;
  priceOf(summary: Summary): BookingPrice;
  /** Who pays; the member's own account shows its balance. */
  accountOf(summary: Summary): ProductType | null;
  countOffers(coupons: readonly CampaignPromoCoupon[]): number;
  removeCoupon(id: string, code: string): Observable<ApiResponse>;
  /** Whether a coupon was applied since the last time. */
  takeNewCoupon(): boolean;
  report(id: string, report: ConfirmationReport): void;
}

export const CONFIRMATION_FLOW = new InjectionToken<ConfirmationFlow>('confirmation flow');
