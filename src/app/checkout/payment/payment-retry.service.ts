import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  defer,
  distinctUntilChanged,
  exhaustMap,
  filter,
  fromEvent,
  map,
  merge,
  repeat,
  retry,
  Subject,
  switchMap,
  timer,
} from 'rxjs';

import { logWarning } from '../../core/errors/console';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { UserService } from '../../core/session/user.service';
import { PaymentCompletionService } from './payment-completion.service';
import { PaymentGatewayService } from './payment-gateway.service';
import { PaymentOutcomeService } from './payment-outcome.service';
import { PendingPaymentsService } from './pending-payments.service';

const FIRST_DELAY = 5000;
const LONGEST_DELAY = 5 * 60 * 1000;

/** Tries again and again to complete the signed-in member's payments, until the outcome of each of them is known. */
@Injectable({ providedIn: 'root' })
export class PaymentRetryService {
  private readonly payments = inject(PendingPaymentsService);
  private readonly completion = inject(PaymentCompletionService);
  private readonly paymentOutcomes = inject(PaymentOutcomeService);
  private readonly gateway = inject(PaymentGatewayService);
  private readonly users = inject(UserService);
  private readonly screen = inject(ScreenBlockService);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly newPayments = new Subject<void>();

  constructor() {
    // Do not wait for `start` to listen: until then, the member could pay for the same order a second time.
    this.gateway.onLatePayment(({ response }) => {
      // Try until the proof is stored: the phone delivers it only once, perhaps while its storage is still locked.
      defer(() => this.payments.addProof(response))
        .pipe(retry({ delay: FIRST_DELAY }), takeUntilDestroyed(this.destroyRef))
        .subscribe(() => {
          this.retrySoon();
        });
    });
  }

  start(): void {
    const member$ = this.users.getUser().pipe(
      map((user) => user?._id),
      distinctUntilChanged(),
    );
    const isBack$ = fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden));
    merge(member$, fromEvent(window, 'online'), isBack$, this.newPayments)
      .pipe(
        switchMap(() => timer(0).pipe(repeat({ delay: (round) => timer(delayAfter(round)) }))),
        exhaustMap(() => this.sendAll()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  /** Starts again with `FIRST_DELAY` between the tries. Call this when the outcome of a payment is still unknown. */
  retrySoon(): void {
    this.newPayments.next();
  }

  private async sendAll(): Promise<void> {
    // If the screen is blocked, the member may be paying. `CartPaymentService` sends that payment itself.
    if (this.screen.isBlocked()) {
      return;
    }
    try {
      for (const payment of await this.payments.list()) {
        // A payment that fails must not stop the others.
        try {
          const outcome = await this.completion.complete(payment.request.transactionId);
          if (outcome) {
            await this.paymentOutcomes.showLateOutcome(payment, outcome);
          }
        } catch (failure) {
          this.errorTracking.debugError('A payment could not be completed', { failure });
        }
      }
    } catch (failure) {
      logWarning(failure);
    }
  }
}

/** Doubles the delay each time, up to `LONGEST_DELAY`. */
function delayAfter(round: number): number {
  return Math.min(FIRST_DELAY * 2 ** (round - 1), LONGEST_DELAY);
}
