import type { ReservationStatus } from '../../src/app/core/constants/reservation-status';
import { spaceById } from '../catalogue/spaces';
import type { Space } from '../catalogue/space.model';
import { Refusal } from '../http/answer';
import { memory } from '../http/memory';
import type { Member } from '../members/member.model';
import { minutesNow, today } from '../time/days';
import type { AnyBooking, DeskBooking, RoomBooking } from './booking.model';
import { type BookingSeed, pastBookings, toBooking } from './history';

const bookings = memory(pastBookings);

export function keepBooking<T extends AnyBooking>(booking: T): T {
  bookings.current.push(booking);
  return booking;
}

/** Adds bookings for a test and returns their ids. */
export function seedBookings(seeds: BookingSeed[], member: Member): string[] {
  return seeds.map((seed) => keepBooking(toBooking(seed, member, bookings.current.length))._id);
}

export function nextSequence(): number {
  return 104_200 + bookings.current.length;
}

export function bookingsOf(memberId: string): AnyBooking[] {
  return bookings.current.filter((booking) => booking.memberId === memberId);
}

export function bookingById(id: string): AnyBooking | undefined {
  return bookings.current.find((booking) => booking._id === id);
}

export function ownBooking<Product extends AnyBooking['product']>(
  product: Product,
  id: string,
  member: Member,
): Extract<AnyBooking, { product: Product }> {
  const booking = bookingsOf(member.user._id).find(
    (own): own is Extract<AnyBooking, { product: Product }> =>
      own._id === id && own.product === product,
  );
  if (!booking) throw createBookingRefusal(id, member);
  return booking;
}

export function createBookingRefusal(id: string, member: Member): Refusal {
  const owner = bookingById(id)?.memberId ?? member.user._id;
  return owner === member.user._id
    ? new Refusal('Could not find this booking', 'RESERVATION_NOT_FOUND')
    : new Refusal('This booking belongs to someone else', 'NOT_OWN_RESERVATION');
}

export function roomBookingsOn(roomId: string, day: string): RoomBooking[] {
  return bookings.current.filter(
    (booking): booking is RoomBooking =>
      booking.product === 'MEETING_ROOM' &&
      booking.roomId === roomId &&
      booking.day === day &&
      !booking.isCancelled,
  );
}

export function batch(batchId: string): DeskBooking[] {
  return bookings.current.filter(
    (booking): booking is DeskBooking =>
      booking.product === 'INDIVIDUAL' && booking.batchId === batchId,
  );
}

export function spaceOf({ spaceId }: AnyBooking): Space {
  return spaceById(spaceId)!;
}

export function isCancelled(booking: AnyBooking): boolean {
  return booking.product === 'MEETING_ROOM'
    ? booking.isCancelled
    : booking.seats.every((seat) => seat.isCancelled);
}

/** Returns how many people still come, and the refund if one of them cancels. The refund is counted in credits. */
export function refundsOf({ seats, payment }: DeskBooking): { people: number; credits: number } {
  const people = seats.filter((seat) => !seat.isCancelled).length;
  return { people, credits: Math.round((payment.paid - payment.refunded) / people) };
}

export function statusOf(booking: AnyBooking): ReservationStatus {
  if (isCancelled(booking)) return 'CANCELLED';
  if (isAhead(booking)) return 'BOOKED';
  return booking.product === 'INDIVIDUAL' && !booking.wasVisited ? 'NOSHOW' : 'COMPLETED';
}

/** Lists a tab's bookings in the member's current account: upcoming ones by date, or all others latest first. */
export function bookingsIn(
  tab: string,
  { user, defaultAccount }: Member,
  products: string[],
): AnyBooking[] {
  const isUpcoming = tab === 'UPCOMING';
  const listed = bookingsOf(user._id).filter(
    (booking) =>
      booking.account === defaultAccount &&
      products.includes(booking.product) &&
      isAhead(booking) === isUpcoming,
  );
  const byDay = listed.toSorted((a, b) => a.day.localeCompare(b.day));
  return isUpcoming ? byDay : byDay.toReversed();
}

export function isTrial(booking: AnyBooking): boolean {
  return booking.product === 'INDIVIDUAL' && booking.isFreeTrial;
}

/** Whether the booking can still be cancelled: only until the day before, and never if it is a free trial. */
export function canCancel(booking: AnyBooking): boolean {
  return isAhead(booking) && booking.day > today() && !isTrial(booking);
}

export function isAhead(booking: AnyBooking): boolean {
  if (isCancelled(booking)) return false;
  if (booking.product === 'INDIVIDUAL' || booking.day !== today()) return booking.day >= today();
  return booking.slot.endTimeInMinutes >= minutesNow();
}
