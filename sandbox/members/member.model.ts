import type { ProductType } from '../../src/app/core/constants/product-type';
import type { User } from '../../src/app/core/session/session.model';

/** Everything the server keeps about one member that is not a booking. */
export interface Member {
  user: User;
  /** Credits of the member's own wallet. */
  credits: number;
  activeAccounts: ProductType[];
  defaultAccount: ProductType;
  isIndividualWalletActivated: boolean;
  /** A first day at the house's cost, once. */
  hasFreeTrial: boolean;
  preferredCity?: string;
}
