import type { ProductType } from '../../src/app/core/constants/product-type';
import type { User } from '../../src/app/core/session/session.model';

export interface Member {
  user: User & { phone: string };
  /** Credits in the member's own wallet, not in that of a company. */
  credits: number;
  activeAccounts: ProductType[];
  defaultAccount: ProductType;
  isIndividualWalletActivated: boolean;
  /** Whether the member can still have one free day. */
  hasFreeTrial: boolean;
  preferredCity?: string;
}
