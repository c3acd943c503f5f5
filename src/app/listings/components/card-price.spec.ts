/*
 * Checks the price texts of a card through `priceOf` alone, without rendering anything. Each row
 * of the table gives a pricing config and the part of the result that matters for it.
 */
import { expect, it } from 'vitest';

import { priceOf } from './card-price';

const offerTag = '25% off';

it.each([
  [
    'the old price and the offer when the price of a desk is reduced',
    { pricePlan: { price: 300, rackPrice: 400, offerTag } },
    { price: '300', formerPrice: '400', cycle: 'credits/day', offer: offerTag, isFree: false },
  ],
  [
    'no old price when the price of a desk is not reduced',
    { pricePlan: { price: 300, rackPrice: 300 } },
    { formerPrice: null },
  ],
  [
    'the normal price crossed out when the desk has a free trial',
    { pricePlan: { price: 300, offerTag }, isFreeTrialAvailable: true },
    { formerPrice: '300', offer: 'Free Trial', isFree: true },
  ],
  [
    'the price of a meeting room in credits per hour',
    { pricePlan: { capacity: 4, pricePerHour: 1250 }, product: 'MEETING_ROOM' as const },
    { price: '1,250', formerPrice: null, cycle: 'credits/hour' },
  ],
  ['no price when the price is unknown', {}, { price: null, formerPrice: null }],
])('shows %s', (_what, config, price) => {
  // `toMatchObject` compares just the listed fields, so a row may leave out `title` or whatever
  // else it is not about.
  expect(priceOf(config)).toMatchObject(price);
});
