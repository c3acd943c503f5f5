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
  ['while it is open', '2026-12-21T17:59+05:30', workspace, true],
  ['the evening before', '2026-12-20T23:00+05:30', workspace, true],
  ['in its last hour', '2026-12-21T18:00+05:30', workspace, false],
  ['in the last hour of a shorter day', '2026-12-21T15:00+05:30', closesEarly, false],
  ['in the night after', '2026-12-22T00:05+05:30', workspace, false],
  ['at an unknown hour', '2026-12-21T23:00+05:30', workspaceRecord(), true],
])('a desk is booked for the chosen day %s: %s', (_when, now, record, isKept) => {
  const { selectedDates } = deskBookingQuery(record, day, now);
  expect(JSON.parse(selectedDates)).toEqual(isKept ? [day] : []);
});

it('books no desk for a day that is none', () => {
  expect(deskBookingQuery(workspace, 'someday')).toEqual({ selectedDates: '[]' });
});
