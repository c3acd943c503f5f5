import { expect, it } from 'vitest';

import { breakupOf, totalOf } from './transaction-breakup';
import { toTransactionDisplay } from './transaction-display';
import type { WalletTransaction } from './transaction.model';

const entry = (record: Partial<WalletTransaction>): WalletTransaction => ({
  _id: 'e1',
  transactionId: 'T1',
  transactionType: 'BOOKING',
  ...record,
});
const invoice = { invoiceNum: 'INV-1' };

it.each<[Partial<WalletTransaction>, string, string[], string]>([
  [
    { transactionType: 'MYSTERY' },
    'Transaction',
    ['Transaction ID: T1'],
    'a transaction of an unknown type',
  ],
  [
    { transactionType: 'toString' },
    'Transaction',
    ['Transaction ID: T1'],
    'the unknown transaction type "toString"',
  ],
  [{}, 'Booking', [], 'a booking'],
  [
    { transactionType: 'SUBSCRIPTION', payment: { amount: 123450, invoice } },
    'Subscription',
    ['Plan: ', 'Amount: ₹1,234.50', 'Payment ID: INV-1'],
    'a subscription',
  ],
  [
    {
      transactionType: 'REFUND',
      refund: { payment: { invoice }, creditNote: { creditNoteNum: 'C' } },
    },
    'Refund on Subscription',
    ['Plan: ', 'Amount: ', 'Payment ID: INV-1', 'Refund ID: C'],
    'a refund on a subscription',
  ],
  [
    { transactionType: 'REFERRAL', referralEvent: { user: { phone: 98450 } } },
    'Referral',
    ['Earned From: 98450'],
    'a reward for a referral',
  ],
])('shows "$1" for $3', (record, name, lines) => {
  const { category, facts, ids } = toTransactionDisplay(entry(record));
  expect(category.name).toBe(name);
  expect([...facts, ...ids].map(({ label, value }) => `${label}: ${value}`)).toEqual(lines);
});

it('shows the credits, the meeting room and the workspace of a booking', () => {
  const display = toTransactionDisplay(
    entry({
      transactionDirection: 'CREDIT',
      transactionAmount: { visits: 0, credits: 5 },
      reservation: {
        reservationType: 'MEETING_ROOM',
        workspace: { name: 'Green Ink', buildingName: 'Airport Road' },
        meetingroominventory: { _id: 'r', capacity: 6 },
      },
    }),
  );
  expect(display.movements).toEqual(['+ 5 Credits']);
  expect(display.place).toEqual(['6 Seater Meeting Room', 'Green Ink - Airport Road']);
});

it('shows the discount of an offer on its own line', () => {
  const booking = entry({
    transactionDirection: 'DEBIT',
    transactionAmount: { credits: { sellingAmount: 345, netAmount: 303.6 } },
    reservation: { coupons: [{ code: 'DAILY10' }] },
  });
  expect(breakupOf(booking)).toEqual([
    { label: 'Charges', value: '345 Credits' },
    { label: 'Offer Applied (DAILY10)', value: '-41.4 Credits' },
  ]);
  expect(totalOf(booking)).toBe('-303.6 Credits');
  expect(breakupOf(entry({ transactionAmount: {} }))).toEqual([]);
});
