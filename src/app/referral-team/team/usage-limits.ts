import { ProductTypeLabels } from '../../core/constants/product-labels';
import type { ProductType } from '../../core/constants/product-type';
import type { CorporateUser } from './team.model';

const DAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** What the company's administrator allows the member, as texts to show. */
export interface UsageLimits {
  products: { type: ProductType; label: string }[];
  productsCount: string;
  creditsPerVisit: number;
  totalDaysAllowed: string;
  daysAllowed: string;
  /** Whether to show a note about who has set the limits. Only members with the role `SUPER_ADMIN` see it. */
  hasNote: boolean;
}

export function usageLimitsOf({ role, group }: CorporateUser): UsageLimits {
  // A newer server may know more kinds of workspaces; this app cannot book them.
  const productsAllowed = (group?.productsAllowed ?? []).filter((type) => ProductTypeLabels[type]);
  const daysAllowed = group?.daysAllowed ?? [];
  return {
    products: productsAllowed.map((type) => ({ type, label: ProductTypeLabels[type] })),
    productsCount:
      productsAllowed.length === 1
        ? '1 type of workspace'
        : `${productsAllowed.length} types of workspaces`,
    creditsPerVisit: group?.creditsPerVisit ?? 0,
    totalDaysAllowed: `${daysAllowed.length} ${daysAllowed.length > 1 ? 'days' : 'day'}`,
    daysAllowed: daysAllowed.map((day) => DAYS[Number(day)] ?? day).join(', '),
    hasNote: role === 'SUPER_ADMIN',
  };
}
