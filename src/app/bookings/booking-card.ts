export const BookingCardCta = {
  HOW_TO_REACH: 'HOW TO REACH',
  SUPPORT: 'SUPPORT',
  BOOK_AGAIN: 'BOOK AGAIN',
  RATE: 'RATE',
} as const;
export type BookingCardCta = (typeof BookingCardCta)[keyof typeof BookingCardCta];

export const BookingTransactionStatus = {
  PROCESSED: 'PROCESSED',
  REFUNDED: 'REFUNDED',
  REFUND_FAILED: 'REFUND_FAILED',
  PARTIAL_REFUNDED: 'PARTIAL_REFUNDED',
} as const;
export type BookingTransactionStatus =
  (typeof BookingTransactionStatus)[keyof typeof BookingTransactionStatus];
