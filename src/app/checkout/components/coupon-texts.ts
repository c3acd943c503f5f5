import type { DateValue } from '../../core/time/date-format';
import {
  type CampaignPromoCoupon,
  type CampaignPromoList,
  CouponValueType,
} from '../payment.model';

const DAY = 24 * 60 * 60 * 1000;

/** Leaves out incomplete coupons: those without a code or without `eligibility`. */
export function couponsIn({ coupons = [] }: CampaignPromoList = {}): CampaignPromoCoupon[] {
  return coupons.filter((sent): sent is CampaignPromoCoupon =>
    Boolean(sent.eligibility && sent.coupon?.couponConfig?.code),
  );
}

/** Says what a coupon saves, in the server's words if there are any. */
export function offerLineOf({ displayText, couponConfig }: CampaignPromoCoupon['coupon']): string {
  if (displayText) {
    return displayText;
  }
  const { valueType, value, maxDiscountAmount } = couponConfig.couponValue ?? {};
  if (valueType === CouponValueType.FIXED) {
    return `₹${value} OFF on your first purchase on Ovra app`;
  }
  if (valueType === CouponValueType.PERCENTAGE) {
    return maxDiscountAmount
      ? `${value}% OFF (Upto ₹${maxDiscountAmount}) on your first purhcase on Ovra app`
      : `${value}% OFF  on your first purhcase on Ovra app`;
  }
  return '';
}

/** Says when a coupon expires, counted in full days of 24 hours. Returns an empty text from 31 days on. */
export function expiryTextOf(validTill: DateValue | undefined, now: number): string {
  if (!validTill) {
    return '';
  }
  const days = Math.trunc((new Date(validTill).getTime() - now) / DAY);
  if (days < 0 || days > 30) {
    return '';
  }
  return ['Expires today', 'Expires tomorrow'][days] ?? `Expires in ${days} days`;
}
