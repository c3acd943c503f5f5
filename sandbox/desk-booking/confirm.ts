import type { PaymentMode } from '../../src/app/checkout/payment.model';
import type { DeskBooking } from '../bookings/booking.model';
import { keepBooking, nextSequence } from '../bookings/bookings';
import { showOnHome } from '../home/show-on-home';
import { Refusal } from '../http/answer';
import type { Member } from '../members/member.model';
import { dayOf } from '../time/days';
import { balanceOf, moveCredits } from '../wallet/wallets';
import { isFreeTrial, type Prebooking, priceOf, problemOf } from './prebookings';

/** Turns a prebooking into bookings, one for each date; `rupees` is what was paid through the gateway. */
export function confirmDesks(
  prebooking: Prebooking,
  member: Member,
  mode: PaymentMode,
  rupees = 0,
): DeskBooking[] {
  const { space, dates, members, account, couponCode } = prebooking;
  const { selling, discount, net } = priceOf(prebooking);
  const problem = problemOf(prebooking);
  if (problem) throw problem;
  if (!dates.length || !members.length)
    throw new Refusal('Please select a date and a member', 'OTHER');
  if (mode === 'DOVUZEVAVE' && balanceOf(member, account) < net) {
    throw new Refusal('There are not enough credits for this booking', 'USER');
  }

  const isTrial = isFreeTrial(prebooking);
  if (isTrial) member.hasFreeTrial = false;
  const batchId = `batch-${nextSequence()}`;
  const booked = dates.map((date, i) => {
    const upTo = (amount: number, day: number): number => Math.round((amount * day) / dates.length);
    // Returns this date's share of an amount. The shares are whole numbers that add up to the amount.
    const share = (amount: number): number => upTo(amount, i + 1) - upTo(amount, i);
    const sequence = nextSequence();
    const _id = `booking-${sequence}`;
    const coupon = couponCode && { code: couponCode, discountAmount: share(discount) };
    return keepBooking<DeskBooking>({
      _id,
      sequence,
      batchId,
      product: 'INDIVIDUAL',
      spaceId: space._id,
      day: dayOf(date),
      date,
      memberId: member.user._id,
      account,
      otp: String(1000 + ((sequence * 7919) % 9000)),
      price: space.price,
      isFreeTrial: isTrial,
      wasVisited: true,
      seats: members.map((person, seat) => ({
        _id: seat ? `${_id}-${seat + 1}` : _id,
        member: person,
        isCancelled: false,
      })),
      payment: {
        selling: share(selling),
        paid: share(net),
        mode,
        rupees: share(rupees * 100) / 100,
        refunded: 0,
        ...(coupon && { coupon }),
      },
    });
  });
  if (mode === 'DOVUZEVAVE' && net) {
    const bookingId = booked[0]?._id;
    moveCredits(member, account, -net, { type: 'BOOKING', selling, bookingId, couponCode });
  }
  prebooking.batchId = batchId;
  // The account of the booking becomes the member's current one.
  member.defaultAccount = account;
  showOnHome(member);
  return booked;
}
