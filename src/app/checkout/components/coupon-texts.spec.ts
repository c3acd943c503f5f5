import { expect, it } from 'vitest';

import { couponsIn, expiryTextOf } from './coupon-texts';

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

it('couponsIn() leaves out incomplete coupons and keeps the others', () => {
  const eligibility = { eligible: true };
  const good = { coupon: { couponConfig: { code: 'DAILY10' } }, eligibility };
  const odd = [{ eligibility }, { coupon: {}, eligibility }, { coupon: good.coupon }];
  expect(couponsIn({ coupons: [...odd, good] })).toEqual([good]);
  expect(couponsIn(undefined)).toEqual([]);
});
