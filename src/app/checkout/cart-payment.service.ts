import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { answerTo } from '../core/api/answer';
import type { ApiResponse } from '../core/api/api-response.model';
import { isGoodReply } from '../core/api/reply';
import { GlobalService } from '../core/common/global.service';
import { UserService } from '../core/session/user.service';
import { EarlierPaymentsService } from './earlier-payments.service';
import { PaymentErrorMessages } from './payment-error-messages';
import type { GatewayPaymentError, GatewayPaymentResult } from './payment-gateway.model';
import { PaymentGatewayService } from './payment-gateway.service';
import { PaymentSettlementService, type Settlement } from './payment-settlement.service';
import { type Cart, type CheckoutTransaction, PaymentProvider } from './payment.model';
import { PaymentService } from './payment.service';
import type { PurchasePanel } from './purchase';
import { PurchasesService } from './purchases.service';
import {
  isSameThing,
  type TakenPayment,
  TakenPaymentsService,
  withProof,
} from './taken-payments.service';

/** Takes a cart from "Proceed to pay" to the money. */
@Injectable({ providedIn: 'root' })
export class CartPaymentService {
  private readonly payments = inject(PaymentService);
  private readonly gateway = inject(PaymentGatewayService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly users = inject(UserService);
  private readonly taken = inject(TakenPaymentsService);
  private readonly settlement = inject(PaymentSettlementService);
  private readonly earlier = inject(EarlierPaymentsService);
  private readonly purchases = inject(PurchasesService);
  /** Also for a page that is opened anew while a payment runs. */
  private isPaying = false;

  /** Null when nothing was paid, and the member knows why or has closed the sheet. */
  async pay(cart: Cart, panel?: PurchasePanel | null): Promise<Settlement | null> {
    if (this.isPaying) {
      return null;
    }
    this.isPaying = true;
    try {
      return await this.earlier.pauseDuring(() => this.payOnce(cart, panel ?? undefined));
    } finally {
      this.isPaying = false;
    }
  }

  private async payOnce(cart: Cart, panel?: PurchasePanel): Promise<Settlement | null> {
    const { totalAmount } = cart.cartConfig.summary;
    this.analytics.track('OVRA_PAYMENT_INITIATED', {
      credits: panel?.credits ?? 0,
      totalAmount,
      ...eventPropertiesOf(cart),
    });

    const [item] = cart.cartConfig.items;
    const earlier = await this.earlier.findInTheWay(item);
    const isOwnAnswer =
      earlier?.settlement.type !== 'UNCONFIRMED' && isSameThing(earlier?.payment.item, item);
    if (earlier && isOwnAnswer) {
      return this.settlement.close(earlier.payment, earlier.settlement);
    }
    if (earlier) {
      await this.earlier.tell(earlier);
      return null;
    }
    const payer = this.users.getUserValue()?._id;
    const purchase = await this.purchases.of(item);
    const [obstacle, bought, latest, reply] = await this.global.showWhile(
      'Creating Checkout Order. Please Wait...',
      // Side by side: there hardly ever is an obstacle, and nobody waits for that.
      Promise.all([
        // A cart that was left open does not know what has happened to its item elsewhere.
        item && purchase?.getObstacle?.(item),
        item && purchase?.listBought?.(item),
        answerTo(this.payments.getCart(cart._id)),
        answerTo(this.payments.initiateCartCheckout(cart._id)),
      ]),
    );
    if (!payer || payer !== this.users.getUserValue()?._id) {
      // The session has ended, and the member is asked to sign in.
      void this.global.presentToast('Nothing was paid. Sign in again and repeat your order.', true);
      return null;
    }
    if (obstacle) {
      return obstacle;
    }
    if (isGoodReply(latest) && latest.data.cartConfig.summary.totalAmount !== totalAmount) {
      void this.global.presentToast(PaymentErrorMessages.priceChanged);
      return null;
    }
    // What cannot be read again may cost something else by now.
    const payment = await this.takeMoney(cart, latest && reply, {
      // It may be read on another day.
      what: panel && [panel.heading, ...(panel.lines ?? [])].join(', ').replace(/ \(To\w+\)/, ''),
      goods: panel?.goods,
      bought,
    });
    const settlement =
      payment &&
      (await this.settlement.settle(payment, (text, work) => this.global.showWhile(text, work)));
    return settlement && this.settlement.close(payment, settlement);
  }

  private async takeMoney(
    cart: Cart,
    reply: ApiResponse<CheckoutTransaction> | null,
    about: Pick<TakenPayment, 'what' | 'goods' | 'bought'>,
  ): Promise<TakenPayment | null> {
    const transaction = this.transactionIn(reply, cart);
    if (!transaction?.transactionId) {
      return null;
    }
    const { transactionId, providerId, razorpayOrderId } = transaction;
    const isFree = providerId === PaymentProvider.ZERO_AMT_TX;
    const payment: TakenPayment = {
      memberId: this.users.getUserValue()?._id,
      cartId: cart._id,
      item: cart.cartConfig.items[0],
      ...about,
      amount: cart.cartConfig.summary.totalAmount,
      couponCode: eventPropertiesOf(cart).couponCode,
      takenAt: Date.now(),
      request: isFree ? { transactionId } : { transactionId, pgOrderId: razorpayOrderId },
      stage: isFree ? 'TAKEN' : 'OPENED',
    };
    // Before the sheet opens: the phone may end the app while a payment app is in front.
    await this.taken.keep(payment);
    if (isFree) {
      return payment;
    }
    const result = await this.payInSheet(cart, payment);
    if (!result) {
      return null;
    }
    const paid = withProof(payment, result.response);
    await this.taken.keep(paid);
    return paid;
  }

  private transactionIn(
    reply: ApiResponse<CheckoutTransaction> | null,
    cart: Cart,
  ): CheckoutTransaction | undefined {
    if (!reply?.success) {
      const reason = reply?.reason || PaymentErrorMessages.initiate;
      void this.global.presentToast(reason);
      this.trackFailure(cart, reason);
    } else if (!reply.data?.transactionId) {
      void this.global.presentToast(PaymentErrorMessages.createCheckoutPaymentError);
    }
    return reply?.success ? reply.data : undefined;
  }

  /**
   * The payment is kept also when the sheet fails or is closed: a payment app may have taken the money all the
   * same, so the server is asked by and by, and before the next payment.
   */
  private async payInSheet(
    cart: Cart,
    payment: TakenPayment,
  ): Promise<GatewayPaymentResult | null> {
    const { transactionId, pgOrderId } = payment.request;
    const { amount } = payment;
    const event = {
      ...eventPropertiesOf(cart),
      razorpayOrderId: pgOrderId,
      paymentId: transactionId,
    };
    try {
      const result = await firstValueFrom(
        this.gateway.paymentGatewayCheckout({
          recharge: { amount },
          payment: { _id: transactionId, orderId: pgOrderId },
          additionalInfo: { amount },
        }),
        { defaultValue: null },
      );
      if (result) {
        this.analytics.track('GATEWAY_PAYMENT_SUCCESS', event);
      }
      return result;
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
