import type { ReservationStatus } from '../../src/app/core/constants/reservation-status';
import type { WalletTransaction } from '../../src/app/wallet/transaction.model';
import { bookingById, bookingsOf, spaceOf, statusOf } from '../bookings/bookings';
import type { AnyBooking } from '../bookings/booking.model';
import { dayOf } from '../time/days';
import type { LedgerEntry } from './ledger-entry.model';

const BOOKING_FAMILY = ['BOOKING', 'BOOKING_CANCELLED', 'BOOKING_REFUND', 'FNB_SPEND', 'CASHBACK'];
const PAYMENTS = ['RECHARGE', 'SUBSCRIPTION', 'REFUND'];

/** The wallet spells the status of a booking differently than the bookings do. */
const VISIT_STATUS: Partial<Record<ReservationStatus, string>> = {
  BOOKED: 'Booked',
  COMPLETED: 'Completed',
  NOSHOW: 'NoShow',
  CANCELLED: 'Cancelled',
};

export function categoryOf({ type }: LedgerEntry): string {
  if (BOOKING_FAMILY.includes(type)) return 'BOOKING';
  return PAYMENTS.includes(type) ? 'PAYMENT' : 'OTHER';
}

/** In a list, the amount is one number. A single transaction has two amounts: before and after the coupon. */
export function transactionRecord(entry: LedgerEntry, isSingle = false): WalletTransaction {
  const { _id, type, credits, visits, selling, balance, at, detail } = entry;
  const netAmount = Math.abs(visits ?? credits);
  const amount = isSingle ? { sellingAmount: selling ?? netAmount, netAmount } : netAmount;
  return {
    _id,
    transactionId: _id.toUpperCase(),
    transactionType: type,
    transactionDirection: credits < 0 ? 'DEBIT' : 'CREDIT',
    timestamp: at,
    balanceAfterTransaction: { credits: balance },
    transactionAmount: visits ? { visits: amount } : { credits: amount },
    ...(categoryOf(entry) === 'BOOKING' && { reservation: reservationOf(entry) }),
    ...detail,
  };
}

function reservationOf({
  memberId,
  bookingId = '',
  couponCode,
  at,
}: LedgerEntry): WalletTransaction['reservation'] {
  const booking: AnyBooking | undefined =
    bookingById(bookingId) ?? bookingsOf(memberId).find(({ day }) => day === dayOf(at));
  if (!booking) return undefined;
  const { name, buildingName, slug, rooms } = spaceOf(booking);
  const room =
    booking.product === 'MEETING_ROOM' && rooms.find(({ _id }) => _id === booking.roomId);
  return {
    sequenceNum: booking.sequence,
    reservationType: booking.product,
    reservationDate: booking.date,
    visitStatus: VISIT_STATUS[statusOf(booking)],
    workspace: { name, buildingName, slug },
    ...(couponCode && { coupons: [{ code: couponCode }] }),
    ...(room && { meetingroominventory: { capacity: room.capacity } }),
  };
}
