import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, filter, fromEvent, map, merge } from 'rxjs';

import { GlobalService } from '../core/common/global.service';
import { logWarning } from '../core/errors/console';
import { UserService } from '../core/session/user.service';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';
import { PaymentNewsService } from './payment-news.service';
import {
  type Cover,
  PaymentSettlementService,
  type Settlement,
} from './payment-settlement.service';
import type { GatewayPaymentResult } from './payment-gateway.model';
import { PaymentGatewayService } from './payment-gateway.service';
import type { CartItem } from './payment.model';
import { PurchasesService } from './purchases.service';
import { type TakenPayment, TakenPaymentsService, withProof } from './taken-payments.service';

const FIRST_RETRY = 5000;
const LONGEST_BREAK = 5 * 60 * 1000;
/** A server that stays silent for longer must not keep the member from paying for good. */
const STANDS_IN_THE_WAY_FOR = 30 * 60 * 1000;

const uncovered: Cover = (_, work) => work;

export interface EarlierPayment {
  payment: TakenPayment;
  settlement: Settlement;
}

/** Brings taken payments to their end by itself, and before anything new is paid. */
@Injectable({ providedIn: 'root' })
export class EarlierPaymentsService {
  private readonly taken = inject(TakenPaymentsService);
  private readonly settlement = inject(PaymentSettlementService);
  private readonly gateway = inject(PaymentGatewayService);
  private readonly purchases = inject(PurchasesService);
  private readonly news = inject(PaymentNewsService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly global = inject(GlobalService);
  private readonly users = inject(UserService);

  private pauses = 0;
  private round = Promise.resolve();
  private timer?: ReturnType<typeof setTimeout>;
  private nextBreak = FIRST_RETRY;
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    this.destroyRef.onDestroy(() => {
      clearTimeout(this.timer);
    });
  }

  /** From the first session on, also when another member signs in or the connection is back. */
  watch(): void {
    this.gateway.onLatePayment((result) => {
      void this.takeNote(result);
    });
    merge(
      this.users.getUser().pipe(
        map((user) => user?._id),
        distinctUntilChanged(),
      ),
      fromEvent(window, 'online'),
      fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden)),
    )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.nextBreak = FIRST_RETRY;
        this.retry();
      });
  }

  /** Nobody else settles anything for the same thing while a payment runs. */
  async pauseDuring<T>(item: CartItem | undefined, work: () => Promise<T>): Promise<T> {
    this.pauses += 1;
    try {
      if ((await this.listThoseFor(item)).length) {
        await this.round;
      }
      return await work();
    } finally {
      this.pauses -= 1;
      this.nextBreak = FIRST_RETRY;
      void this.retryLater();
    }
  }

  /** False when the member has read of an earlier payment for the same thing instead. */
  async isWayFree(item: CartItem): Promise<boolean> {
    const earlier = await this.pauseDuring(item, () => this.findInTheWay(item));
    if (earlier) {
      await this.tell(earlier);
    }
    return !earlier;
  }

  /** An earlier payment for the same thing, of which the member has to hear before they pay again. */
  async findInTheWay(item: CartItem | undefined): Promise<EarlierPayment | null> {
    for (const payment of await this.listThoseFor(item)) {
      const settlement = await this.settleFirst(payment);
      if (settlement) {
        return { payment, settlement };
      }
    }
    return null;
  }

  /** Where it is not known what a payment was for, it counts: nobody is to pay twice. */
  private async listThoseFor(item: CartItem | undefined): Promise<TakenPayment[]> {
    const payments = (await this.taken.list()).filter(
      (payment) => payment.item?.entityType === item?.entityType,
    );
    const wanted = payments.length ? (await this.purchases.panelOf(item))?.goods : undefined;
    return payments.filter(
      ({ goods, item: paid }) =>
        paid?._id === item?._id || !goods || !wanted || goods.some((one) => wanted.includes(one)),
    );
  }

  private async settleFirst(payment: TakenPayment): Promise<Settlement | null> {
    const settlement = await this.settlement.settle(
      payment,
      // The member does not know of these payments: their sheet failed or was lost.
      payment.stage === 'OPENED' ? uncovered : (text, work) => this.global.showWhile(text, work),
    );
    const isOld = Date.now() - payment.takenAt > STANDS_IN_THE_WAY_FOR;
    return settlement.type === 'UNCONFIRMED' && (!settlement.isLost || isOld) ? null : settlement;
  }

  async tell({ payment, settlement }: EarlierPayment): Promise<void> {
    await this.statusModal.untilQuiet();
    if (this.taken.isOwn(payment)) {
      await this.news.tellLate(settlement, payment.amount);
    } else if (settlement.type !== 'SIGNED_OUT') {
      // Whoever paid reads of it in their next session.
      await this.keepForLater(payment);
    }
  }

  private keepForLater(payment: TakenPayment): Promise<void> {
    return this.taken.keep({ ...payment, stage: 'COMPLETED' });
  }

  /** Of a payment that went on while the phone had ended the app. */
  private async takeNote({ response }: GatewayPaymentResult): Promise<void> {
    const payment = await this.taken.lastOpened();
    if (payment) {
      await this.taken.keep(withProof(payment, response));
      this.retry();
    }
  }

  retry(): void {
    clearTimeout(this.timer);
    this.round = this.round
      .then(() => this.settleAll())
      .catch((failure: unknown) => {
        logWarning(failure);
      })
      .then(() => this.retryLater());
  }

  private async settleAll(): Promise<void> {
    for (const payment of await this.taken.list()) {
      if (this.pauses) {
        return;
      }
      if (this.taken.isOver(payment)) {
        continue;
      }
      const settlement = await this.settlement.settle(payment, uncovered);
      if (settlement.type === 'UNCONFIRMED' || settlement.type === 'SIGNED_OUT') {
        continue;
      }
      if (this.pauses) {
        // Whoever is about to pay has to read of it first.
        await this.keepForLater(payment);
      } else {
        // Not awaited: another message may have to be read first.
        void this.tell({ payment, settlement });
      }
    }
  }

  private async retryLater(): Promise<void> {
    const isDone = (await this.taken.list()).length === 0;
    clearTimeout(this.timer);
    if (!isDone && !this.destroyRef.destroyed) {
      this.timer = setTimeout(() => {
        this.retry();
      }, this.nextBreak);
      this.nextBreak = Math.min(2 * this.nextBreak, LONGEST_BREAK);
    }
  }
}
