import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  defer,
  distinctUntilChanged,
  filter,
  fromEvent,
  map,
  merge,
  repeat,
  Subject,
  switchMap,
  takeWhile,
  timer,
} from 'rxjs';

import { ScreenHoldService } from '../../core/common/screen-hold.service';
import { logWarning } from '../../core/errors/console';
import { UserService } from '../../core/session/user.service';
import { PaymentCompletionService } from './payment-completion.service';
import { PaymentGatewayService } from './payment-gateway.service';
import { PaymentNewsService } from './payment-news.service';
import { PendingPaymentsService } from './pending-payments.service';

const FIRST_BREAK = 5000;
const LONGEST_BREAK = 5 * 60 * 1000;

/** Sends the payments of the signed-in member until the server has answered for each. */
@Injectable({ providedIn: 'root' })
export class PaymentWatchService {
  private readonly payments = inject(PendingPaymentsService);
  private readonly completion = inject(PaymentCompletionService);
  private readonly news = inject(PaymentNewsService);
  private readonly gateway = inject(PaymentGatewayService);
  private readonly users = inject(UserService);
  private readonly screen = inject(ScreenHoldService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly newPayments = new Subject<void>();

  start(): void {
    this.gateway.onLatePayment(({ response }) => {
      void this.payments.addProof(response).then(() => {
        this.sendSoon();
      });
    });
    const member$ = this.users.getUser().pipe(
      map((user) => user?._id),
      distinctUntilChanged(),
    );
    const isBack$ = fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden));
    merge(member$, fromEvent(window, 'online'), isBack$, this.newPayments)
      .pipe(
        switchMap(() =>
          defer(() => this.sendAll()).pipe(
            repeat({
              delay: (round) => timer(Math.min(FIRST_BREAK * 2 ** (round - 1), LONGEST_BREAK)),
            }),
            takeWhile((isLeft) => isLeft),
          ),
        ),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  /** A new payment, or one that the server has not answered at once. */
  sendSoon(): void {
    this.newPayments.next();
  }

  /** Whether there is any left. */
  private async sendAll(): Promise<boolean> {
    try {
      // Who is just paying sends theirs, and waits for the answer.
      for (const payment of this.screen.isHeld() ? [] : await this.payments.list()) {
        const outcome = await this.completion.complete(payment.request.transactionId);
        if (outcome) {
          await this.news.tellLate(payment, outcome);
        }
      }
    } catch (failure) {
      logWarning(failure);
    }
    return (await this.payments.list()).length > 0;
  }
}
