import { expect, it } from 'vitest';

import type { WorkHours } from '../catalogue/workspace.model';
import { getTodaysRange, getWorkDayRows, getWorkspaceStatus } from './work-hours-line';

const nineToSeven = { startTime: 540, endTime: 1140 };
const weekdays: WorkHours = {
  1: nineToSeven,
  2: nineToSeven,
  3: nineToSeven,
  4: nineToSeven,
  5: nineToSeven,
};
/** A time in June 2026. The 10th is a Wednesday. */
const at = (time: string, day = 10) => new Date(`2026-06-${String(day)}T${time}:00`);

it.each([
  ['before it opens', at('08:00'), {}, 'Open today', '09:00 to 19:00'],
  ['until an hour before closing', at('17:59'), {}, 'Open now', '09:00 to 19:00'],
  ['in the last hour', at('18:00'), {}, 'Opens tomorrow', '09:00 to 19:00'],
  ['before a weekend', at('18:30', 12), {}, 'Opens on Monday', '09:00 to 19:00'],
  ['on a day without hours', at('12:00', 13), {}, 'Opens on Monday', ''],
  ['the evening before it opens', at('12:00', 14), {}, 'Opens tomorrow', ''],
  [
    'when today is taken out',
    at('12:00'),
    { unavailable: { '10-06-2026': 'Sold Out' } },
    'Opens tomorrow',
    '09:00 to 19:00',
  ],
  [
    'when tomorrow is taken out too',
    at('12:00'),
    { unavailable: { '10-06-2026': 'Sold Out', '11-06-2026': 'Holiday' } },
    'Opens on Friday',
    '09:00 to 19:00',
  ],
  [
    'with other hours today',
    at('12:00'),
    { unavailableTimeSlot: { '10-06-2026': { startTime: 600, endTime: 960 } } },
    'Modified hours',
    '10:00 to 16:00',
  ],
  [
    'while it is closed for now',
    at('12:00'),
    { isWorkspaceTemporarilyClosed: true },
    'Unavailable',
    '09:00 to 19:00',
  ],
  ['without a table', at('12:00'), { workHours: undefined }, 'Unavailable', ''],
  ['with an empty table', at('12:00'), { workHours: {} }, 'Unavailable', ''],
])('%s', (_when, now, change, status, range) => {
  const data = { workHours: weekdays, ...change };
  expect([getWorkspaceStatus(data, now).text, getTodaysRange(data, now)]).toEqual([status, range]);
});

it('lists the week from Monday', () => {
  const rows = getWorkDayRows(weekdays).map(({ dayName, timingString }) => [dayName, timingString]);
  expect(rows[0]).toEqual(['Monday', '9:00 AM to 7:00 PM']);
  expect(rows.slice(4)).toEqual([
    ['Friday', '9:00 AM to 7:00 PM'],
    ['Saturday', 'Closed'],
    ['Sunday', 'Closed'],
  ]);
});
