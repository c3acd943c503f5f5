import { memory } from '../http/memory';
import { CAST } from '../members/cast';
import type { LedgerEntry } from './ledger-entry.model';
import { entryId, walletHistory } from './wallet-history';

const ledger = memory((): LedgerEntry[] =>
  CAST.slice(0, 1).flatMap(({ member }) => walletHistory(member().user._id, member().credits)),
);

export function addEntry(entry: Omit<LedgerEntry, '_id' | 'at'>): void {
  const _id = entryId(ledger.current.length + 1);
  ledger.current.push({ ...entry, _id, at: new Date().toISOString() });
}

/** Lists the member's transactions, newest first. */
export function entriesOf(memberId: string): LedgerEntry[] {
  return ledger.current.filter((entry) => entry.memberId === memberId).toReversed();
}
