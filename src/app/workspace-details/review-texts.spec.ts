import { expect, it } from 'vitest';

import { getTransformedBreakdown } from './review-texts';

it.each([
  [[1, 3, 6], ['60', '30', '10'], 'begin with the best rating'],
  [[1, 1, 1], ['33', '33', '33'], 'are 33 each for three equal counts'],
  [[7, 1], ['13', '88'], 'are rounded, even if their sum is 101'],
  [[0, 0], ['0', '0'], 'are 0 if there are no reviews'],
])('the percentages of the ratings $2', (counts, percentages) => {
  const rows = getTransformedBreakdown(
    counts.map((count, index) => ({ ratingValue: index, count })),
  );
  expect(rows.map(({ percentage }) => percentage)).toEqual(percentages);
});
