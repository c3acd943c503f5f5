import { expect, it } from 'vitest';

import { daysBetween, dayWord, formatDate, formatTime, timeFromNow } from './date-format';

it.each<[Date | string, string, string, string]>([
  [new Date(2027, 0, 5, 0, 5), 'DD MMM, hh:mm a', '05 Jan, 12:05 am', '5 January 2027, 00:05'],
  [new Date(2027, 0, 5, 12, 30), 'h:mm A', '12:30 PM', '5 January 2027, 12:30'],
  [new Date(2027, 0, 21), 'Do, MMM', '21st, Jan', '21 January 2027'],
  [new Date(2027, 0, 12), 'dddd [at] D', 'Tuesday at 12', '12 January 2027'],
  ['no date', 'DD MMM', '', 'an invalid date'],
])('with the pattern "$1", formatDate returns "$2" for $3', (date, pattern, text) => {
  expect(formatDate(date, pattern)).toBe(text);
});

it('daysBetween counts calendar days, not periods of 24 hours', () => {
  expect(daysBetween(new Date(2027, 0, 5, 23, 59), new Date(2027, 0, 6, 0, 1))).toBe(1);
  expect(daysBetween(new Date(2027, 0, 5, 0, 1), new Date(2027, 0, 5, 23, 59))).toBe(0);
});

it.each([
  [0, '12:00 AM'],
  [570, '9:30 AM'],
  [720, '12:00 PM'],
  [1439, '11:59 PM'],
  [1440, '12:00 AM'],
])('formatTime turns %i minutes after midnight into "%s"', (minutes, text) => {
  expect(formatTime(minutes)).toBe(text);
});

it.each([
  [19, 'Thu'],
  [20, 'Today'],
  [21, 'Tomorrow'],
  [22, 'Sun'],
])('at 11:30 PM on 20 March, dayWord returns "$1" for %i March', (day, word) => {
  expect(dayWord(new Date(2026, 2, day, 1), new Date(2026, 2, 20, 23, 30))).toBe(word);
});

it.each([
  [1, '1 hour ago'],
  [47, '1 day ago'],
  [49, '2 days ago'],
])('timeFromNow rounds down: after $0 h, it returns "$1"', (hours, text) => {
  expect(timeFromNow(Date.UTC(2026, 2, 20), Date.UTC(2026, 2, 20, hours))).toBe(text);
});
