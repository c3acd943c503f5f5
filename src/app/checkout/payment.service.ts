import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, catchError, map, type Observable } from 'rxjs';

import type { ApiResponse } from '../core/api/api-response.model';
import { apiUrl } from '../core/api/api-url';
import { asMemberNeedingData } from '../core/api/as-member';
import {
  InterceptorHttpParams,
  needingData,
  SideEffectType,
} from '../core/api/interceptor-http-params';
import { ErrorService } from '../core/errors/error.service';
import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import { getCouponCodeSuccessModalConfig } from './payment-parser';
import type {
  BestCouponInfo,
  CampaignPromoList,
  Cart,
  CartItemInput,
  CartItemSwitchRequest,
  CheckoutTransaction,
  PricePlanList,
  TransactionCompleteRequest,
} from './payment.model';

/** Calls the server about carts, and about the transactions that pay for them. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  private readonly http = inject(HttpClient);
  private readonly errors = inject(ErrorService);

  /** The message about an applied coupon, for the order summary of that cart to show. */
  private readonly couponSuccess = new BehaviorSubject<{
    cartId: string;
    config: GenericStatusModalConfig;
  } | null>(null);

  createCart(request: { items: CartItemInput[] }): Observable<ApiResponse<Cart>> {
    return this.http.post<ApiResponse<Cart>>(
      apiUrl`/order/app/cart/create`,
      request,
      asMemberNeedingData,
    );
  }

  updateCart(cartId: string, request: CartItemSwitchRequest): Observable<ApiResponse<Cart>> {
    return this.http.patch<ApiResponse<Cart>>(
      apiUrl`/order/app/cart/${cartId}/item/switch`,
      request,
      needingData,
    );
  }

  getCart(cartId: string): Observable<ApiResponse<Cart>> {
    return this.http.get<ApiResponse<Cart>>(apiUrl`/order/app/cart/${cartId}`, needingData);
  }

  /** Removes the GST details from the cart when there is no `gstId`. */
  updateCartGst(cartId: string, gstId?: string | null): Observable<ApiResponse<Cart>> {
    return this.http
      .put<ApiResponse<Cart>>(apiUrl`/order/app/cart/${cartId}/gst`, { gstId })
      .pipe(catchError(this.errors.handleError));
  }

  removeCartGst(cartId: string): Observable<ApiResponse<Cart>> {
    return this.http
      .delete<ApiResponse<Cart>>(apiUrl`/order/app/cart/${cartId}/gst`, needingData)
      .pipe(catchError(this.errors.handleError));
  }

  getBestCouponInfo(cartId: string): Observable<ApiResponse<BestCouponInfo>> {
    return this.http.get<ApiResponse<BestCouponInfo>>(
      apiUrl`/order/app/cart/${cartId}/best-coupon`,
    );
  }

  getCheckoutCoupons(cartId: string): Observable<ApiResponse<CampaignPromoList>> {
    return this.http.get<ApiResponse<CampaignPromoList>>(apiUrl`/order/app/cart/${cartId}/coupon`);
  }

  updateCartCoupon(cartId: string, couponCode: string): Observable<ApiResponse<Cart>> {
    return this.http.patch<ApiResponse<Cart>>(
      apiUrl`/order/app/cart/${cartId}/coupon`,
      {
        couponCode,
      },
      needingData,
    );
  }

  removeCartCoupon(cartId: string): Observable<ApiResponse<Cart>> {
    return this.http
      .delete<ApiResponse<Cart>>(apiUrl`/order/app/cart/${cartId}/coupon`, needingData)
      .pipe(catchError(this.errors.handleError));
  }

  getPricePlanList(): Observable<ApiResponse<PricePlanList>> {
    return this.http.get<ApiResponse<PricePlanList>>(
      apiUrl`/order/app/priceplan/list/`,
      needingData,
    );
  }

  initiateCartCheckout(cartId: string): Observable<ApiResponse<CheckoutTransaction>> {
    return this.http.post<ApiResponse<CheckoutTransaction>>(
      apiUrl`/order/app/transaction/${cartId}/initiate`,
      {},
      needingData,
    );
  }

  completeCartCheckout(request: TransactionCompleteRequest): Observable<ApiResponse> {
    return this.http.post<ApiResponse>(apiUrl`/order/app/transaction/complete`, request, {
      params: new InterceptorHttpParams({
        // The app may send this call automatically: a 403 must not open the sign-in over what the member is doing.
        interceptorMetadata: {
          sideEffectType: [SideEffectType.WALLET_BALANCE],
          pass403Callback: true,
        },
      }),
    });
  }

  postCouponCodeSuccess(
    cartId: string,
    details: { couponCode: string; discountAmount: number },
  ): void {
    this.couponSuccess.next({ cartId, config: getCouponCodeSuccessModalConfig(details) });
  }

  getCheckoutModalConfig(cartId: string): Observable<GenericStatusModalConfig | null> {
    return this.couponSuccess.pipe(
      map((message) => (message?.cartId === cartId ? message.config : null)),
    );
  }

  resetCheckoutModalConfig(): void {
    this.couponSuccess.next(null);
  }
}
