import { AnalyticsSdk, type TrackingFlags } from './tracking.model';

const SERVICES_BY_LETTER: Record<string, AnalyticsSdk> = {
  M: AnalyticsSdk.MIXPANEL,
  F: AnalyticsSdk.FIREBASE,
  K: AnalyticsSdk.FACEBOOK,
  W: AnalyticsSdk.WEBENGAGE,
  B: AnalyticsSdk.BRANCH_IO,
};

/** The letters name the services that get the event. Do not rename events: dashboards and campaigns use the names. */
export const AnalyticsEvents = {
  LOGIN_PAGE_VIEWED: 'MFKW',
  SIGNUP_PAGE_VIEWED: 'MFKW',
  SUBMIT_PHONE: 'MFKWB',
  VERIFY_OTP: 'MFWB',
  OTP_RESEND: 'M',
  OTP_MODIFY_PHONE: 'M',
  LOGIN_SUCCESS: 'MFKWB',
  AUTO_LOGIN_SUCCESS: 'MFKWB',
  ANONYMOUS_LOGIN_SUCCESS: 'MFKW',
  SIGNUP_SUCCESS: 'MFKWB',
  SIGNUP_FAILED: 'M',
  LOGOUT: 'MFW',
  REFERRAL_INITIATED: 'MFW',
  REFERRAL_POPUP_VIEWED: 'MFW',
  MANUAL_REFERRAL_CODE_SUBMIT: 'MFW',
  REFERRAL_CODE_APPLIED: 'MFW',
  WORKSPACE_FEED_VIEWED: 'MFW',
  LISTING_PAGE_VIEWED: 'MFKWB',
  LISTING_COLLECTION_PAGE_VIEWED: 'MW',
  WORKSPACE_VIEWED: 'MFKWB',
  SEARCH_SUBMIT: 'MFW',
  WORKSPACE_SHORTLISTED: 'MFKW',
  BOOKING_PAGE_VIEWED: 'MFKWB',
  BOOKING_DATE_PAGE_VIEWED: 'MFKWB',
  BOOKING_MEMBER_PAGE_VIEWED: 'MFKWB',
  BOOKING_INITIATED: 'MFKWB',
  BOOKING_ACTION_NEEDED: 'MFWB',
  BOOKING_CONFIRM_PAGE_VIEWED: 'MFKWB',
  BOOKING_PROCEED_CLICKED: 'MW',
  PMODE_SELECTION_PAGE_VIEWED: 'MW',
  PMODE_SELECTED: 'MW',
  BOOKING_SUCCESS: 'MFKWB',
  BOOKING_SUCCESS_MR: 'MFKWB',
  USER_ACTIVATED_BOOKED: 'MFWB',
  BOOKING_SUCCESS_PAGE_VIEWED: 'MFKWB',
  BOOKING_FAILED: 'MW',
  BOOKING_CANCELLED: 'MFW',
  ORDER_SUMMARY_PAGE_VIEWED: 'MFW',
  OVRA_PAYMENT_INITIATED: 'MFW',
  OVRA_PAYMENT_FAILURE: 'MFW',
  GATEWAY_PAYMENT_SUCCESS: 'MFW',
  GATEWAY_PAYMENT_FAILURE: 'MFW',
  OVRA_PAYMENT_SUCCESS: 'MFW',
  ACCOUNT_TOGGLED: 'MFKWB',
  PROFILE_ACCOUNT_PAGE_VIEWED: 'MFW',
  BOOKING_LIST_PAGE_VIEWED: 'MFW',
  BOOKING_DETAIL_PAGE_VIEWED: 'MFKWB',
  COMMUNITY_PAGE_VIEWED: 'MFW',
  TAVLO_WALLET_PAGE_VIEWED: 'MFW',
  TAVLO_ADD_CREDITS_PAGE_VIEWED: 'MFW',
  LEADERBOARD_PAGE_VIEWED: 'MFW',
  LEADERBOARD_PAGE_EXIT: 'MFW',
  MENU_CLICKED: 'MFW',
  ERROR_TOASTBAR_VIEWED: 'MW',
  BOOKING_RATING_INPUT_CLICKED: 'MW',
  BOOKING_REVIEW_DISMISSED: 'MW',
  BOOKING_REVIEW_POPUP_DISMISSED: 'MW',
  BOOKING_REVIEW_SUBMITTED: 'MW',
} as const;
export type AnalyticsEvent = keyof typeof AnalyticsEvents;

/** Returns the services that get the event. For an event that the server has defined, pass null instead of its name. */
export function flagsOf(event: AnalyticsEvent | null): TrackingFlags {
  const services = event ? AnalyticsEvents[event] : 'MW';
  return Object.fromEntries(
    Object.entries(SERVICES_BY_LETTER)
      .filter(([letter]) => services.includes(letter))
      .map(([, sdk]) => [sdk, true]),
  );
}

/** One of the reasons that the event BOOKING_ACTION_NEEDED can have. */
export const BookingActionNeededReason = { LOGIN_NEEDED: 'LOGIN_NEEDED' } as const;
