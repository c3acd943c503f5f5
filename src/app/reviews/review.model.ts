import type { ReviewAggregationLevel } from '../catalogue/discovery';
import type { Workspace } from '../catalogue/workspace.model';
import type { PaginationParam } from '../core/api/paged-list';
import type { ProductType } from '../core/constants/product-type';

/** The texts and tags that the review form shows for ratings from `minRatingValue` to `maxRatingValue`. */
export interface RatingConfigurationItem {
  minRatingValue: number;
  maxRatingValue: number;
  description: string;
  tags?: ReviewTagOption[];
  feedbackPrompt: string;
  commentPlaceholder: string;
}

export interface ReviewTagOption {
  value: string;
  title: string;
}

/** A member's review of a desk booking. */
export interface OdBookingReview {
  ratingValue: number;
  /** The `value` of each tag, in the order in which the member selected them. */
  selectedTags: string[];
  comment?: string;
}

export interface ReservationReview {
  isSubmitted: boolean;
  odBookingReview?: OdBookingReview;
}

export const PostReviewAction = {
  BOOK_AGAIN: 'BOOK_AGAIN',
  EXPLORE_MORE_WORKSPACES: 'EXPLORE_MORE_WORKSPACES',
} as const;
export type PostReviewAction = (typeof PostReviewAction)[keyof typeof PostReviewAction];

/** The server's thanks and the one thing it suggests to do next. */
export interface ReviewSuccess {
  heading: string;
  description: string;
  actionDescription: string;
  action: PostReviewAction;
}

export interface PostReviewActionData {
  /** The workspace of the reviewed booking. */
  workspaceId: string;
}

export interface ReviewSubmittedAction {
  odBookingReview?: OdBookingReview;
  /** Undefined if the server already had the review, for example because the reply to an earlier try was lost. */
  reviewSuccess?: ReviewSuccess;
  reservationId: string;
}

/** A review as other members read it. */
export interface WorkspaceReview {
  ratingValue: number;
  user?: { name?: string };
  timestamp: string;
  product?: ProductType;
  workspace?: Pick<Workspace, 'name' | 'buildingName'>;
  workspaceBrand?: { name?: string };
  selectedTags?: { title: string }[];
  comment?: string;
}

export interface WorkspaceReviewsListRequest {
  workspaceSlug: string;
  pageLimit: number;
  pageNo: number;
}

export interface WorkspaceReviewsPage {
  reviews: WorkspaceReview[];
  reviewAggregationLevel?: ReviewAggregationLevel;
  paginationParam?: PaginationParam;
}
