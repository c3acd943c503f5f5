import type { Workspace } from '../catalogue/workspace.model';

/** A past desk booking, as far as a review is concerned. */
export interface ReviewedReservation {
  _id: string;
  reservationDate: string;
  user?: { name?: string };
  workspace: Workspace;
}

export const VISIT_DATE = 'DD MMM YYYY';
