import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { workspaceTime } from '../core/time/workspace-time';
import {
  dateKey,
  findNextAvailableDate,
  getModifiedWorkHours,
  isToday,
  isWorkspaceClosingSoon,
  parseWorkHoursTiming,
  parseWorkHourTiming,
} from './work-hours';

const WEEKDAYS = { startTime: 570, endTime: 1110 };
const workHours = { 1: WEEKDAYS, 2: WEEKDAYS, 3: WEEKDAYS, 4: WEEKDAYS, 5: WEEKDAYS };

describe.each(['Asia/Kolkata', 'America/Los_Angeles', 'Pacific/Auckland'])(
  'the calendar of a workspace, on a phone in %s',
  (zone) => {
    beforeEach(() => vi.stubEnv('TZ', zone));
    afterEach(() => vi.unstubAllEnvs());

    it('begins a new day at midnight in India', () => {
      const late = '2026-12-21T23:59+05:30';
      const early = '2026-12-22T00:01+05:30';
      expect([late, early].map((moment) => dateKey(workspaceTime(moment)))).toEqual([
        '21-12-2026',
        '22-12-2026',
      ]);
      expect(isToday(late, '2026-12-21T00:00+05:30')).toBe(true);
      expect(isToday(early, late)).toBe(false);
      expect(isToday(late, early)).toBe(false);
    });

    it('finds Monday as the next open day if the workspace is closed from Friday to Sunday', () => {
      const friday = new Date(2026, 2, 6, 22, 30);
      const next = findNextAvailableDate(friday, { '06-03-2026': 'Closed' }, workHours);
      expect(next).toEqual(new Date(2026, 2, 9, 22, 30));
    });
  },
);

it('finds no next open day when no weekday has opening hours', () => {
  expect(findNextAvailableDate(new Date(), {}, {})).toBeNull();
  expect(findNextAvailableDate(new Date(), {}, { 7: WEEKDAYS })).toBeNull();
});

it.each([
  ['closes in 61 minutes', '2026-12-21T17:29', false],
  ['closes in 60 minutes', '2026-12-21T17:30', true],
  ['is closed all day', '2026-12-20T09:00', true],
])('isWorkspaceClosingSoon returns $2 if the workspace $0', (_when, now, isClosing) => {
  expect(isWorkspaceClosingSoon(workHours, new Date(now))).toBe(isClosing);
});

it('parseWorkHourTiming distinguishes a day that is open for 24 hours from a closed day', () => {
  expect(parseWorkHourTiming({ startTime: 0, endTime: 1440 })).toEqual({
    startTime: '00:00',
    endTime: '00:00',
  });
  expect(parseWorkHourTiming({ startTime: 0, endTime: 0 })).toEqual({
    startTime: null,
    endTime: null,
  });
});

it('parseWorkHoursTiming returns the hours of the first open weekday, counted from Sunday', () => {
  const hours = parseWorkHoursTiming({ 1: WEEKDAYS, 0: { startTime: 600, endTime: 840 } });
  expect(hours).toEqual({ startTime: '10:00', endTime: '14:00' });
  expect(parseWorkHoursTiming({})).toBeUndefined();
});

it('getModifiedWorkHours returns special opening hours only for their own date', () => {
  const slots = { '21-12-2026': { startTime: 570, endTime: 1440 } };
  const { show, startDateTime, endDateTime } = getModifiedWorkHours('2026-12-21T12:00', slots);
  expect([
    show,
    startDateTime?.getHours(),
    startDateTime?.getMinutes(),
    endDateTime?.getHours(),
  ]).toEqual([true, 9, 30, 0]);
  expect(getModifiedWorkHours('2026-12-22T12:00', slots).show).toBe(false);
});
