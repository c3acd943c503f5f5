import type { WalletTransaction } from '../../src/app/wallet/transaction.model';

/** One line of a member's wallet. */
export interface LedgerEntry {
  _id: string;
  memberId: string;
  type: string;
  /** Credits; negative when they left the wallet. */
  credits: number;
  /** Credits before the offer, where there was one. */
  selling?: number;
  balance: number;
  at: string;
  bookingId?: string;
  couponCode?: string;
  /** What the entry's own kind shows besides: a payment, a refund, a voucher. */
  detail?: Pick<WalletTransaction, 'payment' | 'refund' | 'referralEvent' | 'voucher'>;
}
