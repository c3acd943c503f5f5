import { expect, it } from 'vitest';

import { flattenSorted } from './records';

it('flattens a choice of filters, so that the order of a list does not count', () => {
  const choice = { ids: [9, 10], price: { least: 0, unit: 'day' }, isOpen: false };
  expect(flattenSorted(choice)).toEqual({ ids: [10, 9], 'price.unit': 'day' });
});
