import type { WalletTransaction } from '../../src/app/wallet/transaction.model';
import { addDays, dateText, today } from '../time/days';
import { origin } from '../settings';
import type { LedgerEntry } from './ledger-entry.model';

type Row = [
  inDays: number,
  type: string,
  credits: number,
  detail?: LedgerEntry['detail'],
  visits?: number,
];

const payment = (rupees: number, plan?: string): WalletTransaction['payment'] => ({
  amount: rupees * 100,
  invoice: { invoiceNum: `OV-2026-${rupees}`, url: `${origin}/invoice.html` },
  ...(plan && { plan: { name: plan } }),
});

/** Transactions of every type, newest first. */
// prettier-ignore
const ROWS: Row[] = [
  [-2, 'BOOKING', -280], [-3, 'FNB_SPEND', -120], [-3, 'CASHBACK', 12], [-5, 'BOOKING', -550], [-7, 'REFERRAL', 250, { referralEvent: { user: { phone: '9845030001' } } }],
  [-12, 'BOOKING_CANCELLED', 430], [-12, 'BOOKING', -430], [-15, 'VOUCHER_REDEMPTION', 500, { voucher: { voucherPromoCardNumber: 'A123456789012345' } }],
  [-16, 'BOOKING', -320], [-20, 'RECHARGE', 2500, { payment: payment(2950) }], [-27, 'BOOKING', -650], [-30, 'CREDIT_EXPIRY', -140], [-33, 'BOOKING_REFUND', 480],
  [-38, 'BOOKING', -420], [-41, 'REFERRAL', 250, { referralEvent: { user: { phone: '9845030003' } } }], [-44, 'BOOKING_CANCELLED', 560], [-44, 'BOOKING', -560],
  [-50, 'RECHARGE', 1000, { payment: payment(1328) }], [-52, 'BOOKING', -550], [-60, 'BOOKING', -280], [-64, 'UNKNOWN', 20],
  [-90, 'REFUND', -300, { payment: payment(1180), refund: { payment: payment(2360, 'Ten visits'), creditNote: { creditNoteNum: 'CN-118', url: `${origin}/invoice.html` } } }],
  [-96, 'SUBSCRIPTION', 0, { payment: payment(2360, 'Ten visits') }, 10], [-120, 'RECHARGE', 500, { payment: { amount: 73_800 } }],
];

/** Members read this id in capital letters: "#TXN-10424". */
export function entryId(number: number): string {
  return `txn-${10_400 + number}`;
}

/** Makes the transactions of `ROWS`, with balances that lead to today's `balance`. */
export function walletHistory(memberId: string, balance: number): LedgerEntry[] {
  let after = balance;
  return ROWS.map(([inDays, type, credits, detail, visits], i) => {
    const entry: LedgerEntry = {
      _id: entryId(ROWS.length - i),
      memberId,
      type,
      credits,
      balance: after,
      at: dateText(addDays(today(), inDays), 600 + i * 7),
      ...(detail && { detail }),
      ...(visits && { visits }),
    };
    after -= credits;
    return entry;
  }).toReversed();
}
