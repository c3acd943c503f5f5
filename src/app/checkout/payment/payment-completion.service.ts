import { inject, Injectable } from '@angular/core';
import { filter } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { answerOrRefusal } from '../../core/api/answer';
import type { ApiResponse } from '../../core/api/api-response.model';
import { replyOf } from '../../core/api/reply';
import { ProductType } from '../../core/constants/product-type';
import {
  getConfirmationHttpErrorModalConfig,
  getPaymentErrorModalConfig,
  REFUND_NOTE,
  UNKNOWN_ERROR_REASON,
} from '../booking-failure-modals';
import { getDefaultPaymentSuccessModalConfig } from '../payment-parser';
import { PaymentMode } from '../payment.model';
import { PaymentService } from '../payment.service';
import type { Purchase, PurchaseOutcome } from '../purchase';
import { PurchasesService } from '../purchases.service';
import {
  isOlderThanAWeek,
  type PendingPayment,
  PendingPaymentsService,
} from './pending-payments.service';

/** Shows a text over the screen while something runs. */
type ShowWhile = <T>(text: string, work: Promise<T>) => Promise<T>;

const COMPLETING = 'Payment is in the process. Please do not close or reload the screen.';

/** Sends a payment to the server, and finds out what the member gets for it. */
@Injectable({ providedIn: 'root' })
export class PaymentCompletionService {
  private readonly orders = inject(PaymentService);
  private readonly purchases = inject(PurchasesService);
  private readonly payments = inject(PendingPaymentsService);
  private readonly analytics = inject(AnalyticsService);

  /** Returns null while the outcome is unknown, and if the signed-in member has no such payment. */
  async complete(
    id: string,
    showWhile: ShowWhile = (_, work) => work,
  ): Promise<PurchaseOutcome | null> {
    const payment = await this.payments.find(id);
    if (!payment || payment.outcome) {
      return payment?.outcome ?? null;
    }
    const reply = await showWhile(COMPLETING, this.send(payment));
    const isAccepted = reply?.success === true;
    if (isAccepted && !payment.isAccepted) {
      await this.payments.write({ ...payment, isAccepted });
      this.trackSuccess(payment);
    }
    const purchase = await this.purchases.of(payment.item);
    // Ask for the booking even after a refusal or a lost answer, because an earlier try may have made it.
    const asking = purchase?.getOutcome(payment.item, isAccepted);
    const found = await (asking && purchase?.waitText
      ? showWhile(purchase.waitText, asking)
      : asking);
    let outcome = found ?? this.toOutcome(payment, reply, purchase);
    if (!outcome || !this.payments.isOwn(payment)) {
      return null;
    }
    if (outcome.type === 'REFUSED' && !payment.amount) {
      // The member paid nothing, so the note about a refund is removed.
      outcome = { ...outcome, message: { ...outcome.message, instruction: undefined } };
    }
    await this.payments.write({ ...payment, outcome });
    await this.trackOutcome(payment, outcome, isAccepted);
    return outcome;
  }

  /** Sends the payment. Without an answer, sends it once more, because the connection may be back already. */
  private async send({ request, isAccepted }: PendingPayment): Promise<ApiResponse | null> {
    if (isAccepted) {
      return { success: true };
    }
    const call = () =>
      replyOf(this.orders.completeCartCheckout(request)).pipe(
        // Only an answer with `success` comes from our server. Anything else counts as no answer.
        filter(({ success }) => [true, false].includes(success)),
      );
    return (await answerOrRefusal(call())) ?? answerOrRefusal(call());
  }

  private toOutcome(
    payment: PendingPayment,
    reply: ApiResponse | null,
    purchase?: Purchase,
  ): PurchaseOutcome | null {
    if (reply?.success && !purchase) {
      return { type: 'TOLD', message: getDefaultPaymentSuccessModalConfig(payment.amount) };
    }
    if (reply?.success !== false && !isOlderThanAWeek(payment)) {
      return null;
    }
    const message = reply?.success
      ? getConfirmationHttpErrorModalConfig()
      : getPaymentErrorModalConfig(reply?.reason);
    return {
      type: 'REFUSED',
      reason: UNKNOWN_ERROR_REASON,
      message: { ...message, instruction: REFUND_NOTE },
    };
  }

  /** If `isAccepted` is true, `complete` has already tracked the success of the payment. */
  async trackOutcome(
    payment: PendingPayment,
    outcome: PurchaseOutcome,
    isAccepted = false,
  ): Promise<void> {
    const { couponCode, item } = payment;
    const isRefused = outcome.type === 'REFUSED';
    if (isRefused && !isAccepted) {
      const reason = outcome.message.description ?? '';
      this.analytics.track('OVRA_PAYMENT_FAILURE', { couponCode, reason });
    } else if (!isAccepted) {
      this.trackSuccess(payment);
    }
    if (isRefused) {
      const { reason } = outcome;
      const product = (await this.purchases.of(item))?.product ?? ProductType.INDIVIDUAL;
      const paymentMode = PaymentMode.INR_PAYMENT;
      this.analytics.track('BOOKING_FAILED', { reason, product, paymentMode });
    }
  }

  private trackSuccess({ amount, couponCode, item: { entityType } }: PendingPayment): void {
    this.analytics.track('OVRA_PAYMENT_SUCCESS', { totalAmount: amount, entityType, couponCode });
  }
}
