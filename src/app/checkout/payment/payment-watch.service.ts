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
import { UnansweredPaymentsService } from './unanswered-payments.service';

const FIRST_BREAK = 5000;
const LONGEST_BREAK = 5 * 60 * 1000;

/** Sends the payments of the signed-in member until the server has answered for each. */
@Injectable({ providedIn: 'root' })
export class PaymentWatchService {
  private readonly payments = inject(UnansweredPaymentsService);
  private readonly completion = inject(PaymentCompletionService);
  private readonly news = inject(PaymentNewsService);
  private readonly gateway = inject(PaymentGatewayService);
  private readonly users = inject(UserService);
  private readonly screen = inject(ScreenHoldService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly newPayments = new Subject<void>();

  /** From the first session on. */
  start(): void {
    this.gateway.onLatePayment(({ response }) => {
      void this.payments.addProof(response).then(() => {
        this.goOn();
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

  /** There is a payment that the server has not answered. */
  goOn(): void {
    this.newPayments.next();
  }

  /** Whether there is any left. */
  private async sendAll(): Promise<boolean> {
    try {
      for (const payment of await this.payments.list()) {
        // Whoever is just paying sends theirs themselves.
        const outcome = this.screen.isHeld() ? null : await this.completion.complete(payment);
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
