import {
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { PaymentMode } from '../../checkout/payment.model';
import { formatDate } from '../../core/common/date-format';
import { placeTime } from '../../core/common/place-time';
import { isStatus, ReservationStatus } from '../../reservations/reservation-status';
import type { BookingStatusChip } from '../booking-card.model';
import { parseStatusData } from '../booking-labels';
import { isRoom } from './booking-blocks';
import {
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
  /** A former price. */
  struck?: string;
}

export interface ChargesSummary {
  facts: ChargesRow[];
  chip?: BookingStatusChip;
  amount: string;
  /** How the amount comes about. */
  calculation: ChargesRow[];
  calculationText: string;
  /** What it comes to; a free booking says nothing. */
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

/** Null for a booking without any payment, which has nothing to sum up. */
export function toChargesSummary(
  record: DeskBookingRecord | RoomBookingRecord,
): ChargesSummary | null {
  const transaction = record.transaction?.BOOKING;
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
    ...(isRoom(record) ? roomFacts(record) : deskFacts(record)),
    amount: inCredits(paidAmount),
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

/** Nothing when one of the amounts is not known. */
function sumOf(payments: { amount?: number; amountInINR?: number }[], isInRupees: boolean): string {
  const amounts = payments.map(({ amount, amountInINR }) => (isInRupees ? amountInINR : amount));
  const sum = amounts.reduce<number>((total, amount) => total + (amount ?? Number.NaN), 0);
  return Number.isNaN(sum) ? '' : isInRupees ? inRupees(sum) : inCredits(sum);
}

type Facts = Pick<ChargesSummary, 'facts' | 'chip' | 'calculation' | 'calculationText'>;

function deskFacts(record: DeskBookingRecord): Facts {
  const members = (record.members ?? []).filter(
    ({ reservation }) => !isStatus(reservation?.status, ReservationStatus.CANCELLED),
  );
  const count = { label: 'Members', lines: [members.length] };
  return {
    facts: [
      { label: 'Booking ID', lines: [record.sequenceNum ?? ''] },
      { label: 'Workspace', lines: [getWorkspaceDisplayName(record.workspace)] },
      {
        label: 'Booking Date',
        lines: [formatDate(placeTime(record.reservationDate), 'ddd, DD MMM')],
      },
      count,
    ],
    chip: parseStatusData(record.status),
    calculation: [
      { label: 'Price per member/day', lines: [record.inventoryData?.price ?? ''] },
      count,
    ],
    calculationText: 'Price per member/day x Member(s)',
  };
}

function roomFacts(record: RoomBookingRecord): Facts {
  const { slot, inventoryData, meetingroominventory: room } = record;
  const hours = {
    label: 'Hour(s)',
    lines: slot ? [(slot.endTimeInMinutes - slot.startTimeInMinutes) / 60] : [],
  };
  const { pricePerHour = '', rackPricePerHour } = inventoryData ?? {};
  return {
    facts: [
      { label: 'Booking ID', lines: [record.sequenceNumber ?? ''] },
      {
        label: 'Workspace',
        lines: [getMeetingRoomSeaterLabel([room]), getWorkspaceDisplayName(record.workspace)],
      },
      {
        label: 'Booking Date',
        lines: [formatDate(placeTime(record.reservationDate), 'ddd, DD MMM')],
      },
      hours,
    ],
    chip: record.bookingStatus ? parseStatusData(record.bookingStatus) : undefined,
    calculation: [
      {
        label: 'Price per hour',
        lines: [pricePerHour],
        struck: rackPricePerHour ? String(rackPricePerHour) : undefined,
      },
      hours,
    ],
    calculationText: 'Price per hour x Hour(s)',
  };
}
