import { ReviewAggregationLevel } from '../catalogue/discovery';
import type { ReviewSummary, Workspace } from '../catalogue/workspace.model';
import { getWorkspaceDisplayName } from '../catalogue/workspaces-parser';
import { ProductType } from '../core/constants/product-type';

export interface ReviewBreakdownRow {
  ratingValue: number;
  count: number;
  /** The share of this rating in all ratings. */
  percentage: string;
}

/** Returns a row for each rating, the best one first. */
export function getTransformedBreakdown(
  breakdown: ReviewSummary['breakdown'] = [],
): ReviewBreakdownRow[] {
  const total = breakdown.reduce((sum, { count }) => sum + count, 0);
  return breakdown
    .toSorted((a, b) => b.ratingValue - a.ratingValue)
    .map((row) => ({
      ...row,
      percentage: String(total ? Math.round((row.count * 100) / total) : 0),
    }));
}

/** Returns the heading that says what the reviews are about. Empty when the server does not say. */
export function reviewsForText(workspace: Workspace): string {
  switch (workspace.reviewSummary?.reviewAggregationLevel) {
    case ReviewAggregationLevel.WORKSPACE:
      return `Reviews for ${getWorkspaceDisplayName(workspace)}`;
    case ReviewAggregationLevel.WORKSPACE_BRAND:
      return `Reviews for ${workspace.workspaceBrand?.name ?? workspace.name}`;
    default:
      return '';
  }
}

const PRODUCT_TEXTS: Partial<Record<ProductType, string>> = {
  [ProductType.INDIVIDUAL]: 'Day Pass',
  [ProductType.MEETING_ROOM]: 'Meeting Room',
};

export function getProductTypeText(product: ProductType | undefined): string {
  return (product && PRODUCT_TEXTS[product]) ?? '';
}
