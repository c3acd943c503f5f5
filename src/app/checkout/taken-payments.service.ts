import { inject, Injectable } from '@angular/core';

import { StorageKeys } from '../core/constants/storage-keys';
import { StorageService } from '../core/device/storage.service';
import { logWarning } from '../core/errors/console';
import { UserService } from '../core/session/user.service';
import type { GatewayPaymentResult } from './payment-gateway.model';
import type { CartItem, TransactionCompleteRequest } from './payment.model';

/** A payment that may have been taken, while the member does not know yet what has become of it. */
export interface TakenPayment {
  memberId?: string;
  cartId: string;
  item?: CartItem;
  /** As its panel named them. */
  goods?: readonly string[];
  /** What the member had bought of the same before. */
  bought?: readonly string[];
  /** In rupees. */
  amount: number;
  couponCode: string;
  takenAt: number;
  request: TransactionCompleteRequest;
  /** `OPENED` until the gateway says that the money was taken; then how far the server has been told. */
  stage: 'OPENED' | 'TAKEN' | 'TRIED' | 'COMPLETED';
}

/** By then the gateway has given back what the server never took. */
const KEPT_FOR = 7 * 24 * 60 * 60 * 1000;
/** No word of the gateway comes later than that. */
const OPEN_FOR = 60 * 60 * 1000;

/** The gateway has said that the money was taken. */
export function withProof(
  payment: TakenPayment,
  proof: GatewayPaymentResult['response'],
): TakenPayment {
  return {
    ...payment,
    stage: 'TAKEN',
    request: {
      ...payment.request,
      pgPaymentId: proof.razorpay_payment_id,
      pgSignature: proof.razorpay_signature,
    },
  };
}

/** Keeps taken payments on the phone, so that none is forgotten when the app ends. */
@Injectable({ providedIn: 'root' })
export class TakenPaymentsService {
  private readonly storage = inject(StorageService);
  private readonly users = inject(UserService);
  /** What has changed in this run, by transaction; null for those that are over. It counts before the store. */
  private readonly changes = new Map<string, TakenPayment | null>();

  /** Whether the one who paid is signed in, and not nobody or the phone's next member. */
  isOwn({ memberId }: TakenPayment): boolean {
    const user = this.users.getUserValue();
    return user !== null && user._id === memberId;
  }

  /**
   * Those of the signed-in member. Proven ones come first: they account for tries that failed before. All sheets
   * that were opened for the same order have one answer, so the latest stands for them.
   */
  async list(): Promise<TakenPayment[]> {
    const answers = new Map(
      (await this.own()).map((payment) => {
        const { stage, cartId, item, request } = payment;
        // An order for credits may have held another amount before.
        const key = stage === 'OPENED' ? `${cartId} ${item?.credits}` : request.transactionId;
        return [key, payment];
      }),
    );
    return [...answers.values()].toSorted(
      (a, b) => Number(a.stage === 'OPENED') - Number(b.stage === 'OPENED'),
    );
  }

  /** Whether it has been settled since it was listed, perhaps together with another one. */
  isOver({ request }: TakenPayment): boolean {
    return this.changes.get(request.transactionId) === null;
  }

  /** Whoever paid it, also when nobody is signed in by now. */
  async lastOpened(): Promise<TakenPayment | undefined> {
    return (await this.all()).findLast(({ stage }) => stage === 'OPENED');
  }

  keep(payment: TakenPayment): Promise<void> {
    return this.change(payment, payment);
  }

  drop(payment: TakenPayment): Promise<void> {
    return this.change(payment, null);
  }

  /**
   * Forgets the sheets that were opened for an item which has been bought in another way. All credits are one
   * item: there the amount counts, too.
   */
  async dropOpened(itemId: string | undefined, credits?: number): Promise<void> {
    for (const payment of await this.own()) {
      const { stage, item } = payment;
      const isSameAmount = credits === undefined || item?.credits === credits;
      if (stage === 'OPENED' && item?._id === itemId && isSameAmount) {
        await this.drop(payment);
      }
    }
  }

  private async change({ request }: TakenPayment, now: TakenPayment | null): Promise<void> {
    this.changes.set(request.transactionId, now);
    try {
      const stored = await this.read();
      await this.storage.setItem(StorageKeys.takenPayments, this.withChanges(stored));
    } catch (failure) {
      // The payment goes on; the next change writes this one too.
      logWarning(failure);
    }
  }

  private async own(): Promise<TakenPayment[]> {
    return (await this.all()).filter((payment) => this.isOwn(payment));
  }

  private async all(): Promise<TakenPayment[]> {
    return this.withChanges(await this.read().catch(() => []));
  }

  private async read(): Promise<TakenPayment[]> {
    return (await this.storage.getItemAsPromise<TakenPayment[]>(StorageKeys.takenPayments)) ?? [];
  }

  private withChanges(stored: readonly TakenPayment[]): TakenPayment[] {
    const unchanged = stored.filter(({ request }) => !this.changes.has(request.transactionId));
    return [...unchanged, ...this.changes.values()]
      .filter((payment) => payment !== null)
      .filter(
        ({ takenAt, stage }) => Date.now() - takenAt < (stage === 'OPENED' ? OPEN_FOR : KEPT_FOR),
      );
  }
}
