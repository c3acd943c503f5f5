import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { answerOrNull } from '../../core/api/answer';
import type { ApiResponse } from '../../core/api/api-response.model';
import { isGoodReply } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { UserService } from '../../core/session/user.service';
import {
  getConfirmationHttpErrorModalConfig,
  getPaymentErrorModalConfig,
  UNKNOWN_ERROR_REASON,
} from '../booking-failure-modals';
import { PaymentErrorMessages } from '../payment-error-messages';
import {
  type Cart,
  type CheckoutTransaction,
  PaymentProvider,
  type TransactionCompleteRequest,
} from '../payment.model';
import { PaymentService } from '../payment.service';
import type { PurchaseOutcome, PurchasePanel } from '../purchase';
import { PurchasesService } from '../purchases.service';
import { PaymentCheckService } from './payment-check.service';
import { PaymentCompletionService } from './payment-completion.service';
import type { GatewayPaymentError } from './payment-gateway.model';
import { PaymentGatewayService } from './payment-gateway.service';
import { PaymentOutcomeService } from './payment-outcome.service';
import { PaymentRetryService } from './payment-retry.service';
import { type PendingPayment, PendingPaymentsService } from './pending-payments.service';

/** Pays for the cart on the order summary. The rules are in `docs/decisions/payments.md`. */
@Injectable({ providedIn: 'root' })
export class CartPaymentService {
  private readonly orders = inject(PaymentService);
  private readonly purchases = inject(PurchasesService);
  private readonly paymentCheck = inject(PaymentCheckService);
  private readonly gateway = inject(PaymentGatewayService);
  private readonly payments = inject(PendingPaymentsService);
  private readonly completion = inject(PaymentCompletionService);
  private readonly paymentRetry = inject(PaymentRetryService);
  private readonly paymentOutcomes = inject(PaymentOutcomeService);
  private readonly users = inject(UserService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly router = inject(Router);
  /** Kept in the service, because the page may be closed and opened again during a payment. */
  private isPaying = false;

  /** Returns what to show the member. Null when nothing is left to show, for example after they closed the sheet. */
  async pay(cart: Cart, shown?: PurchasePanel | null): Promise<PurchaseOutcome | null> {
    if (this.isPaying) {
      return null;
    }
    this.isPaying = true;
    try {
      return await this.payOnce(cart, shown);
    } finally {
      this.isPaying = false;
    }
  }

  private async payOnce(cart: Cart, shown?: PurchasePanel | null): Promise<PurchaseOutcome | null> {
    const { totalAmount } = cart.cartConfig.summary;
    this.analytics.track('OVRA_PAYMENT_INITIATED', {
      credits: shown?.credits ?? 0,
      totalAmount,
      ...eventPropertiesOf(cart),
    });
    const [item] = cart.cartConfig.items;
    const memberId = this.users.getUserValue()?._id;
    if (!item || !(await this.paymentCheck.canPayFor(item))) {
      return null;
    }
    const purchase = await this.purchases.of(item);
    const [obstacle, panel, latest, order] = await this.global.showWhile(
      'Creating Checkout Order. Please Wait...',
      // Create the order without waiting for `getObstacle`, to save time: there is hardly ever an obstacle.
      Promise.all([
        // While the cart was open, its item may have been booked or sold out.
        purchase?.getObstacle?.(item),
        shown ?? this.purchases.panelOf(item),
        answerOrNull(this.orders.getCart(cart._id)),
        answerOrNull(this.orders.initiateCartCheckout(cart._id)),
      ]),
    );
    if (!memberId || memberId !== this.users.getUserValue()?._id) {
      // The session has ended, and the member is asked to sign in.
      void this.global.presentToast('Nothing was paid. Sign in again and repeat your order.', true);
      return null;
    }
    if (obstacle) {
      return obstacle;
    }
    // Pay nothing if the cart or its `panel` did not load, or if the price has changed.
    const isReadable = isGoodReply(latest) && panel !== null;
    if (isReadable && latest.data.cartConfig.summary.totalAmount !== totalAmount) {
      void this.global.presentToast(PaymentErrorMessages.priceChanged);
      return null;
    }
    const request = this.requestFrom(isReadable ? order : null, cart);
    if (!isReadable || !request) {
      return null;
    }
    const payment: PendingPayment = {
      memberId,
      item,
      goods: panel.goods,
      // Leaves out "(Today)" or "(Tomorrow)", because the member may read this on another day.
      what: [panel.heading, ...(panel.lines ?? [])].join(', ').replace(/ \((Today|Tomorrow)\)/, ''),
      amount: totalAmount,
      couponCode: eventPropertiesOf(cart).couponCode,
      redirectUrl: this.router.parseUrl(this.router.url).queryParamMap.get('redirectUrl'),
      startedAt: Date.now(),
      request,
    };
    // Saved before the sheet opens, because the phone may end the app while a payment app is in front.
    await this.payments.write(payment);
    const isPaid = !request.pgOrderId || (await this.payInSheet(payment));
    return isPaid ? this.complete(payment) : null;
  }

  /** Returns the ids that complete the payment. When they are missing, shows a toast and returns null. */
  private requestFrom(
    order: ApiResponse<CheckoutTransaction> | null,
    cart: Cart,
  ): TransactionCompleteRequest | null {
    if (!order?.success) {
      const reason = order?.reason || PaymentErrorMessages.initiate;
      void this.global.presentToast(reason);
      const { couponCode } = eventPropertiesOf(cart);
      this.analytics.track('OVRA_PAYMENT_FAILURE', { couponCode, reason });
      return null;
    }
    const { transactionId, providerId, razorpayOrderId: pgOrderId } = order.data ?? {};
    const isFree = providerId === PaymentProvider.ZERO_AMT_TX;
    if (!transactionId || !(isFree || pgOrderId)) {
      void this.global.presentToast(PaymentErrorMessages.createCheckoutPaymentError);
      return null;
    }
    return isFree ? { transactionId } : { transactionId, pgOrderId };
  }

  /** Returns false when the sheet was closed or has failed: as far as the phone knows, no money was taken. */
  private async payInSheet(payment: PendingPayment): Promise<boolean> {
    const { amount, couponCode, item, request } = payment;
    const { transactionId: paymentId, pgOrderId: razorpayOrderId } = request;
    const event = { entityType: item.entityType, couponCode, razorpayOrderId, paymentId };
    const sheet = this.gateway.paymentGatewayCheckout({
      recharge: { amount },
      payment: { _id: paymentId, orderId: razorpayOrderId },
      additionalInfo: { amount },
    });
    const result = await firstValueFrom(sheet, { defaultValue: null }).catch((failure: unknown) => {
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
    });
    if (!result) {
      await this.payments.remove(payment);
      return false;
    }
    await this.payments.addProof({ ...result.response, razorpay_order_id: razorpayOrderId });
    this.analytics.track('GATEWAY_PAYMENT_SUCCESS', event);
    return true;
  }

  private async complete(payment: PendingPayment): Promise<PurchaseOutcome | null> {
    const { transactionId } = payment.request;
    const outcome = await this.completion.complete(transactionId, (text, work) =>
      this.global.showWhile(text, work),
    );
    if (outcome && (await this.paymentOutcomes.removeWhenVisible(payment))) {
      return outcome;
    }
    if (!this.payments.isOwn(payment)) {
      const text = 'Your payment was received. Sign in again and check your bookings or credits.';
      void this.global.presentToast(text, true);
      return null;
    }
    this.paymentRetry.retrySoon();
    const isAccepted = (await this.payments.find(transactionId))?.isAccepted;
    const unknownOutcome: PurchaseOutcome = {
      type: 'REFUSED',
      reason: UNKNOWN_ERROR_REASON,
      message: isAccepted ? getConfirmationHttpErrorModalConfig() : getPaymentErrorModalConfig(),
    };
    await this.completion.trackOutcome(payment, unknownOutcome, isAccepted);
    return unknownOutcome;
  }
}

function eventPropertiesOf({ cartConfig }: Cart) {
  return {
    entityType: cartConfig.items[0]?.entityType ?? '',
    couponCode: cartConfig.couponConfig?.code || 'N/A',
  };
}
