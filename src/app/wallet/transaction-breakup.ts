import type { Fact } from './transaction-display';
import {
  type AmountRecord,
  TransactionType,
  VisitStatus,
  type WalletTransaction,
} from './transaction.model';

/** What a booking cost before its offer, and what the offer took off; empty when there is no more to tell. */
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

/** "+1 Visits, +550 Credits" */
export function totalOf({ transactionAmount, transactionDirection }: WalletTransaction): string {
  const { visits, credits } = transactionAmount ?? {};
  const sign = transactionDirection === 'CREDIT' ? '+' : '-';
  return amountsText(recordOf(visits)?.netAmount, recordOf(credits)?.netAmount, sign);
}

const VISITS: Partial<Record<string, { text: string; tone: string }>> = {
  [VisitStatus.CANCELLED]: { text: 'Cancelled', tone: 'cancelled' },
  [VisitStatus.VISITED]: { text: 'Visited', tone: 'visited' },
  [VisitStatus.COMPLETED]: { text: 'Visited', tone: 'visited' },
  [VisitStatus.NOSHOW]: { text: 'No Show', tone: 'past' },
  [VisitStatus.BOOKED]: { text: 'Booked', tone: 'booked' },
  [VisitStatus.CREATED]: { text: 'Booked', tone: 'booked' },
};

/** Nothing for an entry without a visit. */
export function visitStatusOf({
  reservation,
}: WalletTransaction): { text: string; tone: string } | undefined {
  const status = reservation?.visitStatus;
  return status ? (VISITS[status] ?? { text: '', tone: '' }) : undefined;
}

function recordOf(amount: number | AmountRecord | undefined): AmountRecord | undefined {
  return typeof amount === 'number' ? { sellingAmount: amount, netAmount: amount } : amount;
}

function saved(amount: number | AmountRecord | undefined): number {
  const { sellingAmount = 0, netAmount = 0 } = recordOf(amount) ?? {};
  return sellingAmount - netAmount;
}

function amountsText(visits = 0, credits = 0, sign = ''): string {
  return [visits && `${sign}${visits} Visits`, credits && `${sign}${credits} Credits`]
    .filter(Boolean)
    .join(', ');
}
