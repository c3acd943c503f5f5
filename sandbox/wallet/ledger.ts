import { memory } from '../http/memory';
import { CAST } from '../members/cast';
import { walletHistory } from './wallet-history';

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
  detail?: object;
}

const ledger = memory((): LedgerEntry[] =>
  CAST.slice(0, 1).flatMap(({ member }) => walletHistory(member().user._id, member().credits)),
);

export function enter(entry: Omit<LedgerEntry, '_id' | 'at'>): void {
  const _id = `transaction-${ledger.current.length + 1}`;
  ledger.current.push({ ...entry, _id, at: new Date().toISOString() });
}

/** Newest first. */
export function entriesOf(memberId: string): LedgerEntry[] {
  return ledger.current.filter((entry) => entry.memberId === memberId).toReversed();
}
