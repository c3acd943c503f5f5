import type { MeetingRoomInventory } from '../catalogue/workspace.model';
import type { PaginationParam } from '../core/api/paged-list';
import type { ProductType } from '../core/constants/product-type';

export const TransactionType = {
  BOOKING: 'BOOKING',
  BOOKING_CANCELLED: 'BOOKING_CANCELLED',
  BOOKING_REFUND: 'BOOKING_REFUND',
  FNB_SPEND: 'FNB_SPEND',
  CASHBACK: 'CASHBACK',
  RECHARGE: 'RECHARGE',
  SUBSCRIPTION: 'SUBSCRIPTION',
  REFUND: 'REFUND',
  REFERRAL: 'REFERRAL',
  UNKNOWN: 'UNKNOWN',
  CREDIT_EXPIRY: 'CREDIT_EXPIRY',
  VOUCHER_REDEMPTION: 'VOUCHER_REDEMPTION',
} as const;
export type TransactionType = (typeof TransactionType)[keyof typeof TransactionType];

/** The filters of the list. The server decides which transaction types belong to which category. */
export const TransactionCategory = {
  ALL_TRANSACTIONS: 'ALL',
  BOOKINGS: 'BOOKING',
  PAYMENTS: 'PAYMENT',
  OTHERS: 'OTHER',
} as const;
export type TransactionCategory = (typeof TransactionCategory)[keyof typeof TransactionCategory];

/** An amount before offers (`sellingAmount`) and after them (`netAmount`). */
export interface AmountRecord {
  sellingAmount?: number;
  netAmount?: number;
}

/** `transactionAmount` contains numbers in a list of transactions, and `AmountRecord`s in a single transaction. */
export interface WalletTransaction {
  _id: string;
  transactionId?: string;
  transactionType: string;
  transactionDirection?: 'CREDIT' | 'DEBIT';
  timestamp?: string;
  balanceAfterTransaction?: { credits?: number };
  transactionAmount?: { visits?: number | AmountRecord; credits?: number | AmountRecord };
  reservation?: {
    sequenceNum?: string | number;
    reservationType?: ProductType;
    reservationDate?: string;
    visitStatus?: string;
    workspace?: { name?: string; buildingName?: string; slug?: string };
    coupons?: { code?: string }[];
    meetingroominventory?: MeetingRoomInventory;
  };
  payment?: TransactionPayment;
  refund?: { payment?: TransactionPayment; creditNote?: { creditNoteNum?: string; url?: string } };
  referralEvent?: { user?: { phone?: string | number } };
  voucher?: { voucherPromoCardNumber?: string };
}

interface TransactionPayment {
  /** In paise. */
  amount?: number;
  invoice?: { invoiceNum?: string; url?: string };
  plan?: { name?: string };
}

export interface TransactionSearchData {
  pageNo: number;
  pageLimit: number;
  selectedCategory: TransactionCategory;
}

export interface WalletTransactionList {
  transactions?: WalletTransaction[];
  pagination?: PaginationParam;
}
