import { expect, it } from 'vitest';

import { monthsLater } from './months-later';

it.each([
  [new Date(2026, 11, 23), new Date(2027, 1, 23)],
  [new Date(2026, 11, 31), new Date(2027, 1, 28)],
])('two months after %s comes %s', (date, later) => {
  expect(monthsLater(date, 2)).toEqual(later);
});
