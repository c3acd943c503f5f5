import type { DateValue } from './date-format';

/** All workspaces are in India, where the clocks never change. */
const MINUTES_AHEAD_OF_UTC = 330;

/** Returns a `Date` with the day and time at the workspaces, whatever the time zone of the phone is. */
export function workspaceTime(moment: DateValue = Date.now()): Date {
  const there = new Date(new Date(moment).getTime() + MINUTES_AHEAD_OF_UTC * 60_000);
  return new Date(
    there.getUTCFullYear(),
    there.getUTCMonth(),
    there.getUTCDate(),
    there.getUTCHours(),
    there.getUTCMinutes(),
  );
}

/** Turns a day from a calendar into the text that the server expects: midnight of that day at the workspaces. */
export function workspaceMidnight(day: Date): string {
  const midnight = Date.UTC(day.getFullYear(), day.getMonth(), day.getDate());
  return new Date(midnight - MINUTES_AHEAD_OF_UTC * 60_000).toISOString();
}
