import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';
import { expect, it } from 'vitest';

import { CartEntityType } from '../checkout/payment.model';
import { PaymentService } from '../checkout/payment.service';
import type { TakenPayment } from '../checkout/taken-payments.service';
import { WalletService } from '../core/wallet/wallet.service';
import { CreditsPurchase } from './credits-purchase';
import { TransactionsService } from './transactions.service';

const TAKEN_AT = Date.parse('2026-06-01T10:00:00Z');
const item = { _id: 'plans', entityType: CartEntityType.TAVLO_RECHARGE_PRICEPLAN, credits: 550 };
const gone = throwError(() => ({ error: { errors: [{ errorCode: 'CART_NOT_FOUND' }] } }));
const open = of({ success: true, data: { _id: 'cart' } });

function purchaseWith(order: Observable<unknown>, ledger: () => object[]): CreditsPurchase {
  TestBed.configureTestingModule({
    providers: [
      { provide: PaymentService, useValue: { getCart: () => order } },
      {
        provide: TransactionsService,
        useValue: { getTransactionsListQuietly: () => of({ data: { transactions: ledger() } }) },
      },
      { provide: WalletService, useValue: { getAccountBalance: () => of({ success: true }) } },
    ],
  });
  return TestBed.inject(CreditsPurchase);
}

const recharge = (_id: string, credits: number, timestamp: string) => ({
  _id,
  transactionType: 'RECHARGE',
  transactionAmount: { credits },
  timestamp,
});
const payment = { stage: 'OPENED', cartId: 'cart', takenAt: TAKEN_AT } as TakenPayment;

it.each([
  ['its credits have arrived', gone, 550, '2026-06-01T10:00:30Z', 'TOLD'],
  ['its order is still open', open, 550, '2026-06-01T10:00:30Z', undefined],
  ['its order has expired', gone, 550, '2026-05-31T10:00:00Z', undefined],
  ['only other credits have arrived', gone, 500, '2026-06-01T10:00:30Z', undefined],
])('a payment that failed on the phone: %s', async (_, order, credits, timestamp, outcome) => {
  const purchase = purchaseWith(order, () => [recharge('one', credits, timestamp)]);
  expect((await purchase.getOutcome(item, false, payment))?.type).toBe(outcome);
});

it('a recharge that the member has read of does not answer for the next one', async () => {
  const ledger = [recharge('earlier', 550, '2026-06-01T09:55:00Z')];
  const purchase = purchaseWith(gone, () => ledger);
  purchase.onSettled({ ...payment, item });
  await Promise.resolve();
  expect(await purchase.getOutcome(item, false, payment)).toBeNull();
  ledger.unshift(recharge('next', 550, '2026-06-01T10:00:30Z'));
  expect((await purchase.getOutcome(item, false, payment))?.type).toBe('TOLD');
});
