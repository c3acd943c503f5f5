import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import type { CampaignPromoList } from '../payment.model';

/** The thing that a coupon is for: a cart or a booking in the making. */
export interface CouponSource {
  readonly title: string;
  /** The route parameter that names it. */
  readonly idParam: string;
  /** Said instead of sending no code at all; without it the server says so. */
  readonly emptyCodeMessage?: string;
  getCoupons(id: string): Observable<ApiResponse<CampaignPromoList>>;
  /** After a success the page below knows what to celebrate. */
  applyCoupon(id: string, code: string): Observable<ApiResponse>;
}

export const COUPON_SOURCE = new InjectionToken<CouponSource>('coupon source');
