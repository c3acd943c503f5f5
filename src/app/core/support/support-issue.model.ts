import type { ProductType } from '../constants/product-type';

/** The issue id of a ticket that fits none of the listed issues. */
export const GenericIssueId = 'generic';

/** What a question to support is about. */
export const IssueCategoryId = {
  BOOKING: 'BOOKING',
  PAYMENT: 'PAYMENT',
  REFERRAL: 'REFERRAL',
  OTHER: 'OTHER',
} as const;
export type IssueCategoryId = (typeof IssueCategoryId)[keyof typeof IssueCategoryId];

export const BookingIssueSubcategoryId = {
  PAST: 'PAST',
  /** The member has not booked yet. */
  NEW: 'NEW',
  /** The booking is upcoming or running. */
  ONGOING: 'ONGOING',
} as const;
export type BookingIssueSubcategoryId =
  (typeof BookingIssueSubcategoryId)[keyof typeof BookingIssueSubcategoryId];

export const PaymentIssueSubcategoryId = { PAST: 'PAST', NEW: 'NEW' } as const;
export type PaymentIssueSubcategoryId =
  (typeof PaymentIssueSubcategoryId)[keyof typeof PaymentIssueSubcategoryId];

export const SupportPaymentType = {
  DESK_PAY_PER_GO: 'DESK_PAY_PER_GO',
  MEETING_ROOM_PAY_PER_GO: 'MEETING_ROOM_PAY_PER_GO',
  SUBSCRIPTION: 'SUBSCRIPTION',
  CREDITS_RECHARGE: 'CREDIT_RECHARGE',
} as const;
export type SupportPaymentType = (typeof SupportPaymentType)[keyof typeof SupportPaymentType];

/** The booking or payment that the question is about, as parameters of the page's address. */
export interface SupportAttachmentRef {
  reservationId?: string;
  reservationType?: ProductType;
  paymentId?: string;
  paymentVersion?: string | number;
}

export interface IssueNavigationParams {
  categoryId: IssueCategoryId;
  subcategoryId: string;
  data?: SupportAttachmentRef;
}
