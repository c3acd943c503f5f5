import type { DayWorkHours, Workspace } from '../../catalogue/workspace.model';
import type { PaginationParam } from '../../core/api/paged-list';
import type { BookingMemberType } from '../booking-member-type';
import type { ProductType } from '../../core/constants/product-type';
import type { StructuredContentNode } from '../../ui/structured-content/structured-content.model';
import type { CouponConfig } from '../../checkout/payment.model';

/** The parts of a prebooking that can be changed. */
export const DeskBookingState = {
  SELECTED_ACCOUNT: 'selectedAccount',
  DATES: 'dates',
  MEMBERS: 'members',
} as const;
export type DeskBookingState = (typeof DeskBookingState)[keyof typeof DeskBookingState];

export const DeskReservationErrorCode = {
  INVENTORY: 'INVENTORY',
  USER_ACCOUNT: 'USER_ACCOUNT',
  USER: 'USER',
  TEAM_POLICY: 'TEAM_POLICY',
  PROCESSING_ERROR: 'PROCESSING_ERROR',
  USER_BLACKLISTED: 'USER_BLACKLISTED',
  OTHER: 'OTHER',
  /** Set by the app when nobody knows whether there is a booking, for example after a lost answer. */
  CONFIRM_API_HTTP_ERROR: 'CONFIRM_API_HTTP_ERROR',
} as const;
export type DeskReservationErrorCode =
  (typeof DeskReservationErrorCode)[keyof typeof DeskReservationErrorCode];

export interface BookingMember {
  _id?: string;
  type: BookingMemberType;
  name?: string;
  email?: string;
  phone?: string | number;
}

/** A desk booking that is not confirmed yet. */
export interface DeskPrebooking {
  _id: string;
  workspace: Workspace;
  tavloinventory?: { _id: string };
  /** ISO dates; may be empty right after creation. */
  dates: string[];
  members: BookingMember[];
  selectedAccount: ProductType;
  isFreeTrial?: boolean;
}

export interface GuestReservationPolicy {
  enabled?: boolean;
  allowedGuestTypes?: string[];
  maxGuestCount?: number;
  /** Does not count the member who books. */
  maxGuestSelectionCount?: number;
}

export interface DeskReservationConfig {
  isMultidateReservationEnabled?: boolean;
  /** Whether the member can book for others without coming along. */
  isSelflessEnabled?: boolean;
  guestReservation?: GuestReservationPolicy;
}

/** In credits. */
export interface ReservationPricing {
  /** The price of one desk for one day. */
  price?: number;
  rackPrice?: number;
  /** Before the coupon is deducted. */
  sellingAmount?: number;
  discount?: number;
  netAmount?: number;
  appliedCoupon?: { couponConfig: CouponConfig; displayText?: string };
  breakup?: PriceBreakup;
  offerTag?: string;
}

/** The price of each date, in credits. */
export interface PriceBreakup {
  [isoDate: string]: {
    price: number;
    discountedPrice: number;
    discount?: number;
    isCampaignPromo?: boolean;
  };
}

/** A policy in the server's own words. */
export interface PolicyBlock {
  data?: { title?: string; content?: StructuredContentNode[]; dataList?: { texts?: string[] }[] };
}

export interface DatewiseCancellationPolicy {
  [isoDate: string]: { cancellable: boolean; deadline?: string } | undefined;
}

export interface DeskPrebookingSummary {
  deskPrebooking: DeskPrebooking;
  reservationConfig?: DeskReservationConfig;
  pricing: ReservationPricing;
  cancellationPolicy?: PolicyBlock;
  datewiseCancellationPolicy?: DatewiseCancellationPolicy;
  coverChargePolicy?: PolicyBlock;
}

export interface DeskPrebookingInitiateRequest {
  workspaceId: string;
  dates: string[];
  members: Partial<BookingMember>[];
  selectedAccount?: ProductType;
}

export interface DeskReservationError {
  errorCode: DeskReservationErrorCode;
  errorMessage?: string;
  addInfo?: {
    /** The dates that cannot be booked. */
    dates?: string[];
    retry?: { nextAvailableDate?: string };
  };
}

/** The result of a payment: the `batchId` of the booked desks, or the `error` that prevented the booking. */
export interface DeskPrebookingStatus {
  batchId?: string;
  error?: DeskReservationError;
}

export interface DeskBookingConfirmation {
  batchId: string;
  /** After a refusal, it contains only the `_id`. */
  workspace: Pick<Workspace, '_id' | 'slug' | 'name' | 'buildingName' | 'spaceType'>;
  reservations: {
    _id: string;
    reservationDate: string;
    member: BookingMember;
    campaignPromoCode?: string;
  }[];
}

/** The desks that were booked together in one batch. */
export interface BookingSuccessDetails {
  workspace: Omit<Workspace, 'slug'>;
  members?: BookingMember[];
  reservations?: { _id: string; reservationDate: string }[];
  cancellationPolicy?: PolicyBlock;
}

export interface SelfBookability {
  isSelfBookable: boolean;
}

export interface DeskPrebookingCalendarDate {
  date: string;
  status: string;
  subStatus?: string;
  /** Sent when the opening hours differ from the usual ones. */
  details?: { workHours?: DayWorkHours };
  promotionalDetails?: { title: string; description: string }[];
  description?: string;
}

export interface DeskPrebookingCalendar {
  calendar: DeskPrebookingCalendarDate[];
  deskPrebooking: Pick<DeskPrebooking, 'dates'>;
}

export const ColleagueIneligibilityReason = {
  BOOKING_ALREADY_EXISTS: 'BOOKING_ALREADY_EXISTS',
  CREDIT_LIMIT: 'CREDIT_LIMIT',
  WORKSPACE_NOT_ALLOWED: 'WORKSPACE_NOT_ALLOWED',
  DATE_NOT_ALLOWED: 'DATE_NOT_ALLOWED',
} as const;
export type ColleagueIneligibilityReason =
  (typeof ColleagueIneligibilityReason)[keyof typeof ColleagueIneligibilityReason];

export const ColleagueIneligibilityLabels: Readonly<Record<ColleagueIneligibilityReason, string>> =
  {
    BOOKING_ALREADY_EXISTS: 'Already added',
    CREDIT_LIMIT: 'Credit Limit',
    WORKSPACE_NOT_ALLOWED: 'Workspace Not Allowed',
    DATE_NOT_ALLOWED: 'Date Not Allowed',
  };

/** The two lists from which a team's member chooses who comes along. */
export const CorporateMemberTab = {
  COLLEAGUE_LIST: 'COLLEAGUE_LIST',
  EXTERNAL_GUEST_LIST: 'EXTERNAL_GUEST_LIST',
} as const;
export type CorporateMemberTab = (typeof CorporateMemberTab)[keyof typeof CorporateMemberTab];

export interface ColleagueListRequest {
  searchString: string;
  pageNo: number;
  pageLimit: number;
}

export interface Colleague {
  _id: string;
  name: string;
  email?: string;
  phone?: string | number;
  eligibility?: {
    isEligible: boolean;
    reason?: { code?: ColleagueIneligibilityReason; message?: string };
  };
}

export interface ColleagueListPage {
  colleagues?: Colleague[];
  totalColleagueCount?: number;
  paginationParam?: PaginationParam;
  reservationConfig?: Pick<DeskReservationConfig, 'isSelflessEnabled'>;
  guestReservation?: GuestReservationPolicy;
}

/** One member's part of a desk booking. */
export interface MemberReservation {
  _id: string;
  type: BookingMemberType;
  status?: string;
  user?: { name?: string; email?: string };
}

export interface MemberReservationCancellation {
  /** Whether the app asks whose part of the booking to cancel. */
  showConfirmationDialogue?: boolean;
  reservation?: Partial<MemberReservation> & { guestReservations?: MemberReservation[] };
  otherReservations?: MemberReservation[];
}

export interface CancelReservationsRequest {
  reservations: Pick<MemberReservation, '_id' | 'type'>[];
}
