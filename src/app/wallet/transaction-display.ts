import { getMeetingRoomSeaterLabel, getWorkspaceDisplayName } from '../catalogue/workspaces-parser';
import { CommonIconsUrls } from '../core/constants/common-icons';
import { ProductType } from '../core/constants/product-type';
import { formatDate } from '../core/time/date-format';
import { type AmountRecord, TransactionType, type WalletTransaction } from './transaction.model';

/** A label and its value, shown as one line of a card or a page. */
export interface Fact {
  label: string;
  value: string | number;
}

/** A wallet transaction, prepared for its card and its page. */
export interface TransactionDisplay {
  id: string;
  type: TransactionType;
  category: { name: string; icon: string };
  balance?: number;
  transactionId?: string;
  /** Date and time. Empty when the server sends none. */
  date: string;
  isCredit: boolean;
  /** The credits and visits that were added or used, such as "+ 5 Credits". */
  movements: string[];
  /** For a desk: the workspace's name. For a meeting room: its size, then the workspace's name. Otherwise empty. */
  place: string[];
  workspaceSlug?: string;
  /** Lines such as "Plan", "Amount" or "Earned From". */
  facts: Fact[];
  /** Lines such as "Booking ID" or "Refund ID". */
  ids: Fact[];
}

const { BOOKING, BOOKING_CANCELLED, BOOKING_REFUND, FNB_SPEND, CASHBACK } = TransactionType;
const { RECHARGE, SUBSCRIPTION, REFUND, REFERRAL, VOUCHER_REDEMPTION } = TransactionType;

export const BOOKING_FAMILY: readonly TransactionType[] = [
  BOOKING,
  BOOKING_CANCELLED,
  BOOKING_REFUND,
  FNB_SPEND,
  CASHBACK,
];

const CATEGORIES: Record<TransactionType, { name: string; icon: string }> = {
  BOOKING: { name: 'Booking', icon: CommonIconsUrls.EVENT_AVAILABLE_ICON },
  BOOKING_CANCELLED: { name: 'Cancelled Booking', icon: CommonIconsUrls.EVENT_BUSY_ICON },
  BOOKING_REFUND: { name: 'Refund on Booking', icon: CommonIconsUrls.SOURCE_NOTES_ICON },
  FNB_SPEND: { name: 'Credits Spent', icon: CommonIconsUrls.RECEIPT_ICON },
  CASHBACK: { name: 'Cashback on credits spent', icon: CommonIconsUrls.RECEIPT_ICON },
  RECHARGE: { name: 'Credits Recharge', icon: CommonIconsUrls.ACCOUNT_BALANCE_WALLET_ICON },
  SUBSCRIPTION: { name: 'Subscription', icon: CommonIconsUrls.CREDIT_SCORE_ICON },
  REFUND: { name: 'Refund on Subscription', icon: CommonIconsUrls.SOURCE_NOTES_ICON },
  REFERRAL: { name: 'Referral', icon: CommonIconsUrls.TEMP_PREFERENCES_CUSTOM_ICON },
  UNKNOWN: { name: 'Transaction', icon: CommonIconsUrls.DATABASE_ICON },
  CREDIT_EXPIRY: { name: 'Credits Expired', icon: CommonIconsUrls.CREDIT_CARD_OFF_ICON },
  VOUCHER_REDEMPTION: {
    name: 'Gift Voucher',
    icon: CommonIconsUrls.TEMP_PREFERENCES_CUSTOM_ICON,
  },
};

export function toTransactionDisplay(record: WalletTransaction): TransactionDisplay {
  const { reservation, transactionDirection } = record;
  const type = typeOf(record);
  const isBooking = BOOKING_FAMILY.includes(type);
  const isCredit = transactionDirection === 'CREDIT';
  return {
    id: record._id,
    type,
    category: CATEGORIES[type],
    balance: record.balanceAfterTransaction?.credits,
    transactionId: record.transactionId,
    date: record.timestamp ? formatDate(record.timestamp, 'DD MMM YYYY, hh:mm A') : '',
    isCredit,
    movements: transactionDirection ? movementsOf(record, isCredit ? '+' : '-') : [],
    place: isBooking ? placeOf(reservation) : [],
    workspaceSlug: isBooking ? reservation?.workspace?.slug : undefined,
    facts: factsOf(type, record),
    ids: idsOf(type, record).filter(({ value }) => value),
  };
}

/** Returns `UNKNOWN` for a type that this version of the app does not know. */
function typeOf({ transactionType }: WalletTransaction): TransactionType {
  return Object.hasOwn(TransactionType, transactionType)
    ? (transactionType as TransactionType)
    : TransactionType.UNKNOWN;
}

function movementsOf({ transactionAmount = {} }: WalletTransaction, sign: string): string[] {
  const visits = netOf(transactionAmount.visits);
  const credits = netOf(transactionAmount.credits);
  return [
    ...(visits ? [`${sign} ${visits} Visits`] : []),
    ...(credits ? [`${sign} ${credits} Credits`] : []),
  ];
}

function netOf(amount: number | AmountRecord | undefined): number | undefined {
  return typeof amount === 'number' ? amount : amount?.netAmount;
}

function placeOf(reservation: WalletTransaction['reservation']): string[] {
  const { workspace, meetingroominventory: room, reservationType } = reservation ?? {};
  return [
    room && reservationType === ProductType.MEETING_ROOM ? getMeetingRoomSeaterLabel([room]) : '',
    workspace?.name
      ? getWorkspaceDisplayName({ name: workspace.name, buildingName: workspace.buildingName })
      : '',
  ].filter(Boolean);
}

function factsOf(type: TransactionType, record: WalletTransaction): Fact[] {
  const { payment, refund, referralEvent, voucher } = record;
  const amount = { label: 'Amount', value: inRupees(payment?.amount) };
  switch (type) {
    case RECHARGE:
      return [amount];
    case SUBSCRIPTION:
      return [{ label: 'Plan', value: payment?.plan?.name ?? '' }, amount];
    case REFUND:
      return [{ label: 'Plan', value: refund?.payment?.plan?.name ?? '' }, amount];
    case REFERRAL:
      return [{ label: 'Earned From', value: referralEvent?.user?.phone ?? '' }];
    case VOUCHER_REDEMPTION:
      return [{ label: 'Earned From', value: voucher?.voucherPromoCardNumber ?? '' }];
    default:
      return [];
  }
}

function idsOf(type: TransactionType, record: WalletTransaction): Fact[] {
  const { reservation, transactionId = '', payment, refund } = record;
  const booking = { label: 'Booking ID', value: reservation?.sequenceNum ?? '' };
  switch (type) {
    case BOOKING:
    case BOOKING_CANCELLED:
      return [booking];
    case BOOKING_REFUND:
      return [booking, { label: 'Refund ID', value: transactionId }];
    case FNB_SPEND:
      return [booking, { label: 'Payment ID', value: transactionId }];
    case CASHBACK:
      return [booking, { label: 'Cashback ID', value: transactionId }];
    case RECHARGE:
    case SUBSCRIPTION:
      return [{ label: 'Payment ID', value: payment?.invoice?.invoiceNum ?? '' }];
    case REFUND:
      return [
        { label: 'Payment ID', value: refund?.payment?.invoice?.invoiceNum ?? '' },
        { label: 'Refund ID', value: refund?.creditNote?.creditNoteNum ?? '' },
      ];
    case TransactionType.UNKNOWN:
      return [{ label: 'Transaction ID', value: transactionId }];
    default:
      return [];
  }
}

const rupees = new Intl.NumberFormat('en-US', { style: 'currency', currency: 'INR' });

export function inRupees(paise: number | undefined): string {
  return paise === undefined ? '' : rupees.format(paise / 100);
}
