import { inject, Injectable } from '@angular/core';

import { GlobalService } from '../../core/common/global.service';
import { PaymentErrorMessages } from '../payment-error-messages';
import type { CartItem } from '../payment.model';
import { PurchasesService } from '../purchases.service';
import { PaymentOutcomeService } from './payment-outcome.service';
import { PaymentRetryService } from './payment-retry.service';
import { PendingPaymentsService } from './pending-payments.service';

/** Prevents a second payment for the same goods, also in credits, until the member has seen how the first ended. */
@Injectable({ providedIn: 'root' })
export class PaymentCheckService {
  private readonly payments = inject(PendingPaymentsService);
  private readonly purchases = inject(PurchasesService);
  private readonly paymentRetry = inject(PaymentRetryService);
  private readonly paymentOutcomes = inject(PaymentOutcomeService);
  private readonly global = inject(GlobalService);

  /** If the member cannot pay for the item at this moment, shows the reason. */
  async canPayFor(item: CartItem): Promise<boolean> {
    const payments = await this.payments.list();
    if (!payments.length) {
      return true;
    }
    const wanted = await this.purchases.panelOf(item);
    if (!wanted) {
      void this.global.presentToast(PaymentErrorMessages.initiate);
      return false;
    }
    const earlier = payments.find(({ goods }) => goods.some((one) => wanted.goods.includes(one)));
    if (earlier?.outcome) {
      void this.paymentOutcomes.showLateOutcome(earlier, earlier.outcome);
    } else if (earlier) {
      this.paymentOutcomes.showStillPending(earlier);
      this.paymentRetry.retrySoon();
    }
    return !earlier;
  }
}
