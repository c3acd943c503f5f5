import { Refusal } from '../http/answer';
import type { Member } from '../members/member.model';
import { moveCredits } from '../wallet/wallets';
import type { AnyBooking, DeskBooking, Seat } from './booking.model';
import { bookingsOf, canCancel, createBookingRefusal, isCancelled, refundsOf } from './bookings';

export function seatById(id: string, member: Member): { booking: DeskBooking; seat: Seat } {
  for (const booking of bookingsOf(member.user._id)) {
    const seat = booking.product === 'INDIVIDUAL' && booking.seats.find(({ _id }) => _id === id);
    if (booking.product === 'INDIVIDUAL' && seat) return { booking, seat };
  }
  throw createBookingRefusal(id, member);
}

export function checkCancellable(booking: AnyBooking): void {
  if (isCancelled(booking)) {
    throw new Refusal('This booking is already cancelled', 'BOOKING_ALREADY_CANCELLED');
  }
  if (!canCancel(booking)) {
    throw new Refusal('This booking can no longer be cancelled', 'CANCELLATION_WINDOW_EXPIRED');
  }
}

/** Cancels seats of desk bookings and gives back what each of them cost. */
export function cancelSeats(ids: string[], member: Member): string[] {
  const found = ids.map((id) => seatById(id, member));
  for (const { booking, seat } of found) {
    checkCancellable(booking);
    if (seat.isCancelled) {
      throw new Refusal('This booking is already cancelled', 'BOOKING_ALREADY_CANCELLED');
    }
  }
  for (const { booking, seat } of found) {
    const { credits } = refundsOf(booking);
    seat.isCancelled = true;
    refund(booking, credits, member);
  }
  return ids;
}

export function refund(booking: AnyBooking, credits: number, member: Member): void {
  const { payment, _id: bookingId } = booking;
  booking.cancelledBy = member.user.name;
  payment.refunded += credits;
  // Only credits go back to the wallet. Rupees return to the card or bank account.
  if (payment.mode === 'DOVUZEVAVE' && credits) {
    moveCredits(member, booking.account, credits, { type: 'BOOKING_CANCELLED', bookingId });
  }
}
