import { inject, Injectable } from '@angular/core';

import { GlobalService } from '../../core/common/global.service';
import { PaymentErrorMessages } from '../payment-error-messages';
import type { CartItem } from '../payment.model';
import { PurchasesService } from '../purchases.service';
import { PaymentNewsService } from './payment-news.service';
import { PaymentWatchService } from './payment-watch.service';
import { PendingPaymentsService } from './pending-payments.service';

/** Prevents a second payment for the same goods, also in credits, until the member has seen how the first ended. */
@Injectable({ providedIn: 'root' })
export class PaymentGateService {
  private readonly payments = inject(PendingPaymentsService);
  private readonly purchases = inject(PurchasesService);
  private readonly watch = inject(PaymentWatchService);
  private readonly news = inject(PaymentNewsService);
  private readonly global = inject(GlobalService);

  /** Returns whether the member can pay for the item at this moment. If not, shows the reason. */
  async isOpenFor(item: CartItem): Promise<boolean> {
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
      void this.news.tellLate(earlier, earlier.outcome);
    } else if (earlier) {
      this.news.tellThatItIsOnItsWay(earlier);
      this.watch.sendSoon();
    }
    return !earlier;
  }
}
