import { inject, Injectable } from '@angular/core';
import { type Observable, of, retry, timeout } from 'rxjs';

import { getRechargeSuccessModalConfig } from '../checkout/payment-parser';
import { CartEntityType, type CartItem } from '../checkout/payment.model';
import type { Purchase, PurchaseOutcome, PurchasePanel } from '../checkout/purchase';
import type { TakenPayment } from '../checkout/taken-payments.service';
import { answerTo } from '../core/api/answer';
import { ProductType } from '../core/constants/product-type';
import { WalletService } from '../core/wallet/wallet.service';
import { TransactionCategory, TransactionType } from './transaction.model';
import { TransactionsService } from './transactions.service';

/** The payment sheet opens only then. */
const LONGEST_WAIT = 10_000;

/** Credits for the member's own wallet. */
@Injectable({ providedIn: 'root' })
export class CreditsPurchase implements Purchase {
  private readonly transactions = inject(TransactionsService);
  private readonly wallets = inject(WalletService);

  readonly entityType = CartEntityType.TAVLO_RECHARGE_PRICEPLAN;
  readonly product = ProductType.INDIVIDUAL;
  readonly creditsLabel = 'Credits Purchase';

  getPanel({ credits }: CartItem): Observable<PurchasePanel> {
    return of({ heading: 'Credits Purchase', credits });
  }

  /** The server adds them as soon as it has the payment. */
  async getOutcome(
    item: CartItem,
    isConfirmed: boolean,
    { bought }: TakenPayment,
  ): Promise<PurchaseOutcome | null> {
    return isConfirmed || (await this.haveArrived(item, bought))
      ? { type: 'TOLD', message: getRechargeSuccessModalConfig(item.credits ?? 0) }
      : null;
  }

  async listBought({ credits }: CartItem): Promise<readonly string[] | undefined> {
    const latest = { pageNo: 1, pageLimit: 10, selectedCategory: TransactionCategory.PAYMENTS };
    // One lost answer must not hide a payment.
    const call = this.transactions
      .getTransactionsList(latest)
      .pipe(retry(1), timeout(LONGEST_WAIT));
    const ledger = await answerTo(call);
    return ledger?.data?.transactions
      ?.filter(
        ({ transactionType, transactionAmount }) =>
          transactionType === TransactionType.RECHARGE && transactionAmount?.credits === credits,
      )
      .map(({ _id }) => _id);
  }

  /** The gateway may have told the server of a payment that failed on the phone. */
  private async haveArrived(item: CartItem, bought?: readonly string[]): Promise<boolean> {
    const now = await this.listBought(item);
    const haveArrived = !!bought && !!now?.some((id) => !bought.includes(id));
    if (haveArrived) {
      void answerTo(this.wallets.getAccountBalance());
    }
    return haveArrived;
  }
}
