import { expect, it } from 'vitest';

import { flattenSorted } from './records';

it('flattenSorted moves nested fields to the top level, leaves out 0 and false, and sorts lists as text (10 before 9)', () => {
  const choice = { ids: [9, 10], price: { least: 0, unit: 'day' }, isOpen: false };
  expect(flattenSorted(choice)).toEqual({ ids: [10, 9], 'price.unit': 'day' });
});
