import { stateOf, type VisitStatus } from '../core/constants/reservation-status';
import type { Fact } from './transaction-display';
import { type AmountRecord, TransactionType, type WalletTransaction } from './transaction.model';

/** Returns what a booking cost before its offer, and what the offer took off. Empty for other transactions. */
export function breakupOf(record: WalletTransaction): Fact[] {
  if (record.transactionType !== TransactionType.BOOKING) {
    return [];
  }
  const { visits, credits } = record.transactionAmount ?? {};
  const charges = amountsText(recordOf(visits)?.sellingAmount, recordOf(credits)?.sellingAmount);
  const code = record.reservation?.coupons?.[0]?.code;
  return [
    ...(charges ? [{ label: 'Charges', value: charges }] : []),
    ...(code
      ? [
          {
            label: `Offer Applied (${code})`,
            value: amountsText(saved(visits), saved(credits), '-'),
          },
        ]
      : []),
  ];
}

/** Returns a text such as "+1 Visits, +550 Credits". */
export function totalOf({ transactionAmount, transactionDirection }: WalletTransaction): string {
  const { visits, credits } = transactionAmount ?? {};
  const sign = transactionDirection === 'CREDIT' ? '+' : '-';
  return amountsText(recordOf(visits)?.netAmount, recordOf(credits)?.netAmount, sign);
}

/** Undefined for a transaction without a visit. */
export function visitStatusOf({ reservation }: WalletTransaction): VisitStatus | undefined {
  const status = reservation?.visitStatus;
  return status ? (stateOf(status).visit ?? { text: '', tone: '' }) : undefined;
}

function recordOf(amount: number | AmountRecord | undefined): AmountRecord | undefined {
  return typeof amount === 'number' ? { sellingAmount: amount, netAmount: amount } : amount;
}

function saved(amount: number | AmountRecord | undefined): number {
  const { sellingAmount = 0, netAmount = 0 } = recordOf(amount) ?? {};
  return Number((sellingAmount - netAmount).toFixed(2));
}

function amountsText(visits = 0, credits = 0, sign = ''): string {
  return [visits && `${sign}${visits} Visits`, credits && `${sign}${credits} Credits`]
    .filter(Boolean)
    .join(', ');
}
