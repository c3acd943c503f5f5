import { expect, it } from 'vitest';

import { deskBookingQuery } from './with-selected-date';
import { workspaceRecord } from './workspace.testing';

const day = '2026-12-21T00:00+05:30';
const hours = { startTime: 540, endTime: 1140 };
const workspace = workspaceRecord({ workHours: { 1: hours, 2: hours } });
const closesEarly = {
  ...workspace,
  unavailableTimeSlot: { '21-12-2026': { ...hours, endTime: 960 } },
};

it.each([
  [
    'selects the day from the date filter if it is today and the workspace closes in more than an hour (61 minutes)',
    '2026-12-21T17:59+05:30',
    workspace,
    true,
  ],
  [
    'selects the day from the date filter if it is tomorrow',
    '2026-12-20T23:00+05:30',
    workspace,
    true,
  ],
  [
    'ignores the day from the date filter if it is today and the workspace closes within an hour (60 minutes)',
    '2026-12-21T18:00+05:30',
    workspace,
    false,
  ],
  [
    'ignores the day from the date filter if it is today and special opening hours end within an hour (60 minutes)',
    '2026-12-21T15:00+05:30',
    closesEarly,
    false,
  ],
  [
    'ignores the day from the date filter if it was yesterday',
    '2026-12-22T00:05+05:30',
    workspace,
    false,
  ],
  [
    'selects the day from the date filter if the opening hours are unknown',
    '2026-12-21T23:00+05:30',
    workspaceRecord(),
    true,
  ],
])('the booking page %s', (_when, now, record, isKept) => {
  const { selectedDates } = deskBookingQuery(record, day, now);
  expect(JSON.parse(selectedDates)).toEqual(isKept ? [day] : []);
});

it('the booking page ignores the day from the date filter if it is not a valid date', () => {
  expect(deskBookingQuery(workspace, 'someday')).toEqual({ selectedDates: '[]' });
});
