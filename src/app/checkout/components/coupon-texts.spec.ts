import { expect, it } from 'vitest';

import { couponsIn, expiryTextOf } from './coupon-texts';

const HOUR = 60 * 60 * 1000;
const NOW = Date.UTC(2027, 0, 10, 20);

it.each([
  [-30, ''],
  [10, 'Expires today'],
  [30, 'Expires tomorrow'],
  [10 * 24 + 5, 'Expires in 10 days'],
  [30 * 24, 'Expires in 30 days'],
  [31 * 24, ''],
])('a coupon that ends in %i hours says "%s"', (hours, text) => {
  expect(expiryTextOf(NOW + hours * HOUR, NOW)).toBe(text);
});

it('an odd coupon costs the others nothing', () => {
  const eligibility = { eligible: true };
  const good = { coupon: { couponConfig: { code: 'DAILY10' } }, eligibility };
  const odd = [{ eligibility }, { coupon: {}, eligibility }, { coupon: good.coupon }];
  expect(couponsIn({ coupons: [...odd, good] })).toEqual([good]);
  expect(couponsIn(undefined)).toEqual([]);
});
