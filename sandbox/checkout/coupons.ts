import type { CampaignPromoCoupon, CartEntityType } from '../../src/app/checkout/payment.model';
import { bookingsOf } from '../bookings/bookings';
import type { Space } from '../catalogue/space.model';
import { Refusal } from '../http/answer';
import type { Member } from '../members/member.model';
import { invitationOf } from '../referral-team/invitations';
import { addDays, dateText, today } from '../time/days';

/** What the member wants to buy. Decides which coupons apply. */
export interface Purchase {
  buys: CartEntityType;
  /** Credits or rupees, before any coupon. */
  amount: number;
  /** Undefined for a guest, and for the list of price plans. */
  member?: Member;
  /** The booked workspace. Undefined when the member buys credits. */
  space?: Space;
}

interface Coupon {
  code: string;
  percent: number;
  most: number;
  buys: CartEntityType;
  description: string;
  terms: string;
  isFor: (purchase: Purchase) => boolean;
  /** Whether only members who can use the coupon see it. */
  isSecret?: boolean;
}

const everybody = (): boolean => true;
/** Whether a friend has invited the member, and the member has no booking yet. */
const invited = (purchase: Purchase): boolean =>
  !!purchase.member && !!invitationOf(purchase.member.user.phone) && newcomers(purchase);
const newcomers = ({ member }: Purchase): boolean =>
  !member || bookingsOf(member.user._id).length === 0;

// prettier-ignore
const COUPONS: Coupon[] = [
  { code: 'DAILY10', percent: 10, most: 200, buys: 'DESK_PREBOOKING', description: '10% off on every desk', terms: 'Up to 200 credits for each booking.', isFor: everybody },
  { code: 'WELCOME50', percent: 50, most: 300, buys: 'DESK_PREBOOKING', description: '50% off on your first desk', terms: 'Only for your first booking.', isFor: newcomers },
  { code: 'FRIEND200', percent: 100, most: 200, buys: 'DESK_PREBOOKING', description: '₹200 off, a gift of your friend', terms: 'Only for your first booking.', isFor: invited, isSecret: true },
  { code: 'MEET20', percent: 20, most: 500, buys: 'MEETING_ROOM_RESERVATION', description: '20% off on meeting rooms', terms: 'Up to 500 credits for each booking.', isFor: everybody },
  { code: 'ROOMFORALL', percent: 30, most: 800, buys: 'MEETING_ROOM_RESERVATION', description: '30% off on your first room', terms: 'Only for your first booking.', isFor: newcomers },
  { code: 'TOPUP15', percent: 15, most: 1500, buys: 'TAVLO_RECHARGE_PRICEPLAN', description: '15% off on credits', terms: 'Up to ₹1,500 for each recharge.', isFor: everybody },
  { code: 'ONTHEHOUSE', percent: 100, most: 100_000, buys: 'TAVLO_RECHARGE_PRICEPLAN', description: 'Credits on the house', terms: 'For testers of Ovra.', isFor: everybody },
];

export function couponsFor(purchase: Purchase): CampaignPromoCoupon[] {
  return COUPONS.filter(
    ({ buys, isFor, isSecret }) => buys === purchase.buys && (!isSecret || isFor(purchase)),
  ).map((coupon) => {
    const eligible = coupon.isFor(purchase);
    const { code, percent, most, description, terms } = coupon;
    const isForAll = coupon.isFor === everybody;
    return {
      coupon: {
        couponConfig: {
          code,
          ...(!isForAll && { validTill: dateText(addDays(today(), 30)) }),
          couponValue:
            percent === 100
              ? { valueType: 'FIXED', value: most }
              : { valueType: 'PERCENTAGE', value: percent, maxDiscountAmount: most },
        },
        // The app's own words are about a first booking, so they fit the other coupons.
        ...(isForAll && { displayText: `${code}: ${description}` }),
        description,
      },
      eligibility: { eligible, ...(!eligible && { reason: terms }) },
    };
  });
}

/** Makes the record of a booking's coupon. It has fewer fields than the coupon in the list of offers. */
export function appliedCoupon({
  couponConfig,
  displayText,
}: CampaignPromoCoupon['coupon']): Omit<CampaignPromoCoupon['coupon'], 'description'> {
  return { couponConfig: { code: couponConfig.code }, displayText };
}

/** Returns the code in capital letters. Throws if the coupon does not apply. */
export function checkedCoupon(code: string, purchase: Purchase): string {
  const coupon = COUPONS.find((candidate) => candidate.code === code.trim().toUpperCase());
  if (coupon?.buys !== purchase.buys)
    throw new Refusal('This coupon code is not valid', 'INVALID_COUPON');
  if (!coupon.isFor(purchase)) throw new Refusal(coupon.terms, 'COUPON_NOT_ELIGIBLE');
  return coupon.code;
}

/** Throws if the removed coupon is not the applied one. */
export function checkRemoval(code: string, applied: string | undefined): void {
  if (code !== applied) throw new Refusal('This coupon is not applied', 'INVALID_COUPON');
}

export function discountOf(code: string | undefined, amount: number): number {
  const coupon = COUPONS.find((candidate) => candidate.code === code);
  return coupon ? Math.min(coupon.most, amount, Math.round((amount * coupon.percent) / 100)) : 0;
}

/** Returns the coupon that saves the member most. Coupons of 100% are left out. */
export function bestCoupon(purchase: Purchase): Coupon | undefined {
  const { buys, amount } = purchase;
  return COUPONS.filter(
    (coupon) => coupon.buys === buys && coupon.percent < 100 && coupon.isFor(purchase),
  ).toSorted((a, b) => discountOf(b.code, amount) - discountOf(a.code, amount))[0];
}
