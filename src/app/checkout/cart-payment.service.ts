import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, type Observable, of } from 'rxjs';

import { AnalyticsService } from '../core/analytics/analytics.service';
import type { ApiResponse } from '../core/api/api-response.model';
import { isExpiredSession } from '../core/api/reply';
import { GlobalService } from '../core/common/global.service';
import { PaymentErrorMessages } from './payment-error-messages';
import type { GatewayPaymentError } from './payment-gateway.model';
import { PaymentGatewayService } from './payment-gateway.service';
import {
  type Cart,
  type CheckoutTransaction,
  PaymentProvider,
  type TransactionCompleteRequest,
} from './payment.model';
import { PaymentService } from './payment.service';

/** How a payment ended. Nothing to say when the member has read why, or has closed the sheet. */
export type PaymentOutcome =
  | { type: 'PAID' }
  | { type: 'STOPPED' }
  /** The money may be gone without the server knowing of it. */
  | { type: 'UNCONFIRMED'; message: string };

const STOPPED: PaymentOutcome = { type: 'STOPPED' };

/** Takes a cart from "Proceed to pay" to the money. */
@Injectable({ providedIn: 'root' })
export class CartPaymentService {
  private readonly payments = inject(PaymentService);
  private readonly gateway = inject(PaymentGatewayService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  /** Also for a page that is opened anew while a payment runs. */
  private isPaying = false;
  /** By cart: the money has been taken, but the server does not know of it yet. */
  private readonly uncompleted = new Map<string, TransactionCompleteRequest>();

  async pay(cart: Cart, credits = 0): Promise<PaymentOutcome> {
    if (this.isPaying) {
      return STOPPED;
    }
    this.isPaying = true;
    try {
      return await this.payOnce(cart, credits);
    } finally {
      this.isPaying = false;
    }
  }

  private async payOnce(cart: Cart, credits: number): Promise<PaymentOutcome> {
    const { totalAmount } = cart.cartConfig.summary;
    this.analytics.track('OVRA_PAYMENT_INITIATED', {
      credits,
      totalAmount,
      ...eventPropertiesOf(cart),
    });

    const request = this.uncompleted.get(cart._id) ?? (await this.takeMoney(cart));
    return request ? this.complete(cart, request) : STOPPED;
  }

  private async takeMoney(cart: Cart): Promise<TransactionCompleteRequest | null> {
    const transaction = await this.initiate(cart);
    if (!transaction?.transactionId) {
      return null;
    }
    const { transactionId, providerId } = transaction;
    if (providerId === PaymentProvider.ZERO_AMT_TX) {
      return { transactionId };
    }
    const request = await this.payInSheet(cart, { ...transaction, transactionId });
    if (request) {
      this.uncompleted.set(cart._id, request);
    }
    return request;
  }

  private async initiate(cart: Cart): Promise<CheckoutTransaction | undefined> {
    const reply = await this.global.showWhile(
      'Creating Checkout Order. Please Wait...',
      firstAnswer(this.payments.initiateCartCheckout(cart._id)),
    );
    if (isExpiredSession(reply)) {
      return undefined;
    }
    if (!reply?.success) {
      const reason = reply?.reason || PaymentErrorMessages.initiate;
      void this.global.presentToast(reason);
      this.trackFailure(cart, reason);
    } else if (!reply.data?.transactionId) {
      void this.global.presentToast(PaymentErrorMessages.createCheckoutPaymentError);
    }
    return reply?.success ? reply.data : undefined;
  }

  private async payInSheet(
    cart: Cart,
    { transactionId, razorpayOrderId }: CheckoutTransaction & { transactionId: string },
  ): Promise<TransactionCompleteRequest | null> {
    const amount = cart.cartConfig.summary.totalAmount;
    const event = { ...eventPropertiesOf(cart), razorpayOrderId, paymentId: transactionId };
    try {
      const result = await firstValueFrom(
        this.gateway.paymentGatewayCheckout({
          recharge: { amount },
          payment: { _id: transactionId, orderId: razorpayOrderId },
          additionalInfo: { amount },
        }),
        { defaultValue: null },
      );
      if (!result) {
        return null;
      }
      this.analytics.track('GATEWAY_PAYMENT_SUCCESS', event);
      return {
        pgPaymentId: result.response.razorpay_payment_id,
        pgSignature: result.response.razorpay_signature,
        transactionId,
        pgOrderId: razorpayOrderId,
      };
    } catch (failure) {
      const error = failure as GatewayPaymentError;
      void this.global.presentToast(error.displayErrorMessage);
      this.analytics.track('GATEWAY_PAYMENT_FAILURE', {
        ...event,
        reason: error.eventErrorMessage,
        code: error.code,
        step: error.step,
        source: error.source,
      });
      return null;
    }
  }

  private async complete(cart: Cart, request: TransactionCompleteRequest): Promise<PaymentOutcome> {
    const reply = await this.global.showWhile(
      'Payment is in the process. Please do not close or reload the screen.',
      firstAnswer(this.payments.completeCartCheckout(request)),
    );
    if (isExpiredSession(reply)) {
      // The page is gone; without a word the member would book, and pay, again.
      if (request.pgPaymentId) {
        void this.global.presentToast(PaymentErrorMessages.reservationPaymentFailure, true);
      }
      return STOPPED;
    }
    if (!reply?.success) {
      const message = reply?.reason || PaymentErrorMessages.reservationPaymentFailure;
      this.trackFailure(cart, message);
      return { type: 'UNCONFIRMED', message };
    }
    this.uncompleted.delete(cart._id);
    this.analytics.track('OVRA_PAYMENT_SUCCESS', {
      totalAmount: cart.cartConfig.summary.totalAmount,
      ...eventPropertiesOf(cart),
    });
    return { type: 'PAID' };
  }

  private trackFailure(cart: Cart, reason: string): void {
    const { couponCode } = eventPropertiesOf(cart);
    this.analytics.track('OVRA_PAYMENT_FAILURE', { couponCode, reason });
  }
}

function eventPropertiesOf({ cartConfig }: Cart) {
  return {
    entityType: cartConfig.items[0]?.entityType ?? '',
    couponCode: cartConfig.couponConfig?.code || 'N/A',
  };
}

/** Null for a call that got no answer. */
function firstAnswer<T>(call: Observable<ApiResponse<T>>): Promise<ApiResponse<T> | null> {
  return firstValueFrom(call.pipe(catchError(() => of(null))));
}
