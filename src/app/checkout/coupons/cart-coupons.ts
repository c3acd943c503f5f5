import { inject, Injectable } from '@angular/core';
import { type Observable, tap } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { isGoodReply } from '../../core/api/reply';
import { CouponErrorMessages } from '../payment-error-messages';
import type { CouponSource } from './coupon-source';
import type { CampaignPromoList } from '../payment.model';
import { PaymentService } from '../payment.service';

@Injectable()
export class CartCoupons implements CouponSource {
  private readonly payments = inject(PaymentService);

  readonly title = 'Apply coupon/referral code';
  readonly idParam = 'cartId';
  readonly emptyCodeMessage = CouponErrorMessages.emptyCouponCode;

  getCoupons(cartId: string): Observable<ApiResponse<CampaignPromoList>> {
    return this.payments.getCheckoutCoupons(cartId);
  }

  applyCoupon(cartId: string, couponCode: string): Observable<ApiResponse> {
    return this.payments.updateCartCoupon(cartId, couponCode).pipe(
      tap((reply) => {
        if (isGoodReply(reply)) {
          this.payments.postCouponCodeSuccess(cartId, {
            couponCode,
            discountAmount: reply.data.cartConfig.summary.promotionDiscountAmount ?? 0,
          });
        }
      }),
    );
  }
}
