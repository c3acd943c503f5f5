import { inject, Injectable } from '@angular/core';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { answerOrFailure, answerTo } from '../core/api/answer';
import type { ApiResponse } from '../core/api/api-response.model';
import { isExpiredSession } from '../core/api/reply';
import { ProductType } from '../core/constants/product-type';
import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import {
  getConfirmationHttpErrorModalConfig,
  getPaymentErrorModalConfig,
  REFUND_NOTE,
  UNKNOWN_ERROR_REASON,
} from './booking-failure-modals';
import { isCartGone } from './cart-gone';
import { PaymentErrorMessages } from './payment-error-messages';
import { getDefaultPaymentSuccessModalConfig } from './payment-parser';
import { PaymentMode } from './payment.model';
import { PaymentService } from './payment.service';
import type { PurchaseOutcome } from './purchase';
import { PurchasesService } from './purchases.service';
import { type TakenPayment, TakenPaymentsService } from './taken-payments.service';

/** What has become of a taken payment. */
export type Settlement =
  | PurchaseOutcome
  /** The server has refused it, or has not answered yet. */
  | { type: 'UNCONFIRMED' | 'WAITING'; message: GenericStatusModalConfig; reason: string }
  /** The session has ended; the next one goes on from here. */
  | { type: 'SIGNED_OUT' };

/** Shows a text over the screen while something runs. */
type Cover = <T>(text: string, work: Promise<T>) => Promise<T>;

class Overtaken extends Error {}

export const COMPLETING = 'Payment is in the process. Please do not close or reload the screen.';

/** Tells the server of a taken payment, and finds out what has become of what it paid for. */
@Injectable({ providedIn: 'root' })
export class PaymentSettlementService {
  private readonly payments = inject(PaymentService);
  private readonly purchases = inject(PurchasesService);
  private readonly taken = inject(TakenPaymentsService);
  private readonly analytics = inject(AnalyticsService);
  /** By transaction and stage: whoever asks meanwhile gets the same answer. */
  private readonly running = new Map<string, Promise<Settlement | null>>();

  /** Null when there is nothing to tell. Who has just paid waits under a cover. */
  settle(payment: TakenPayment, justPaid?: Cover): Promise<Settlement | null> {
    const id = payment.request.transactionId + payment.stage;
    const settling =
      this.running.get(id) ??
      this.findOut(payment, justPaid)
        .catch((failure: unknown) => {
          if (failure instanceof Overtaken) {
            const isRead = this.taken.isOwn(payment) && !this.taken.isLatest(payment);
            return isRead || payment.stage === 'OPENED' ? null : { type: 'SIGNED_OUT' as const };
          }
          throw failure;
        })
        .finally(() => this.running.delete(id));
    this.running.set(id, settling);
    return settling;
  }

  /** The member reads of it now. */
  async close(payment: TakenPayment, settlement: Settlement): Promise<Settlement> {
    const { item, cartId } = payment;
    const isOver = !['UNCONFIRMED', 'WAITING', 'SIGNED_OUT'].includes(settlement.type);
    if (isOver) {
      await this.taken.drop(payment);
    } else if (settlement.type === 'UNCONFIRMED') {
      // It is never sent again, so it needs no proof; but the server may have it all the same.
      const request = { transactionId: payment.request.transactionId };
      await this.taken.keep({ ...payment, stage: 'OPENED', request });
    }
    const purchase = await this.purchases.of(item);
    if (isOver) {
      await this.taken.dropOpened(item, cartId, () => item && purchase?.listBought?.(item));
    }
    purchase?.onSettled?.();
    if ('reason' in settlement) {
      this.analytics.track('BOOKING_FAILED', {
        reason: settlement.reason,
        product: purchase?.product ?? ProductType.INDIVIDUAL,
        paymentMode: PaymentMode.INR_PAYMENT,
      });
    }
    return settlement;
  }

  private async findOut(payment: TakenPayment, justPaid?: Cover): Promise<Settlement | null> {
    const ask = (isConfirmed: boolean) =>
      this.unlessOvertaken(payment, () => this.ask(payment, isConfirmed, justPaid));

    // The app may have ended, or the answer to an earlier try got lost.
    let outcome = justPaid ? null : await ask(false);
    if (payment.stage === 'OPENED') {
      return outcome;
    }
    let reply: ApiResponse | null = null;
    // Twice for whoever waits. The server counts a payment once, however often it is told.
    for (let tries = justPaid ? 2 : 1; tries && !outcome && !reply; tries -= 1) {
      reply = await this.unlessOvertaken(payment, () => this.complete(payment, justPaid));
      outcome = await ask(reply?.success === true);
    }
    return outcome ?? this.explain(payment.couponCode, reply, !!justPaid);
  }

  /** By the next member of the phone, or by what the member has read of it meanwhile. */
  private async unlessOvertaken<T>(payment: TakenPayment, question: () => Promise<T>): Promise<T> {
    const answer = this.taken.isLatest(payment) ? await question() : undefined;
    if (answer === undefined || isExpiredSession(answer) || !this.taken.isLatest(payment)) {
      throw new Overtaken();
    }
    return answer;
  }

  private async ask(
    payment: TakenPayment,
    isConfirmed: boolean,
    justPaid?: Cover,
  ): Promise<PurchaseOutcome | null> {
    const { item, amount, cartId } = payment;
    const purchase = await this.purchases.of(item);
    // An order that is still open was not paid, whatever has become of its item.
    if (!isConfirmed && !isCartGone(await answerOrFailure(this.payments.getCart(cartId)))) {
      return null;
    }
    if (!purchase || !item) {
      const message = getDefaultPaymentSuccessModalConfig(amount);
      return isConfirmed ? { type: 'TOLD', message } : null;
    }
    const answer = purchase.getOutcome(item, isConfirmed, payment);
    return justPaid && purchase.waitText ? justPaid(purchase.waitText, answer) : answer;
  }

  private async complete(payment: TakenPayment, justPaid?: Cover): Promise<ApiResponse | null> {
    const { request, amount, couponCode, item } = payment;
    const call = answerTo(this.payments.completeCartCheckout(request));
    const reply = await (justPaid ? justPaid(COMPLETING, call) : call);
    if (reply?.success) {
      const entityType = item?.entityType ?? '';
      this.analytics.track('OVRA_PAYMENT_SUCCESS', { totalAmount: amount, entityType, couponCode });
    }
    return reply;
  }

  private explain(couponCode: string, reply: ApiResponse | null, isNew: boolean): Settlement {
    const reason = UNKNOWN_ERROR_REASON;
    if (reply?.success) {
      return { type: 'WAITING', reason, message: getConfirmationHttpErrorModalConfig() };
    }
    const text = reply?.reason || PaymentErrorMessages.reservationPaymentFailure;
    if (isNew || reply) {
      this.analytics.track('OVRA_PAYMENT_FAILURE', { couponCode, reason: text });
    }
    const message = getPaymentErrorModalConfig(text);
    return reply
      ? { type: 'UNCONFIRMED', reason, message: { ...message, instruction: REFUND_NOTE } }
      : { type: 'WAITING', reason, message };
  }
}
