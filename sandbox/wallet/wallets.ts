import type { ProductType } from '../../src/app/core/constants/product-type';
import type { Member } from '../members/member.model';
import { companyOf } from '../team/companies';
import { addEntry } from './ledger';
import type { LedgerEntry } from './ledger-entry.model';

type Reason = Omit<LedgerEntry, '_id' | 'at' | 'memberId' | 'credits' | 'balance'>;

export function balanceOf(member: Member, account: ProductType): number {
  return account === 'CORPORATE' ? (companyOf(member.user._id)?.credits ?? 0) : member.credits;
}

/** Adds credits to a wallet. A negative number takes credits away. Company wallets keep no list of transactions. */
export function moveCredits(
  member: Member,
  account: ProductType,
  credits: number,
  reason: Reason,
): void {
  const company = account === 'CORPORATE' && companyOf(member.user._id);
  if (company) {
    company.credits += credits;
    return;
  }
  member.credits += credits;
  addEntry({ ...reason, memberId: member.user._id, credits, balance: member.credits });
}
