import { inject, Injectable } from '@angular/core';

import { GlobalService } from '../../core/common/global.service';
import { PaymentErrorMessages } from '../payment-error-messages';
import type { CartItem } from '../payment.model';
import { PurchasesService } from '../purchases.service';
import { COMPLETING, PaymentCompletionService } from './payment-completion.service';
import { PaymentNewsService } from './payment-news.service';
import { PendingPaymentsService } from './pending-payments.service';

/** Until the member knows what has become of a payment, they pay for the same goods in no way: nor with credits. */
@Injectable({ providedIn: 'root' })
export class PaymentGateService {
  private readonly payments = inject(PendingPaymentsService);
  private readonly completion = inject(PaymentCompletionService);
  private readonly news = inject(PaymentNewsService);
  private readonly purchases = inject(PurchasesService);
  private readonly global = inject(GlobalService);

  /** False when the member reads of an earlier payment instead. */
  async isOpenFor(item: CartItem): Promise<boolean> {
    const payments = await this.payments.list();
    if (!payments.length) {
      return true;
    }
    const wanted = await this.purchases.goodsOf(item);
    if (!wanted) {
      void this.global.presentToast(PaymentErrorMessages.initiate);
      return false;
    }
    const earlier = payments.find(({ goods }) => goods.some((one) => wanted.includes(one)));
    if (!earlier) {
      return true;
    }
    const outcome = await this.global.showWhile(
      COMPLETING,
      this.completion.complete(earlier.request.transactionId),
    );
    if (outcome) {
      void this.news.tellLate(earlier, outcome);
    } else if (this.payments.isOwn(earlier)) {
      this.news.tellThatItIsOnItsWay(earlier);
    }
    return false;
  }
}
