import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { expect, it } from 'vitest';

import { TransactionsService } from './transactions.service';
import { VoucherService } from './voucher.service';

const CODE = 'A123456789012345';
const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

it.each([
  ['returns the credits if this voucher was redeemed one minute ago', CODE, MINUTE, 500],
  [
    "returns the credits even if the phone's clock is ten minutes behind the server",
    CODE,
    -10 * MINUTE,
    500,
  ],
  [
    'returns undefined if this voucher was redeemed more than one day ago (here: 15 days)',
    CODE,
    15 * DAY,
    undefined,
  ],
  ['returns undefined if only another voucher was redeemed', 'B123456789012345', MINUTE, undefined],
])('findRedemption() %s', async (_when, code, age, credits) => {
  const entry = {
    voucher: { voucherPromoCardNumber: code },
    timestamp: new Date(Date.now() - age).toISOString(),
    transactionAmount: { credits: 500 },
  };
  const getTransactionsList = () => of({ success: true, data: { transactions: [entry] } });
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpClient, useValue: {} },
      { provide: TransactionsService, useValue: { getTransactionsList } },
    ],
  });
  const found = await firstValueFrom(TestBed.inject(VoucherService).findRedemption(CODE));
  expect(found?.credits).toBe(credits);
});
