import type { Workspace } from '../../catalogue/workspace.model';
import type { BookingMemberType } from '../../core/constants/booking-member-type';
import type { ProductType } from '../../core/constants/product-type';
import type { StructuredContentNode } from '../../ui/structured-content/structured-content.model';
import type { CartEntityType, CouponConfig, DovuZevaveTypes, PaymentMode } from '../payment.model';

/** The part of a prebooking that a change names. */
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
  /** Set by the app: the answer to a confirmation got lost, so the booking may exist. */
  CONFIRM_API_HTTP_ERROR: 'CONFIRM_API_HTTP_ERROR',
} as const;
export type DeskReservationErrorCode =
  (typeof DeskReservationErrorCode)[keyof typeof DeskReservationErrorCode];

/** What paying from the member's own wallet comes to. */
export const DeskBookingAction = {
  LOW_CREDIT: 'LOW_CREDIT',
  FREE_TRIAL: 'FREE_TRIAL',
  CONFIRM: 'CONFIRM',
} as const;
export type DeskBookingAction = (typeof DeskBookingAction)[keyof typeof DeskBookingAction];

/** What paying from a team's wallet comes to. */
export const CorporateDeskBookingAction = {
  CORPORATE_LOW_BALANCE: 'CORPORATE_LOW_BALANCE',
  CORPORATE_CONFIRM: 'CORPORATE_CONFIRM',
} as const;
export type CorporateDeskBookingAction =
  (typeof CorporateDeskBookingAction)[keyof typeof CorporateDeskBookingAction];

export interface BookingMember {
  _id?: string;
  type: BookingMemberType;
  name?: string;
  email?: string;
  phone?: string;
}

/** A booking in the making. */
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
  /** Besides the booker. */
  maxGuestSelectionCount?: number;
}

export interface DeskReservationConfig {
  isMultidateReservationEnabled?: boolean;
  /** The booker may leave themself out. */
  isSelflessEnabled?: boolean;
  guestReservation?: GuestReservationPolicy;
}

/** In credits. */
export interface ReservationPricing {
  /** A desk for a day. */
  price?: number;
  rackPrice?: number;
  /** Before the coupon. */
  sellingAmount?: number;
  discount?: number;
  netAmount?: number;
  appliedCoupon?: { couponConfig: CouponConfig };
  /** The lines of the price sheet, as the server lays them out. */
  breakup?: unknown;
  offerTag?: string;
}

/** A policy as the server words it. */
export interface PolicyBlock {
  data?: { title?: string; content?: StructuredContentNode[]; dataList?: unknown[] };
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
    /** The sold-out dates. */
    dates?: string[];
    retry?: { nextAvailableDate?: string };
  };
}

/** After a payment in rupees: a booking, or why there is none. */
export interface DeskPrebookingStatus {
  batchId?: string;
  error?: DeskReservationError;
}

export interface DeskBookingConfirmation {
  batchId: string;
  /** Named in a refusal too. */
  workspace: Workspace;
  reservations: {
    _id: string;
    reservationDate: string;
    member: BookingMember;
    campaignPromoCode?: string;
  }[];
}

/** How one way of paying would go. */
export interface PaymentConfig {
  paymentMode: PaymentMode;
  config: {
    walletType?: DovuZevaveTypes;
    isBalanceSufficient?: boolean;
    addInfo?: { balance?: number; creditsNeeded?: number };
    entityId?: string;
    entityType?: CartEntityType;
  };
  action?: DeskBookingAction;
  description?: string;
  coupon?: { description?: string };
  summary?: { netAmount?: number; [field: string]: unknown };
  additionalInfo?: { texts?: string[] };
}

export interface PaymentSummaryMetaData {
  creditsRequiredForBooking?: number;
  /** Rupees before the discount. */
  grossAmount?: number;
  /** In percent. */
  discount?: number;
  netAmount?: number;
  basePricePerCredit?: number;
  isPromotionAvailable?: boolean;
}

export interface PaymentSummary {
  /** One for each way of paying at the most. */
  paymentConfigs: PaymentConfig[];
  metaData?: PaymentSummaryMetaData;
}
