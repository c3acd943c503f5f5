import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import type { CampaignPromoList } from '../payment.model';

/** What a coupon is applied to: a cart, or a booking that is not made yet. */
export interface CouponSource {
  readonly title: string;
  /** The route parameter with the id of the cart or booking. */
  readonly idParam: string;
  /** Shown for an empty code. Without this text, the app sends the empty code to the server. */
  readonly emptyCodeMessage?: string;
  getCoupons(id: string): Observable<ApiResponse<CampaignPromoList>>;
  /** After a success, the page under the coupons page shows a message about the coupon. */
  applyCoupon(id: string, code: string): Observable<ApiResponse>;
}

export const COUPON_SOURCE = new InjectionToken<CouponSource>('coupon source');
