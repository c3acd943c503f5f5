import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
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

it.each([
  ['its credits have arrived', gone, 550, '2026-06-01T10:00:30Z', 'TOLD'],
  ['its order is still open', open, 550, '2026-06-01T10:00:30Z', undefined],
  ['its order has expired', gone, 550, '2026-05-31T10:00:00Z', undefined],
  ['only other credits have arrived', gone, 500, '2026-06-01T10:00:30Z', undefined],
])('a payment that failed on the phone: %s', async (_, order, credits, timestamp, outcome) => {
  const entry = { transactionType: 'RECHARGE', transactionAmount: { credits }, timestamp };
  TestBed.configureTestingModule({
    providers: [
      { provide: PaymentService, useValue: { getCart: () => order } },
      {
        provide: TransactionsService,
        useValue: { getTransactionsList: () => of({ data: { transactions: [entry] } }) },
      },
      { provide: WalletService, useValue: { getAccountBalance: () => of({ success: true }) } },
    ],
  });
  const payment = { stage: 'OPENED', cartId: 'cart', takenAt: TAKEN_AT } as TakenPayment;
  const found = await TestBed.inject(CreditsPurchase).getOutcome(item, false, payment);
  expect(found?.type).toBe(outcome);
});
