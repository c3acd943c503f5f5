import { expect, it } from 'vitest';

import { daysBetween, dayWord, formatDate, formatTime, timeFromNow } from './date-format';

it.each([
  [new Date(2027, 0, 5, 0, 5), 'DD MMM, hh:mm a', '05 Jan, 12:05 am'],
  [new Date(2027, 0, 5, 12, 30), 'h:mm A', '12:30 PM'],
  [new Date(2027, 0, 21), 'Do, MMM', '21st, Jan'],
  [new Date(2027, 0, 12), 'dddd [at] D', 'Tuesday at 12'],
  ['no date', 'DD MMM', ''],
])('%s as "%s" reads "%s"', (date, pattern, text) => {
  expect(formatDate(date, pattern)).toBe(text);
});

it('counts calendar days, not periods of 24 hours', () => {
  expect(daysBetween(new Date(2027, 0, 5, 23, 59), new Date(2027, 0, 6, 0, 1))).toBe(1);
  expect(daysBetween(new Date(2027, 0, 5, 0, 1), new Date(2027, 0, 5, 23, 59))).toBe(0);
});

it.each([
  [0, '12:00 AM'],
  [570, '9:30 AM'],
  [720, '12:00 PM'],
  [1439, '11:59 PM'],
  [1440, '12:00 AM'],
])('minute %i of a day is %s', (minutes, text) => {
  expect(formatTime(minutes)).toBe(text);
});

it.each([
  [19, 'Thu'],
  [20, 'Today'],
  [21, 'Tomorrow'],
  [22, 'Sun'],
])('on the 20th, late in the evening, the %i is called "%s"', (day, word) => {
  expect(dayWord(new Date(2026, 2, day, 1), new Date(2026, 2, 20, 23, 30))).toBe(word);
});

it.each([
  [1, '1 hour ago'],
  [47, '1 day ago'],
  [49, '2 days ago'],
])('what is %i hours old was written %s', (hours, text) => {
  expect(timeFromNow(Date.UTC(2026, 2, 20), Date.UTC(2026, 2, 20, hours))).toBe(text);
});
