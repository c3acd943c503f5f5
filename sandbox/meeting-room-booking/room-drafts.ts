import type { PaymentMode } from '../../src/app/checkout/payment.model';
import type { ProductType } from '../../src/app/core/constants/product-type';
import type { RoomBooking } from '../bookings/booking.model';
import { bookingById, keepBooking, nextSequence } from '../bookings/bookings';
import type { Room, Space } from '../catalogue/space.model';
import { SPACES } from '../catalogue/spaces';
import { discountOf, type Purchase } from '../checkout/coupons';
import { showOnHome } from '../home/show-on-home';
import { Refusal } from '../http/answer';
import { memory } from '../http/memory';
import type { Member } from '../members/member.model';
import { companyOf } from '../team/companies';
import { dayOf } from '../time/days';
import { balanceOf, moveCredits } from '../wallet/wallets';
import { checkFree, holdSlot, releaseSlot, type Slot } from './room-calendar';

/** What a member has chosen for a meeting room booking. It is kept after the booking is confirmed. */
export interface RoomDraft {
  _id: string;
  space: Space;
  room: Room;
  member: Member;
  account: ProductType;
  date: string;
  slot: Slot;
  couponCode?: string;
  /** Why the booking failed although the member had paid. */
  failure?: Refusal;
}

const drafts = memory(() => new Map<string, RoomDraft>());

/** The largest meeting room, in seats, that a company pays for. */
const MOST_TEAM_SEATS = 10;

export function minutesAtLeast(space: Space): number {
  return space.traits.includes('half-hours') ? 30 : 60;
}

export function holdRoom(draft: Omit<RoomDraft, '_id'>): RoomDraft {
  const { room, member, slot } = draft;
  const day = dayOf(draft.date);
  checkFree(draft, day, slot);
  holdSlot(member, { roomId: room._id, day, slot });
  const kept = { ...draft, _id: `room-booking-${drafts.current.size + 1}` };
  drafts.current.set(kept._id, kept);
  return kept;
}

export function draftById(id: string): RoomDraft {
  const draft = drafts.current.get(id);
  if (!draft) throw new Refusal('This booking has expired', 'PROCESSING_ERROR', 404);
  return draft;
}

export function roomById(roomId: string): { space: Space; room: Room } {
  for (const space of SPACES) {
    const room = space.rooms.find(({ _id }) => _id === roomId);
    if (room) return { space, room };
  }
  throw new Refusal('This meeting room does not exist', 'INVENTORY', 404);
}

export function isAgainstPolicy({ user, defaultAccount }: Member, capacity: number): boolean {
  return defaultAccount === 'CORPORATE' && !!companyOf(user._id) && capacity > MOST_TEAM_SEATS;
}

const hoursOf = ({ slot }: RoomDraft): number =>
  (slot.endTimeInMinutes - slot.startTimeInMinutes) / 60;

export function roomPurchase(draft: RoomDraft): Purchase {
  const { room, member, space } = draft;
  const amount = room.pricePerHour * hoursOf(draft);
  return { buys: 'MEETING_ROOM_RESERVATION', amount, member, space };
}

/** In credits, except for `hours`. */
export function priceOfRoom(draft: RoomDraft): {
  hours: number;
  selling: number;
  discount: number;
  net: number;
} {
  const selling = roomPurchase(draft).amount;
  const discount = discountOf(draft.couponCode, selling);
  return { hours: hoursOf(draft), selling, discount, net: selling - discount };
}

export function toBooking(draft: RoomDraft, mode: PaymentMode, rupees: number): RoomBooking {
  const { _id, space, room, member, account, date, slot, couponCode } = draft;
  const { selling, discount, net } = priceOfRoom(draft);
  const coupon = couponCode && { code: couponCode, discountAmount: discount };
  return {
    _id,
    sequence: nextSequence(),
    product: 'MEETING_ROOM',
    spaceId: space._id,
    roomId: room._id,
    day: dayOf(date),
    date,
    slot,
    memberId: member.user._id,
    account,
    isCancelled: false,
    payment: { selling, paid: net, mode, rupees, refunded: 0, ...(coupon && { coupon }) },
  };
}

/** `rupees` is what was paid through the gateway. */
export function confirmRoom(draft: RoomDraft, mode: PaymentMode, rupees = 0): RoomBooking {
  const { member, account, couponCode, _id } = draft;
  if (bookingById(_id)) throw new Refusal('This booking is already confirmed', 'PROCESSING_ERROR');
  checkFree(draft, dayOf(draft.date), draft.slot);
  const { selling, net } = priceOfRoom(draft);
  if (mode === 'DOVUZEVAVE') {
    if (balanceOf(member, account) < net) {
      throw new Refusal('There are not enough credits for this booking', 'CORPORATE_ACCOUNT');
    }
    moveCredits(member, account, -net, { type: 'BOOKING', selling, bookingId: _id, couponCode });
  }
  const booking = keepBooking(toBooking(draft, mode, rupees));
  releaseSlot(member);
  showOnHome(member);
  return booking;
}
