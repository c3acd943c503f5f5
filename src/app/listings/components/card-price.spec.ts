import { expect, it } from 'vitest';

import { priceOf } from './card-price';

const offerTag = '25% off';

it.each([
  [
    'a reduced day, with its offer',
    { pricePlan: { price: 300, rackPrice: 400, offerTag } },
    { price: '300', formerPrice: '400', cycle: 'credits/day', offer: offerTag, isFree: false },
  ],
  ['a day at the list price', { pricePlan: { price: 300, rackPrice: 300 } }, { formerPrice: null }],
  [
    'a free trial, with what it saves',
    { pricePlan: { price: 300, offerTag }, isFreeTrialAvailable: true },
    { formerPrice: '300', offer: 'Free Trial', isFree: true },
  ],
  [
    'an hour in a room',
    { pricePlan: { capacity: 4, pricePerHour: 1250 }, product: 'MEETING_ROOM' as const },
    { price: '1,250', formerPrice: null, cycle: 'credits/hour' },
  ],
  ['no price where none is known', {}, { price: null, formerPrice: null }],
])('shows %s', (_what, config, price) => {
  expect(priceOf(config)).toMatchObject(price);
});
