import type { Workspace } from '../catalogue/workspace.model';

/** A past desk booking, with the fields that a review needs. */
export interface ReviewedReservation {
  _id: string;
  reservationDate: string;
  user?: { name?: string };
  workspace: Workspace;
}

/** A booking can be reviewed only if its record contains the workspace. */
export function isReviewable(
  record: Partial<ReviewedReservation> | undefined,
): record is ReviewedReservation {
  return record?.workspace !== undefined;
}

export const VISIT_DATE = 'DD MMM YYYY';
