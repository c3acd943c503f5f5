import { inject, Injectable } from '@angular/core';
import { type Observable, of } from 'rxjs';

import { isCartGone } from '../checkout/cart-gone';
import { getRechargeSuccessModalConfig } from '../checkout/payment-parser';
import { CartEntityType, type CartItem } from '../checkout/payment.model';
import { PaymentService } from '../checkout/payment.service';
import type { Purchase, PurchaseOutcome, PurchasePanel } from '../checkout/purchase';
import type { TakenPayment } from '../checkout/taken-payments.service';
import { answerOrFailure, answerTo } from '../core/api/answer';
import { ProductType } from '../core/constants/product-type';
import { WalletService } from '../core/wallet/wallet.service';
import { TransactionCategory, TransactionType, type WalletTransaction } from './transaction.model';
import { TransactionsService } from './transactions.service';

/** Phones' clocks are not exact. */
const CLOCKS_DIFFER_BY = 10 * 60 * 1000;

/** Credits for the member's own wallet. */
@Injectable({ providedIn: 'root' })
export class CreditsPurchase implements Purchase {
  private readonly payments = inject(PaymentService);
  private readonly transactions = inject(TransactionsService);
  private readonly wallets = inject(WalletService);

  /** Entries of the ledger that the member has read of: none of them is the answer to a later payment. */
  private readonly told = new Set<string>();

  readonly entityType = CartEntityType.TAVLO_RECHARGE_PRICEPLAN;
  readonly product = ProductType.INDIVIDUAL;
  readonly creditsLabel = 'Credits Purchase';

  getPanel({ credits }: CartItem): Observable<PurchasePanel> {
    return of({ heading: 'Credits Purchase', credits });
  }

  /** The server adds them as soon as it has the payment. */
  async getOutcome(
    { credits = 0 }: CartItem,
    isConfirmed: boolean,
    payment: TakenPayment,
  ): Promise<PurchaseOutcome | null> {
    return isConfirmed || (await this.haveArrived(credits, payment))
      ? { type: 'TOLD', message: getRechargeSuccessModalConfig(credits) }
      : null;
  }

  onSettled({ item }: TakenPayment): void {
    void this.latestRecharges(item?.credits).then((recharges) => {
      for (const { _id } of recharges) this.told.add(_id);
    });
  }

  /** The gateway may have told the server of a payment that failed on the phone. */
  private async haveArrived(
    credits: number,
    { stage, cartId, takenAt }: TakenPayment,
  ): Promise<boolean> {
    // A payment that the phone holds proof of is sent again instead. An order that is still open was not paid.
    if (stage !== 'OPENED' || !isCartGone(await answerOrFailure(this.payments.getCart(cartId)))) {
      return false;
    }
    const haveArrived = (await this.latestRecharges(credits)).some(
      ({ _id, timestamp = '' }) =>
        Date.parse(timestamp) > takenAt - CLOCKS_DIFFER_BY && !this.told.has(_id),
    );
    if (haveArrived) {
      void answerTo(this.wallets.getAccountBalance());
    }
    return haveArrived;
  }

  private async latestRecharges(credits?: number): Promise<WalletTransaction[]> {
    const latest = { pageNo: 1, pageLimit: 10, selectedCategory: TransactionCategory.PAYMENTS };
    const ledger = await answerTo(this.transactions.getTransactionsListQuietly(latest));
    return (ledger?.data?.transactions ?? []).filter(
      ({ transactionType, transactionAmount }) =>
        transactionType === TransactionType.RECHARGE && transactionAmount?.credits === credits,
    );
  }
}
