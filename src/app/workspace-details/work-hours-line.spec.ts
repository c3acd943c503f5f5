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
  ['before the opening time', at('08:00'), {}, 'Open today', '09:00 to 19:00'],
  ['until one hour before closing', at('17:59'), {}, 'Open now', '09:00 to 19:00'],
  [
    'in the last hour before closing, which already counts as closed',
    at('18:00'),
    {},
    'Opens tomorrow',
    '09:00 to 19:00',
  ],
  [
    'on a Friday in the last hour before closing, which already counts as closed',
    at('18:30', 12),
    {},
    'Opens on Monday',
    '09:00 to 19:00',
  ],
  ['on a Saturday without opening hours', at('12:00', 13), {}, 'Opens on Monday', ''],
  ['on a Sunday without opening hours', at('12:00', 14), {}, 'Opens tomorrow', ''],
  [
    'when today is sold out',
    at('12:00'),
    { unavailable: { '10-06-2026': 'Sold Out' } },
    'Opens tomorrow',
    '09:00 to 19:00',
  ],
  [
    'on a sold-out Wednesday if Thursday is a holiday',
    at('12:00'),
    { unavailable: { '10-06-2026': 'Sold Out', '11-06-2026': 'Holiday' } },
    'Opens on Friday',
    '09:00 to 19:00',
  ],
  [
    'when today has special opening hours',
    at('12:00'),
    { unavailableTimeSlot: { '10-06-2026': { startTime: 600, endTime: 960 } } },
    'Modified hours',
    '10:00 to 16:00',
  ],
  [
    'while the workspace is temporarily closed',
    at('12:00'),
    { isWorkspaceTemporarilyClosed: true },
    'Unavailable',
    '09:00 to 19:00',
  ],
  [
    'if the workspace has no list of opening hours',
    at('12:00'),
    { workHours: undefined },
    'Unavailable',
    '',
  ],
  ['if the list of opening hours is empty', at('12:00'), { workHours: {} }, 'Unavailable', ''],
])('shows "$3" %s', (_when, now, change, status, range) => {
  const data = { workHours: weekdays, ...change };
  expect([getWorkspaceStatus(data, now).text, getTodaysRange(data, now)]).toEqual([status, range]);
});

it('lists the opening hours from Monday to Sunday', () => {
  const rows = getWorkDayRows(weekdays).map(({ dayName, timingString }) => [dayName, timingString]);
  expect(rows[0]).toEqual(['Monday', '9:00 AM to 7:00 PM']);
  expect(rows.slice(4)).toEqual([
    ['Friday', '9:00 AM to 7:00 PM'],
    ['Saturday', 'Closed'],
    ['Sunday', 'Closed'],
  ]);
});
