import { type Fact, inRupees, type TransactionDisplay } from './transaction-display';
import { TransactionType, type WalletTransaction } from './transaction.model';

/** The payment, refund or reward behind a transaction that is not a booking. */
export interface TransactionSource {
  heading: string;
  facts: Fact[];
  /** The invoice or credit note. */
  download?: { label: string; url?: string };
}

const { RECHARGE, SUBSCRIPTION, REFUND, REFERRAL, VOUCHER_REDEMPTION } = TransactionType;

export function sourceOf(
  { type, date, facts }: TransactionDisplay,
  { payment, refund }: WalletTransaction,
): TransactionSource | null {
  const amount = inRupees(payment?.amount);
  switch (type) {
    case RECHARGE:
    case SUBSCRIPTION:
      return {
        heading: 'Payment Details',
        facts: known([
          { label: 'Payment Date', value: date },
          { label: 'Payment ID', value: payment?.invoice?.invoiceNum },
          { label: 'Amount Paid', value: amount },
        ]),
        download: { label: 'Invoice', url: payment?.invoice?.url },
      };
    case REFUND:
      return {
        heading: 'Refund Details',
        facts: known([
          { label: 'Refund Date', value: date },
          { label: 'Refund ID', value: refund?.creditNote?.creditNoteNum },
          { label: 'Amount Refunded', value: amount },
        ]),
        download: { label: 'Credit Note', url: refund?.creditNote?.url },
      };
    case REFERRAL:
    case VOUCHER_REDEMPTION:
      return { heading: 'Reward Details', facts };
    default:
      return null;
  }
}

function known(facts: readonly { label: string; value?: Fact['value'] }[]): Fact[] {
  return facts.filter((fact): fact is Fact => !!fact.value);
}
