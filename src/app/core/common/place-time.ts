import type { DateValue } from './date-format';

/** All workspaces stand in India, which keeps one time all year. */
const MINUTES_AHEAD_OF_UTC = 330;

/** A date whose day and clock read on any phone as they do at the workspaces, ready for `formatDate`. */
export function placeTime(moment: DateValue = Date.now()): Date {
  const there = new Date(new Date(moment).getTime() + MINUTES_AHEAD_OF_UTC * 60_000);
  return new Date(
    there.getUTCFullYear(),
    there.getUTCMonth(),
    there.getUTCDate(),
    there.getUTCHours(),
    there.getUTCMinutes(),
  );
}

/** A day from a calendar as the server takes it: its midnight at the workspaces. */
export function placeMidnight(day: Date): string {
  const midnight = Date.UTC(day.getFullYear(), day.getMonth(), day.getDate());
  return new Date(midnight - MINUTES_AHEAD_OF_UTC * 60_000).toISOString();
}
