import { inject, Injectable } from '@angular/core';

import { StorageKeys } from '../../core/constants/storage-keys';
import { StorageService } from '../../core/device/storage.service';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { UserService } from '../../core/session/user.service';
import type { CartItem, TransactionCompleteRequest } from '../payment.model';
import type { PurchaseOutcome } from '../purchase';
import type { GatewayPaymentResult } from './payment-gateway.model';

/** A payment, kept from before its sheet opens until the member has seen how it ended. */
export interface PendingPayment {
  memberId: string;
  item: CartItem;
  /** The `goods` of the `PurchasePanel`. Once paid, they cannot be paid for again until the outcome is shown. */
  goods: readonly string[];
  /** Describes the goods to the member. */
  what: string;
  /** In rupees. */
  amount: number;
  couponCode: string;
  /** The booking for which the member buys credits, as in the address of the order summary. */
  redirectUrl?: string | null;
  startedAt: number;
  /** Includes the gateway's proof of the payment after the app has received it. */
  request: TransactionCompleteRequest;
  /** Whether the server has accepted the payment. If so, it is not sent again, because the server might refuse it. */
  isAccepted?: boolean;
  /** How the payment ended, kept until the member has seen it. */
  outcome?: PurchaseOutcome;
}

/** Keeps payments on the phone, so that none is forgotten when the app ends. */
@Injectable({ providedIn: 'root' })
export class PendingPaymentsService {
  private readonly storage = inject(StorageService);
  private readonly users = inject(UserService);
  private readonly errorTracking = inject(ErrorTrackingService);
  /** All payments by transaction id, as read from the phone's storage. Changes are made here first, then stored. */
  private all?: Promise<Map<string, PendingPayment>>;

  /** Whether the member who paid is the one who is signed in. */
  isOwn({ memberId }: PendingPayment): boolean {
    return this.users.getUserValue()?._id === memberId;
  }

  /** Lists the signed-in member's paid orders, until the member has seen how each of them ended. */
  async list(): Promise<PendingPayment[]> {
    const payments = [...(await this.read()).values()];
    return payments.filter((payment) => isPaid(payment) && this.isOwn(payment));
  }

  async find(transactionId: string): Promise<PendingPayment | undefined> {
    return (await this.list()).find(({ request }) => request.transactionId === transactionId);
  }

  /** Adds the gateway's proof to the payment for the order that the proof names. */
  async addProof(proof: GatewayPaymentResult['response']): Promise<void> {
    const payment = [...(await this.read()).values()].find(
      ({ request }) => request.pgOrderId === proof.razorpay_order_id,
    );
    if (payment) {
      const { razorpay_payment_id: pgPaymentId, razorpay_signature: pgSignature } = proof;
      await this.write({ ...payment, request: { ...payment.request, pgPaymentId, pgSignature } });
    }
  }

  async write(payment: PendingPayment): Promise<void> {
    (await this.read()).set(payment.request.transactionId, payment);
    await this.store();
  }

  /** Returns false when the payment was removed before. */
  async remove({ request }: PendingPayment): Promise<boolean> {
    const wasThere = (await this.read()).delete(request.transactionId);
    await this.store();
    return wasThere;
  }

  private read(): Promise<Map<string, PendingPayment>> {
    // Fail when the storage cannot be opened: if it counted as empty, the payments in it would be overwritten.
    this.all ??= this.storage
      .init()
      .then(() => this.storage.getItemAsPromise<unknown>(StorageKeys.pendingPayments))
      .then((kept) => {
        // Another version of the app may have stored something else.
        const known = Array.isArray(kept) ? kept.filter(isPayment) : [];
        // If the app ended during a payment, the result may never come. Such a payment is dropped after a week.
        const payments = known.filter((payment) => isPaid(payment) || !isOlderThanAWeek(payment));
        return new Map(payments.map((payment) => [payment.request.transactionId, payment]));
      })
      .catch((failure: unknown) => {
        this.all = undefined;
        throw failure;
      });
    return this.all;
  }

  private async store(): Promise<void> {
    const payments = [...(await this.read()).values()];
    // If writing fails, the payment goes on. The next change writes all payments again.
    if (!(await this.storage.setItem(StorageKeys.pendingPayments, payments))) {
      this.errorTracking.debugError('A payment could not be stored');
    }
  }
}

function isPayment(stored: Partial<PendingPayment> | null): stored is PendingPayment {
  return stored?.request !== undefined;
}

/** After a week, the gateway has returned the money if the server never accepted the payment. */
export function isOlderThanAWeek({ startedAt }: PendingPayment): boolean {
  return Date.now() - startedAt > 7 * 24 * 60 * 60 * 1000;
}

/** Whether there is a proof from the gateway, or nothing had to be paid. */
function isPaid({ request }: PendingPayment): boolean {
  return !request.pgOrderId || !!request.pgPaymentId;
}
