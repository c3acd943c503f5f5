import type { WalletTransaction } from '../../src/app/wallet/transaction.model';

/** One transaction in a member's wallet. */
export interface LedgerEntry {
  _id: string;
  memberId: string;
  type: string;
  /** Credits; negative when they left the wallet. */
  credits: number;
  /** Only for a plan that is counted in visits instead of credits. */
  visits?: number;
  /** For bookings: the price in credits before the coupon. */
  selling?: number;
  balance: number;
  at: string;
  bookingId?: string;
  couponCode?: string;
  /** Only for some types: a payment, a refund, a referred friend or a voucher. */
  detail?: Pick<WalletTransaction, 'payment' | 'refund' | 'referralEvent' | 'voucher'>;
}
