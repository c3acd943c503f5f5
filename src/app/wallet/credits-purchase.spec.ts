import { TestBed } from '@angular/core/testing';
import { NEVER, of } from 'rxjs';
import { expect, it, vi } from 'vitest';

import { CartEntityType } from '../checkout/payment.model';
import type { TakenPayment } from '../checkout/taken-payments.service';
import { WalletService } from '../core/wallet/wallet.service';
import { CreditsPurchase } from './credits-purchase';
import { TransactionsService } from './transactions.service';

const item = { _id: 'plans', entityType: CartEntityType.TAVLO_RECHARGE_PRICEPLAN, credits: 550 };

it.each([
  ['its credits have arrived', ['earlier'], 550, 'TOLD'],
  ['its order has expired', ['earlier', 'latest'], 550, undefined],
  ['only other credits have arrived', ['earlier'], 500, undefined],
  ['nobody knows what had arrived before', undefined, 550, undefined],
])('a payment that failed on the phone: %s', async (_, bought, credits, outcome) => {
  const transactions = ['latest', 'earlier'].map((_id) => ({
    _id,
    transactionType: 'RECHARGE',
    transactionAmount: { credits },
  }));
  TestBed.configureTestingModule({
    providers: [
      {
        provide: TransactionsService,
        useValue: { getTransactionsList: () => of({ data: { transactions } }) },
      },
      { provide: WalletService, useValue: { getAccountBalance: () => of({ success: true }) } },
    ],
  });
  const payment = { bought } as Partial<TakenPayment>;
  const found = await TestBed.inject(CreditsPurchase).getOutcome(
    item,
    false,
    payment as TakenPayment,
  );
  expect(found?.type).toBe(outcome);
});

it('a ledger that stays silent holds up no payment for longer than ten seconds', async () => {
  vi.useFakeTimers();
  try {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: TransactionsService,
          useValue: { getTransactionsList: () => NEVER },
        },
      ],
    });
    const goOn = vi.fn();
    void TestBed.inject(CreditsPurchase).listBought(item).then(goOn);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(goOn).toHaveBeenCalledWith(undefined);
  } finally {
    vi.useRealTimers();
  }
});
