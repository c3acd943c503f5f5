import type { PaginationParam } from '../core/api/paged-list';
import type { BookingMemberType } from './booking-member-type';
import type { ProductType } from '../core/constants/product-type';
import type { ReferralShareInfo } from '../core/referral/referral.model';

export interface ReservationReply<Reservation> {
  reservation: Reservation;
}

export interface BookingsPage<Booking> {
  /** May be absent when there are none. */
  bookings?: Booking[];
  paginationParam?: PaginationParam;
}

export interface BookedWorkspacesRequest {
  products: ProductType[];
  pageNo: number;
  pageLimit: number;
  citySlug: string;
}

export interface BookedWorkspacesPage<Workspace> {
  workspaces: Workspace[];
  pagination?: PaginationParam;
}

export interface BookingShareContent {
  shareInfo?: { data?: { message?: string } };
}

export const PostBookingPromptType = {
  APP_REVIEW: 'AppReviewPrompt',
  REFERRAL: 'ReferralPrompt',
} as const;
export type PostBookingPromptType =
  (typeof PostBookingPromptType)[keyof typeof PostBookingPromptType];

export interface ReferralPromptData {
  referralCode: string;
  shareInfo: ReferralShareInfo;
}

/** What to ask a member who has just booked: to rate the app, or to invite friends. */
export interface PostBookingActions {
  prompt?: {
    type: PostBookingPromptType;
    /** Only sent with the type `REFERRAL`. */
    data?: ReferralPromptData;
  };
}

export interface CancelledBookingInfo {
  /** The ids of the cancelled reservations. */
  bookingId: string[];
  isFreeTrial: boolean;
  cancelledDate: string;
  sequenceNum?: number;
  members?: { type?: BookingMemberType }[];
  workspaceDetailsData?: { _id: string; slug: string; spaceType: string; name: string };
}
