import { inject, Injectable } from '@angular/core';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { answerTo } from '../core/api/answer';
import type { ApiResponse } from '../core/api/api-response.model';
import { isExpiredSession } from '../core/api/reply';
import { ProductType } from '../core/constants/product-type';
import { UNKNOWN_ERROR_REASON } from './booking-failure-modals';
import { PaymentErrorMessages } from './payment-error-messages';
import { getDefaultPaymentSuccessModalConfig } from './payment-parser';
import { PaymentMode } from './payment.model';
import { PaymentService } from './payment.service';
import type { Purchase, PurchaseOutcome } from './purchase';
import { PurchasesService } from './purchases.service';
import { type TakenPayment, TakenPaymentsService } from './taken-payments.service';

/** How far a taken payment has come. */
export type Settlement =
  | { type: 'SETTLED'; outcome: PurchaseOutcome }
  /** The server has the money, and nobody can tell what has become of the purchase. */
  | { type: 'UNKNOWN' }
  /** The server has not taken note of the payment; `isLost` when nobody knows why. */
  | { type: 'UNCONFIRMED'; message: string; isLost: boolean }
  /** The session has ended; the next one goes on from here. */
  | { type: 'SIGNED_OUT' };

/** Shows a text over the screen while something runs. */
export type Cover = <T>(text: string, work: Promise<T>) => Promise<T>;

class SessionOver extends Error {}

const COMPLETING = 'Payment is in the process. Please do not close or reload the screen.';

/** Tells the server of a taken payment, and finds out what has become of what it paid for. */
@Injectable({ providedIn: 'root' })
export class PaymentSettlementService {
  private readonly payments = inject(PaymentService);
  private readonly purchases = inject(PurchasesService);
  private readonly taken = inject(TakenPaymentsService);
  private readonly analytics = inject(AnalyticsService);

  async settle(payment: TakenPayment, cover: Cover): Promise<Settlement> {
    try {
      return await this.findOut(payment, cover);
    } catch (failure) {
      if (failure instanceof SessionOver) {
        return { type: 'SIGNED_OUT' };
      }
      throw failure;
    }
  }

  private async findOut(payment: TakenPayment, cover: Cover): Promise<Settlement> {
    const purchase = await this.purchases.of(payment.item);
    const ask = (isConfirmed: boolean) =>
      this.asOwner(payment, () => askFor(purchase, payment, isConfirmed, cover));

    // The app may have ended, or the answer to an earlier try got lost.
    let outcome = ['OPENED', 'TRIED'].includes(payment.stage) ? await ask(false) : null;
    if (payment.stage === 'OPENED' && (!outcome || outcome.type === 'REFUSED')) {
      // Without the gateway's word there is nothing to tell the server, and no money to explain to the member.
      return { type: 'UNCONFIRMED', message: PaymentErrorMessages.paymentFail, isLost: false };
    }
    if (!outcome && payment.stage !== 'COMPLETED') {
      const complete = () => this.asOwner(payment, () => this.complete(payment, cover));
      let reply = await complete();
      if (!reply?.success) {
        outcome = await ask(false);
        if (!outcome && !reply) {
          // Credits leave no booking to ask for. The server counts a payment once, however often it is told.
          reply = await complete();
        }
        if (!outcome && !reply?.success) {
          return this.leaveUnconfirmed(payment, purchase, reply);
        }
      }
    }
    outcome ??= await ask(true);

    // From here on the member knows, or is told where to look.
    await this.taken.drop(payment);
    const { item } = payment;
    await this.taken.dropOpened(item?._id, purchase?.listBought && item?.credits);
    purchase?.onSettled?.();
    if (!outcome || outcome.type === 'REFUSED') {
      this.trackNoBooking(purchase, outcome?.reason ?? UNKNOWN_ERROR_REASON);
    }
    return outcome ? { type: 'SETTLED', outcome } : { type: 'UNKNOWN' };
  }

  /** The next member of the phone would be refused, and the payment be lost for the one who made it. */
  private async asOwner<T>(payment: TakenPayment, question: () => Promise<T>): Promise<T> {
    const answer = this.taken.isOwn(payment) ? await question() : undefined;
    if (answer === undefined || isExpiredSession(answer) || !this.taken.isOwn(payment)) {
      throw new SessionOver();
    }
    return answer;
  }

  private async complete(payment: TakenPayment, cover: Cover): Promise<ApiResponse | null> {
    // An app that ends now has to ask first when it comes back.
    await this.taken.keep({ ...payment, stage: 'TRIED' });
    const call = answerTo(this.payments.completeCartCheckout(payment.request));
    const reply = await cover(COMPLETING, call);
    if (reply?.success) {
      await this.taken.keep({ ...payment, stage: 'COMPLETED' });
      const { amount, couponCode, item } = payment;
      this.analytics.track('OVRA_PAYMENT_SUCCESS', {
        totalAmount: amount,
        entityType: item?.entityType ?? '',
        couponCode,
      });
    }
    return reply;
  }

  private leaveUnconfirmed(
    { stage, couponCode }: TakenPayment,
    purchase: Purchase | undefined,
    reply: ApiResponse | null,
  ): Settlement {
    const message = reply?.reason || PaymentErrorMessages.reservationPaymentFailure;
    // Later tries are the app's own.
    if (stage === 'TAKEN') {
      this.analytics.track('OVRA_PAYMENT_FAILURE', { couponCode, reason: message });
      this.trackNoBooking(purchase, UNKNOWN_ERROR_REASON);
    }
    return { type: 'UNCONFIRMED', message, isLost: reply === null };
  }

  private trackNoBooking(purchase: Purchase | undefined, reason: string): void {
    this.analytics.track('BOOKING_FAILED', {
      reason,
      product: purchase?.product ?? ProductType.INDIVIDUAL,
      paymentMode: PaymentMode.INR_PAYMENT,
    });
  }
}

async function askFor(
  purchase: Purchase | undefined,
  payment: TakenPayment,
  isConfirmed: boolean,
  cover: Cover,
): Promise<PurchaseOutcome | null> {
  const { item, amount } = payment;
  if (!purchase || !item) {
    return isConfirmed
      ? { type: 'TOLD', message: getDefaultPaymentSuccessModalConfig(amount) }
      : null;
  }
  const answer = purchase.getOutcome(item, isConfirmed, payment);
  return purchase.waitText ? cover(purchase.waitText, answer) : answer;
}
