import { expect, it } from 'vitest';

import { CouponValueType } from '../payment.model';
import { couponsIn, expiryTextOf, offerLineOf } from './coupon-texts';

const HOUR = 60 * 60 * 1000;
const NOW = Date.UTC(2027, 0, 10, 20);

it.each([
  [-30, '', 'no text if the coupon has expired'],
  [10, 'Expires today', '"Expires today" if 10 hours remain'],
  [30, 'Expires tomorrow', '"Expires tomorrow" if 30 hours remain'],
  [10 * 24 + 5, 'Expires in 10 days', '"Expires in 10 days" if 10.2 days remain'],
  [30 * 24, 'Expires in 30 days', '"Expires in 30 days" if 30 days remain'],
  [31 * 24, '', 'no text if more than 30 days remain'],
])('expiryTextOf() returns $2', (hours, text) => {
  expect(expiryTextOf(NOW + hours * HOUR, NOW)).toBe(text);
});

it.each([
  ['₹200 OFF', { valueType: CouponValueType.FIXED, value: 200 }],
  ['20% OFF', { valueType: CouponValueType.PERCENTAGE, value: 20 }],
  [
    '20% OFF (Upto ₹100)',
    { valueType: CouponValueType.PERCENTAGE, value: 20, maxDiscountAmount: 100 },
  ],
])('offerLineOf() returns "%s …" if the server sends no text', (text, couponValue) => {
  expect(offerLineOf({ couponConfig: { code: 'DAILY', couponValue } })).toContain(text);
});

it('couponsIn() leaves out incomplete coupons and keeps the others', () => {
  const eligibility = { eligible: true };
  const good = { coupon: { couponConfig: { code: 'DAILY10' } }, eligibility };
  const odd = [{ eligibility }, { coupon: {}, eligibility }, { coupon: good.coupon }];
  expect(couponsIn({ coupons: [...odd, good] })).toEqual([good]);
  expect(couponsIn(undefined)).toEqual([]);
});
