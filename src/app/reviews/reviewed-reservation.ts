import type { Workspace } from '../catalogue/workspace.model';

/** A past desk booking, as far as a review is concerned. */
export interface ReviewedReservation {
  _id: string;
  reservationDate: string;
  user?: { name?: string };
  workspace: Workspace;
}

/** Nobody is asked about a visit to nowhere. */
export function isReviewable(
  record: Partial<ReviewedReservation> | undefined,
): record is ReviewedReservation {
  return record?.workspace !== undefined;
}

export const VISIT_DATE = 'DD MMM YYYY';
