import { inject, Injectable } from '@angular/core';

import { StorageKeys } from '../../core/constants/storage-keys';
import { StorageService } from '../../core/device/storage.service';
import { logWarning } from '../../core/errors/console';
import { UserService } from '../../core/session/user.service';
import type { CartItem, TransactionCompleteRequest } from '../payment.model';
import type { PurchaseOutcome } from '../purchase';
import type { GatewayPaymentResult } from './payment-gateway.model';

/** From the moment its sheet opens until the member has read what has become of it. */
export interface PendingPayment {
  memberId: string;
  item: CartItem;
  /** A desk and a day, a room and a half-hour, or an amount of credits. Nobody pays for any of them again meanwhile. */
  goods: readonly string[];
  /** The goods in words. */
  what: string;
  /** In rupees. */
  amount: number;
  couponCode: string;
  startedAt: number;
  /** With the gateway's proof once the money is taken. */
  request: TransactionCompleteRequest;
  /** The server has taken it: sent a second time, it may be refused. */
  isAccepted?: boolean;
  /** What the server has said, until the member reads of it. */
  outcome?: PurchaseOutcome;
}

/** Keeps payments on the phone, so that none is forgotten when the app ends. */
@Injectable({ providedIn: 'root' })
export class PendingPaymentsService {
  private readonly storage = inject(StorageService);
  private readonly users = inject(UserService);
  /** By transaction. Read once; from then on it counts before the store. */
  private all?: Promise<Map<string, PendingPayment>>;

  /** Whether the one who paid is signed in, and not nobody or the phone's next member. */
  isOwn({ memberId }: PendingPayment): boolean {
    return this.users.getUserValue()?._id === memberId;
  }

  /** Those of the signed-in member that the server has to hear of, or they themselves. */
  async list(): Promise<PendingPayment[]> {
    const payments = [...(await this.read()).values()];
    return payments.filter((payment) => isPaid(payment) && this.isOwn(payment));
  }

  async find(transactionId: string): Promise<PendingPayment | undefined> {
    return (await this.list()).find(({ request }) => request.transactionId === transactionId);
  }

  /** The gateway has taken the money for the order that it names. */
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

  /** False when that was done before. */
  async strikeOut({ request }: PendingPayment): Promise<boolean> {
    const wasThere = (await this.read()).delete(request.transactionId);
    await this.store();
    return wasThere;
  }

  private read(): Promise<Map<string, PendingPayment>> {
    // A store that cannot be opened says nothing: taken for an empty one, it would be written over.
    this.all ??= this.storage
      .init()
      .then(() => this.storage.getItemAsPromise<PendingPayment[]>(StorageKeys.pendingPayments))
      .then((kept) => {
        // Of a sheet that was open when the app ended there may never be a word.
        const payments = kept?.filter((payment) => isPaid(payment) || !isGivenBack(payment));
        return new Map(payments?.map((payment) => [payment.request.transactionId, payment]));
      })
      .catch((failure: unknown) => {
        this.all = undefined;
        throw failure;
      });
    return this.all;
  }

  private async store(): Promise<void> {
    const payments = [...(await this.read()).values()];
    // When it fails the payment goes on, and the next change writes this one too.
    await this.storage.setItem(StorageKeys.pendingPayments, payments).catch(logWarning);
  }
}

/** The gateway returns within a week what the server never took. */
export function isGivenBack({ startedAt }: PendingPayment): boolean {
  return Date.now() - startedAt > 7 * 24 * 60 * 60 * 1000;
}

/** By the gateway's proof, or because there was nothing to pay. */
function isPaid({ request }: PendingPayment): boolean {
  return !request.pgOrderId || !!request.pgPaymentId;
}
