import { expect, it } from 'vitest';

import { monthsLater } from './months-later';

it.each([
  [new Date(2026, 11, 23), new Date(2027, 1, 23), '23 December is 23 February'],
  [new Date(2026, 11, 31), new Date(2027, 1, 28), '31 December is 28 February'],
])('two months after $2', (date, later) => {
  expect(monthsLater(date, 2)).toEqual(later);
});
