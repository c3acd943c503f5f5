import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, filter, fromEvent, map, merge } from 'rxjs';

import { GlobalService } from '../core/common/global.service';
import { logWarning } from '../core/errors/console';
import { UserService } from '../core/session/user.service';
import { GenericStatusModalService } from '../ui/status-modal/generic-status-modal.service';
import { getDefaultReservationErrorModalConfig, REFUND_NOTE } from './booking-failure-modals';
import { PaymentNewsService } from './payment-news.service';
import {
  COMPLETING,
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
/** No word of the gateway comes later than that: whoever closed a sheet hears of it at the next start at the latest. */
const OPEN_FOR = 60 * 60 * 1000;
/** A server that stays silent for longer must not keep the member from paying for good. */
const STANDS_IN_THE_WAY_FOR = 30 * 60 * 1000;

export interface EarlierPayment {
  payment: TakenPayment;
  settlement: Settlement;
}

/**
 * Brings payments to their end, of which the member reads. One that was taken is sent to the server until that answers.
 * About one that the server has refused, or whose sheet was closed or has failed, the server is only asked. While it
 * has not answered, nobody pays for the same again. After half an hour of silence, whoever wants to reads of a refund:
 * from then on the payment counts as refused.
 */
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
  private round?: Promise<void>;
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

  /** Nobody reads of another payment while one runs, but afterwards. */
  async pauseDuring<T>(work: () => Promise<T>): Promise<T> {
    this.pauses += 1;
    try {
      return await work();
    } finally {
      this.pauses -= 1;
      this.nextBreak = FIRST_RETRY;
      void this.retryLater();
    }
  }

  /** False when the member has read of an earlier payment for the same thing instead. */
  async isWayFree(item: CartItem): Promise<boolean> {
    const earlier = await this.pauseDuring(() => this.findInTheWay(item));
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
    const settling = this.settlement.settle(payment);
    if (payment.stage === 'OPENED') {
      // The member does not know of it: the sheet failed or was lost.
      return settling;
    }
    const settlement = await this.global.showWhile(COMPLETING, settling);
    const isOld = Date.now() - payment.takenAt > STANDS_IN_THE_WAY_FOR;
    return settlement?.type === 'WAITING' && isOld
      ? {
          ...settlement,
          type: 'UNCONFIRMED',
          message: { ...getDefaultReservationErrorModalConfig(), instruction: REFUND_NOTE },
        }
      : settlement;
  }

  /** Whoever paid reads of it, in their next session if need be, and once. */
  async tell({ payment, settlement }: EarlierPayment): Promise<void> {
    await this.statusModal.untilQuiet();
    if (this.taken.isLatest(payment)) {
      await this.settlement.close(payment, settlement);
      await this.news.tellLate(settlement, payment);
    }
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
    this.round ??= this.settleAll()
      .catch(logWarning)
      .finally(() => {
        this.round = undefined;
        void this.retryLater();
      });
  }

  private async settleAll(): Promise<void> {
    for (const payment of await this.taken.list()) {
      if (this.pauses) {
        return;
      }
      const settlement = await this.settlement.settle(payment);
      const isKnown = settlement && !['WAITING', 'SIGNED_OUT'].includes(settlement.type);
      if (isKnown && !this.pauses) {
        await this.tell({ payment, settlement });
      }
    }
  }

  private async retryLater(): Promise<void> {
    const isWaiting = (await this.taken.list()).some(
      ({ stage, takenAt }) => stage === 'TAKEN' || Date.now() - takenAt < OPEN_FOR,
    );
    clearTimeout(this.timer);
    if (isWaiting && !this.destroyRef.destroyed) {
      this.timer = setTimeout(() => {
        this.retry();
      }, this.nextBreak);
      this.nextBreak = Math.min(2 * this.nextBreak, LONGEST_BREAK);
    }
  }
}
