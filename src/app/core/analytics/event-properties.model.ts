import type { ProductType } from '../constants/product-type';
import type { ReservationEventProps } from './analytics-transformer';
import type { BookingEventProps } from './booking-event-props.model';

interface AboutWorkspace {
  workspaceId?: string;
  workspaceSlug?: string;
  workspaceName?: string;
  spaceType?: string;
}

interface AboutBooking {
  product: ProductType;
  /** A desk booking that is not confirmed yet. */
  deskPrebookingId?: string;
  /** A booking of a meeting room. */
  reservationId?: string;
}

/** Set only if the booking uses the member's own wallet, not that of a team. */
interface AboutCredits {
  creditsRequired?: number;
  creditsBalance?: number;
}

/**
 * The properties of each event. Do not change their names, not even a capital letter, because dashboards and campaigns
 * use them. A flag of the type `string` is "true" or "false".
 */
export interface EventPropertiesOf {
  LOGIN_PAGE_VIEWED: null;
  SIGNUP_PAGE_VIEWED: null;
  SUBMIT_PHONE: { phone: string };
  VERIFY_OTP: { success: boolean; mode: string };
  OTP_RESEND: null;
  OTP_MODIFY_PHONE: null;
  LOGIN_SUCCESS: Record<string, never>;
  AUTO_LOGIN_SUCCESS: Record<string, never>;
  /** `source` is "user" if the member did this, and "auto" if it happened automatically. The same goes for LOGOUT. */
  ANONYMOUS_LOGIN_SUCCESS: { source: 'user' | 'auto' };
  SIGNUP_SUCCESS: { source: string; isAnonymous: string };
  SIGNUP_FAILED: { reason: string };
  LOGOUT: { source: 'user' | 'auto' };

  REFERRAL_INITIATED: { referralCode: string };
  REFERRAL_POPUP_VIEWED: Record<string, never>;
  MANUAL_REFERRAL_CODE_SUBMIT: {
    referralCode: string;
    success: boolean;
    referredBy?: string;
    source?: string;
  };
  REFERRAL_CODE_APPLIED: { referralCode: string; referredBy?: string; source?: string };

  WORKSPACE_FEED_VIEWED: { citySlug: string; areaSlug: string };
  LISTING_PAGE_VIEWED: {
    pageNo: number;
    product: ProductType;
    resultCount?: number;
    citySlug?: string;
    areaSlug?: string;
    [filter: `SEARCH_FILTERS_${string}`]: unknown;
  };
  LISTING_COLLECTION_PAGE_VIEWED: {
    areaSlug?: string;
    citySlug?: string;
    pageNo: number;
    productType: ProductType;
    collectionType?: string;
  };
  WORKSPACE_VIEWED: Omit<AboutWorkspace, 'workspaceName'> & {
    product: ProductType;
    isPremier?: string;
    areaSlug?: string;
    capacity?: string;
  };
  SEARCH_SUBMIT: { type: string; input: string; product: ProductType };
  WORKSPACE_SHORTLISTED: {
    product: ProductType;
    workspaceslug: string;
    workspacename: string;
    workspaceid: string;
  };

  BOOKING_PAGE_VIEWED: Omit<AboutWorkspace, 'spaceType'> & {
    product: ProductType;
    capacity?: string;
    unavailableToday?: string;
    unavailableTodayType?: string | null;
    isMeetingRoomBookable?: string;
  };
  BOOKING_DATE_PAGE_VIEWED: Omit<AboutWorkspace, 'spaceType'> & { product: ProductType };
  BOOKING_MEMBER_PAGE_VIEWED: Omit<AboutBooking, 'reservationId'>;
  BOOKING_INITIATED: AboutWorkspace & {
    product: ProductType;
    reservationDates: readonly string[];
    memberIds?: readonly string[];
    bookingType: string;
    isPremier?: string;
    meetingRoomName?: string;
    capacity?: string;
  };
  BOOKING_ACTION_NEEDED: { product: ProductType; reason: string; bookingType?: string };
  BOOKING_CONFIRM_PAGE_VIEWED: AboutBooking &
    AboutCredits & { workspaceOffersApplicable: readonly string[] };
  BOOKING_PROCEED_CLICKED: AboutBooking &
    AboutCredits & { paymentMode?: string; workspaceOfferApplied?: string };
  PMODE_SELECTION_PAGE_VIEWED: AboutBooking & AboutCredits;
  PMODE_SELECTED: AboutBooking & { paymentMode: string };
  BOOKING_SUCCESS: BookingEventProps;
  BOOKING_SUCCESS_MR: BookingEventProps;
  USER_ACTIVATED_BOOKED: BookingEventProps;
  BOOKING_SUCCESS_PAGE_VIEWED: { product: ProductType };
  BOOKING_FAILED: { reason: string; product: ProductType; paymentMode: string };
  BOOKING_CANCELLED: AboutWorkspace & {
    product: ProductType;
    bookingId: string | readonly string[];
    bookingType: string;
    cancelledDate: readonly (string | undefined)[];
    noOfGuests?: number;
    noOfColleagues?: number;
    meetingRoomName?: string;
    capacity?: number;
  };

  ORDER_SUMMARY_PAGE_VIEWED: {
    cartId: string;
    entityType: string;
    redirectUrl?: string;
    totalAmount?: number;
    discountAmount?: number;
    discountPercentage?: number;
    netAmountBeforePromo?: number;
    promotionDiscountPercentage?: number;
    promotionDiscountAmount?: number;
    netAmount?: number;
    grossAmount?: number;
    miscellaneousFees?: number;
    miscellaneousFeesTax?: number;
  };
  /** `couponCode` is "N/A" for a cart without a coupon, also in the events below. */
  OVRA_PAYMENT_INITIATED: {
    credits?: number;
    totalAmount?: number;
    entityType: string;
    couponCode: string;
  };
  OVRA_PAYMENT_FAILURE: { couponCode: string; reason: string };
  GATEWAY_PAYMENT_SUCCESS: GatewayPayment;
  GATEWAY_PAYMENT_FAILURE: GatewayPayment & {
    reason?: string;
    code?: string | number;
    step?: string;
    source?: string;
  };
  OVRA_PAYMENT_SUCCESS: { totalAmount?: number; entityType: string; couponCode: string };

  ACCOUNT_TOGGLED: { accountUpdatedTo: ProductType };
  PROFILE_ACCOUNT_PAGE_VIEWED: null;
  BOOKING_LIST_PAGE_VIEWED: null;
  BOOKING_DETAIL_PAGE_VIEWED: { product: ProductType; bookingId: string };
  COMMUNITY_PAGE_VIEWED: null;
  TAVLO_WALLET_PAGE_VIEWED: { balance?: number; expiryDate?: string; isLowBalance?: string };
  TAVLO_ADD_CREDITS_PAGE_VIEWED: { requiredCredits?: number | string };
  LEADERBOARD_PAGE_VIEWED: null;
  LEADERBOARD_PAGE_EXIT: { timeDurationInMs: number };
  MENU_CLICKED: { type: string };
  ERROR_TOASTBAR_VIEWED: { message: string };

  BOOKING_RATING_INPUT_CLICKED: ReservationEventProps;
  BOOKING_REVIEW_DISMISSED: ReservationEventProps;
  BOOKING_REVIEW_POPUP_DISMISSED: ReservationEventProps;
  BOOKING_REVIEW_SUBMITTED: ReservationEventProps;
}

interface GatewayPayment {
  entityType: string;
  razorpayOrderId?: string;
  paymentId?: string;
  couponCode: string;
}
