import {
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { getPaymentModeChip } from '../../checkout/payment-mode-chip';
import { PaymentMode } from '../../checkout/payment.model';
import { isStatus, ReservationStatus } from '../../core/constants/reservation-status';
import { formatDate } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import type { BookingStatusChip } from '../booking-card.model';
import { parseStatusData, updateStatus } from '../booking-labels';
import {
  type BookedDetails,
  type BookingTransaction,
  BookingTransactionStatus,
  type DeskBookingRecord,
  type RoomBookingRecord,
} from './booking-details.model';

export interface ChargesRow {
  label: string;
  lines: (string | number)[];
  note?: string;
  tone?: 'paid' | 'refunded';
  /** The price before a discount, shown struck through. */
  struck?: string;
}

/** What was booked, and how its price is calculated. */
interface BookedFacts {
  facts: ChargesRow[];
  chip?: BookingStatusChip;
  calculation: ChargesRow[];
  calculationText: string;
}

export interface ChargesSummary extends BookedFacts {
  amount: string;
  paymentMode: ReturnType<typeof getPaymentModeChip>;
  /** The total price. `lines` is empty for a free booking. */
  result: Pick<ChargesRow, 'lines' | 'struck'>;
  offer?: { label: string; value: string };
  payments: ChargesRow[];
  invoiceUrl?: string;
  isCreditNoteDue: boolean;
  isRefundFailed: boolean;
}

const inCredits = (amount: number) =>
  `${new Intl.NumberFormat('en-US', { maximumFractionDigits: 3 }).format(amount)} credits`;
const inRupees = (amount: number) =>
  new Intl.NumberFormat('en-US', { style: 'currency', currency: 'INR' }).format(amount);

/** Returns null for a booking without any payment. */
export function toChargesSummary(
  { transaction: { BOOKING: transaction } = {} }: BookedDetails,
  booked: BookedFacts,
): ChargesSummary | null {
  if (!transaction?.transactionDetails?.length) {
    return null;
  }
  const { paidAmount = 0, sellingAmount, campaignPromo, paymentMode, status } = transaction;
  const isInRupees = paymentMode === PaymentMode.INR_PAYMENT;
  const isRefunded =
    status === BookingTransactionStatus.REFUNDED ||
    status === BookingTransactionStatus.PARTIAL_REFUNDED;
  const isRefundFailed = status === BookingTransactionStatus.REFUND_FAILED;
  return {
    ...booked,
    amount: inCredits(paidAmount),
    paymentMode: getPaymentModeChip(paymentMode),
    result: paidAmount
      ? {
          lines: [inCredits(paidAmount)],
          struck:
            sellingAmount && sellingAmount !== paidAmount ? inCredits(sellingAmount) : undefined,
        }
      : { lines: [] },
    offer: campaignPromo?.code
      ? {
          label: `Offer Applied (${campaignPromo.code})`,
          value: `- ${campaignPromo.discountAmount ?? 0} credits`,
        }
      : undefined,
    payments: [
      {
        label: isInRupees ? 'Amount Paid' : 'Credits Paid',
        lines: [`- ${sumOf(transaction.transactionDetails, isInRupees)}`],
        tone: 'paid',
      },
      ...(isRefunded || isRefundFailed ? [refundRow(transaction, isInRupees)] : []),
    ],
    invoiceUrl:
      isInRupees && status === BookingTransactionStatus.PROCESSED
        ? transaction.transactionDetails[0]?.invoiceDetails?.url
        : undefined,
    isCreditNoteDue: isRefunded && isInRupees,
    isRefundFailed,
  };
}

function refundRow(
  { refundTransactionDetails = [] }: BookingTransaction,
  isInRupees: boolean,
): ChargesRow {
  const sum = sumOf(refundTransactionDetails, isInRupees);
  return {
    label: isInRupees ? 'Amount Refunded' : 'Credits Refunded',
    lines: [sum ? `+ ${sum}` : '---'],
    note: isInRupees ? '(in source account)' : undefined,
    tone: 'refunded',
  };
}

/** Returns an empty text when one of the amounts is unknown. */
function sumOf(payments: { amount?: number; amountInINR?: number }[], isInRupees: boolean): string {
  const amounts = payments.map(({ amount, amountInINR }) => (isInRupees ? amountInINR : amount));
  const sum = amounts.reduce<number>((total, amount) => total + (amount ?? Number.NaN), 0);
  return Number.isNaN(sum) ? '' : isInRupees ? inRupees(sum) : inCredits(sum);
}

export function deskFacts({
  sequenceNum,
  workspace,
  status,
  reservationDate,
  members = [],
  inventoryData,
}: DeskBookingRecord): BookedFacts {
  const isCancelled = ({ reservation }: (typeof members)[number]) =>
    isStatus(reservation?.status, ReservationStatus.CANCELLED);
  const cancelled = members.filter(isCancelled).length;
  const coming = members.length - cancelled;
  const count = { label: 'Members', lines: [coming || cancelled] };
  return {
    facts: [
      { label: 'Booking ID', lines: [sequenceNum ?? ''] },
      { label: 'Workspace', lines: [getWorkspaceDisplayName(workspace)] },
      dateOf(reservationDate),
      count,
    ],
    chip: parseStatusData(updateStatus(status, reservationDate)),
    calculation: [
      { label: 'Price per member/day', lines: [inventoryData?.price ?? ''] },
      // Show the cancelled members, too, because the price includes them.
      coming && cancelled
        ? { ...count, lines: [...count.lines, `+ ${cancelled} cancelled`] }
        : count,
    ],
    calculationText: 'Price per member/day x Member(s)',
  };
}

export function roomFacts({
  sequenceNumber,
  slot,
  workspace,
  bookingStatus,
  reservationDate,
  inventoryData,
  meetingroominventory: room,
}: RoomBookingRecord): BookedFacts {
  const minutes = slot ? slot.endTimeInMinutes - slot.startTimeInMinutes : Number.NaN;
  const hours = { label: 'Hour(s)', lines: minutes ? [minutes / 60] : [] };
  const { pricePerHour, rackPricePerHour = 0 } = inventoryData ?? {};
  return {
    facts: [
      { label: 'Booking ID', lines: [sequenceNumber ?? ''] },
      {
        label: 'Workspace',
        lines: [getMeetingRoomSeaterLabel(room ? [room] : []), getWorkspaceDisplayName(workspace)],
      },
      dateOf(reservationDate),
      hours,
    ],
    chip: parseStatusData(bookingStatus),
    calculation: [
      {
        label: 'Price per hour',
        lines: [pricePerHour ?? ''],
        struck: rackPricePerHour > (pricePerHour ?? 0) ? String(rackPricePerHour) : undefined,
      },
      hours,
    ],
    calculationText: 'Price per hour x Hour(s)',
  };
}

function dateOf(reservationDate = ''): ChargesRow {
  return {
    label: 'Booking Date',
    lines: [formatDate(workspaceTime(reservationDate), 'ddd, DD MMM')],
  };
}
