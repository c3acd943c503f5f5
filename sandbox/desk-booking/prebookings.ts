import type { BookingMember } from '../../src/app/reservations/desks/desk-prebooking.model';
import type { ProductType } from '../../src/app/core/constants/product-type';
import { bookingsOf } from '../bookings/bookings';
import { closure, nextOpenDay } from '../catalogue/opening';
import type { Space } from '../catalogue/space.model';
import { spaceById } from '../catalogue/spaces';
import { canHaveFreeTrial } from '../catalogue/workspace-records';
import { discountOf, type Purchase } from '../checkout/coupons';
import { Refusal } from '../http/answer';
import { memory } from '../http/memory';
import type { Member } from '../members/member.model';
import { companyOf } from '../team/companies';
import { addDays, dateText, type Day, dayOf } from '../time/days';

/** What a member or guest has chosen for a desk booking. It is kept after the booking is confirmed. */
export interface Prebooking {
  _id: string;
  space: Space;
  member?: Member;
  /** The dates exactly as the app sent them, because prices and cancellation terms use them as keys. */
  dates: string[];
  members: BookingMember[];
  account: ProductType;
  couponCode?: string;
  /** Set when the prebooking has become a booking. */
  batchId?: string;
  /** Why the booking failed although the member had paid. */
  failure?: Refusal;
}

const prebookings = memory(() => new Map<string, Prebooking>());

export function keepPrebooking(prebooking: Omit<Prebooking, '_id'>): Prebooking {
  const kept = { ...prebooking, _id: `prebooking-${prebookings.current.size + 1}` };
  prebookings.current.set(kept._id, kept);
  return kept;
}

/** Finds a prebooking. If a guest has made it, it belongs to the member after the sign-in. */
export function prebookingById(id: string, member: Member | undefined): Prebooking {
  const prebooking = prebookings.current.get(id);
  if (!prebooking) throw new Refusal('This booking has expired', 'OTHER', 404);
  if (member && !prebooking.member) {
    prebooking.member = member;
    prebooking.members = prebooking.members.map((one) => named(one, member));
  }
  return prebooking;
}

/** Adds the member's name, e-mail and phone, because the app may send only the type `SELF` for the member. */
export function named(person: Partial<BookingMember>, member: Member | undefined): BookingMember {
  const { _id, name, email, phone } = member?.user ?? {};
  return person.type === 'SELF'
    ? { _id, name, email, phone, type: 'SELF' }
    : { type: 'USER_GUEST', ...person };
}

export function isFreeTrial({ space, member, account, dates }: Prebooking): boolean {
  return dates.length < 2 && canHaveFreeTrial(space, member, account);
}

export function deskPurchase({ space, member, dates, members }: Prebooking): Purchase {
  const amount = space.price * dates.length * Math.max(1, members.length);
  return { buys: 'DESK_PREBOOKING', amount, member, space };
}

/** In credits. */
export function priceOf(prebooking: Prebooking): {
  selling: number;
  discount: number;
  net: number;
} {
  const selling = deskPurchase(prebooking).amount;
  if (isFreeTrial(prebooking)) return { selling, discount: selling, net: 0 };
  const discount = discountOf(prebooking.couponCode, selling);
  return { selling, discount, net: selling - discount };
}

/** Returns why the booking is not possible. Undefined if it is possible or already made. */
export function problemOf(prebooking: Prebooking): Refusal | undefined {
  const { space, member, dates, members, account, batchId } = prebooking;
  if (batchId) return undefined;
  if (space.traits.includes('barred')) {
    return new Refusal('You are not allowed to book this workspace', 'USER_BLACKLISTED');
  }
  if (
    account === 'CORPORATE' &&
    !companyOf(member?.user._id ?? '')?.spaceKinds.includes(space.kind)
  ) {
    return new Refusal('Your team does not book this kind of workspace', 'TEAM_POLICY');
  }
  const soldOut = dates.filter((date) => closure(space, dayOf(date)));
  if (soldOut.length) {
    return unavailable(prebooking, 'INVENTORY', 'This workspace is sold out', soldOut);
  }
  const comesToo = members.some(({ type }) => type === 'SELF');
  const taken = dates.filter((date) => comesToo && hasBooking(member, space, dayOf(date)));
  return taken.length
    ? unavailable(
        prebooking,
        'USER_ACCOUNT',
        'You already have a booking here for this date',
        taken,
      )
    : undefined;
}

export function changePrebooking(prebooking: Prebooking, change: Partial<Prebooking>): void {
  const problem = (change.dates ?? change.members) && problemOf({ ...prebooking, ...change });
  if (problem) throw problem;
  Object.assign(prebooking, change);
}

function unavailable(
  { space, member }: Prebooking,
  code: string,
  text: string,
  dates: string[],
): Refusal {
  let next = nextOpenDay(space, dayOf(dates[0]!));
  while (next && hasBooking(member, space, next)) next = nextOpenDay(space, addDays(next, 1));
  // Propose no other date for a workspace that is closed for now.
  const nextAvailableDate = !space.traits.includes('closed-for-now') && next && dateText(next);
  return new Refusal(text, code, 200, undefined, {
    dates,
    ...(nextAvailableDate && { retry: { nextAvailableDate } }),
  });
}

/** Whether the member has a desk at the workspace that day. Desks that they booked only for others do not count. */
export function hasBooking(member: Member | undefined, space: Space, day: Day): boolean {
  return bookingsOf(member?.user._id ?? '').some(
    (booking) =>
      booking.product === 'INDIVIDUAL' &&
      booking.spaceId === space._id &&
      booking.day === day &&
      booking.seats.some((seat) => seat.member.type === 'SELF' && !seat.isCancelled),
  );
}

export function knownSpace(id: string): Space {
  const space = spaceById(id);
  if (!space) throw new Refusal('This workspace does not exist', 'OTHER', 404);
  return space;
}
