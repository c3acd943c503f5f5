import { inject, Injectable } from '@angular/core';

import { StorageKeys } from '../core/constants/storage-keys';
import { StorageService } from '../core/device/storage.service';
import { logWarning } from '../core/errors/console';
import { UserService } from '../core/session/user.service';
import type { GatewayPaymentResult } from './payment-gateway.model';
import { CartEntityType, type CartItem, type TransactionCompleteRequest } from './payment.model';

/** A payment that may have been taken, while the member does not know yet what has become of it. */
export interface TakenPayment {
  memberId?: string;
  cartId: string;
  item?: CartItem;
  /** Where, and for when or for whom. */
  what?: string;
  /** As its panel named them. */
  goods?: readonly string[];
  /** What the member had bought of the same before. */
  bought?: readonly string[];
  /** In rupees. */
  amount: number;
  couponCode: string;
  takenAt: number;
  request: TransactionCompleteRequest;
  /** `TAKEN` while the server has to hear of it. Before, and once it was refused, the server is only asked. */
  stage: 'OPENED' | 'TAKEN';
}

type ReadBought = () => Promise<TakenPayment['bought']> | undefined;

/** By then the gateway has given back what the server never took. */
const KEPT_FOR = 7 * 24 * 60 * 60 * 1000;

/** Recharges all have the same id: the amount tells them apart. */
export function isSameThing(one: Partial<CartItem> = {}, other: Partial<CartItem> = {}): boolean {
  const isForCredits = one.entityType === CartEntityType.TAVLO_RECHARGE_PRICEPLAN;
  return one._id === other._id && (!isForCredits || one.credits === other.credits);
}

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

  /** Those of the signed-in member. All tries to pay an order have one answer: a proven one stands for the others. */
  async list(): Promise<TakenPayment[]> {
    const payments = (await this.own()).toSorted(
      (a, b) => Number(a.stage === 'TAKEN') - Number(b.stage === 'TAKEN'),
    );
    // An order for credits may have held another amount before.
    const orderOf = ({ cartId, item }: TakenPayment) => `${cartId} ${item?.credits}`;
    return [...new Map(payments.map((payment) => [orderOf(payment), payment])).values()];
  }

  /** Whether its member is still signed in, and has not read of it since it was listed. */
  isLatest(payment: TakenPayment): boolean {
    const now = this.changes.get(payment.request.transactionId);
    return this.isOwn(payment) && (now === undefined || now === payment);
  }

  /** Whoever paid it, also when nobody is signed in by now. */
  async lastOpened(): Promise<TakenPayment | undefined> {
    return (await this.all()).findLast(
      ({ stage, request }) => stage === 'OPENED' && request.pgOrderId,
    );
  }

  keep(payment: TakenPayment): Promise<void> {
    return this.change(payment, payment);
  }

  drop(payment: TakenPayment): Promise<void> {
    return this.change(payment, null);
  }

  /** Forgets the sheets that were opened for an item which has been bought in another way. */
  async dropOpened(item?: Partial<CartItem>, cartId?: string, read?: ReadBought): Promise<void> {
    for (const payment of await this.own()) {
      if (payment.stage === 'OPENED' && isSameThing(item, payment.item)) {
        // Another order for credits may still be paid: then only what comes from now on answers it.
        const reading = payment.cartId === cartId ? undefined : read?.();
        await (reading ? this.keep({ ...payment, bought: undefined }) : this.drop(payment));
        void reading?.then((bought) => bought && this.keep({ ...payment, bought }));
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
      .filter(({ takenAt }) => Date.now() - takenAt < KEPT_FOR);
  }
}
