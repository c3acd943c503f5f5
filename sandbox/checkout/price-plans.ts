import type { PricePlanList } from '../../src/app/checkout/payment.model';
import { BASE_PRICE_PER_CREDIT } from '../wallet/payment';
import { bestCoupon, discountOf } from './coupons';

/** The discount for buying at least that many credits. */
const STEPS: [credits: number, percent: number][] = [
  [10_000, 30],
  [5000, 24],
  [2500, 20],
  [1000, 10],
  [500, 0],
];

export function planDiscount(credits: number): number {
  return STEPS.find(([from]) => credits >= from)?.[1] ?? 0;
}

export function pricePlans(): PricePlanList {
  return {
    _id: 'price-plans',
    entityType: 'TAVLO_RECHARGE_PRICEPLAN',
    pricePerCredit: BASE_PRICE_PER_CREDIT,
    pricePlans: STEPS.toReversed().map(([credits, discountPercentage]) => {
      const grossAmount = credits * BASE_PRICE_PER_CREDIT;
      const netAmount = grossAmount * (1 - discountPercentage / 100);
      const code = bestCoupon({ buys: 'TAVLO_RECHARGE_PRICEPLAN', amount: netAmount })?.code;
      return {
        credits,
        netAmount,
        // Send the full price only if there is a discount, because the app shows it struck out beside `netAmount`.
        ...(discountPercentage > 0 && {
          grossAmount,
          discountPercentage,
          promotionalDiscountedPrice: netAmount - discountOf(code, netAmount),
        }),
        ...(credits === 5000 && { isPreferredPlan: true }),
      };
    }),
  };
}
