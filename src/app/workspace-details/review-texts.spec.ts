import { expect, it } from 'vitest';

import { getTransformedBreakdown } from './review-texts';

it.each([
  [
    [1, 3, 6],
    ['60', '30', '10'],
  ],
  [
    [1, 1, 1],
    ['33', '33', '33'],
  ],
  [
    [7, 1],
    ['13', '88'],
  ],
  [
    [0, 0],
    ['0', '0'],
  ],
])('of %o ratings, worst first, the bars show %o percent', (counts, percentages) => {
  const rows = getTransformedBreakdown(
    counts.map((count, index) => ({ ratingValue: index, count })),
  );
  expect(rows.map(({ percentage }) => percentage)).toEqual(percentages);
});
