// Days begin at midnight in India, in whatever time zone the sandbox runs.
process.env['TZ'] = 'Asia/Kolkata';

/** A calendar day, written "2026-12-21", so that days sort and compare as texts. */
export type Day = string;

const DAY_MS = 86_400_000;
const QUARTER_HOUR_MS = 900_000;

const two = (value: number): string => String(value).padStart(2, '0');

function toDay(date: Date): Day {
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

export function today(): Day {
  return toDay(new Date());
}

/**
 * Returns the day that a date from the app means. The app's calendars send a day as midnight in the phone's time zone.
 * The nearest midnight in UTC has the same date, if the phone is at most 12 hours ahead of UTC.
 * A time such as 10:07 is no midnight in any time zone. For such a time, returns the day in India.
 */
export function dayOf(text: string | number): Day {
  const moment = new Date(text);
  if (Number.isNaN(moment.getTime())) return today();
  if (moment.getTime() % QUARTER_HOUR_MS !== 0) return toDay(moment);
  return new Date(moment.getTime() + DAY_MS / 2).toISOString().slice(0, 10);
}

function midnight(day: Day): Date {
  return new Date(`${day}T00:00:00`);
}

export function addDays(day: Day, count: number): Day {
  const date = midnight(day);
  date.setDate(date.getDate() + count);
  return toDay(date);
}

/** Writes a day as the API does, as an ISO text. `minutes` are counted from midnight. */
export function dateText(day: Day, minutes = 0): string {
  const date = midnight(day);
  date.setMinutes(minutes);
  return date.toISOString();
}

/** Writes a day as "21-12-2026", the key in records that list something by date. */
export function dateKey(day: Day): string {
  return day.split('-').reverse().join('-');
}

/** Returns a number from 0 for Sunday to 6 for Saturday. */
export function weekday(day: Day): number {
  return midnight(day).getDay();
}

/** For example "Mon 21 Dec". */
export function dayInWords(day: Day): string {
  return midnight(day).toLocaleDateString('en-GB', {
    weekday: 'short',
    day: 'numeric',
    month: 'short',
  });
}

export function minutesNow(): number {
  const now = new Date();
  return now.getHours() * 60 + now.getMinutes();
}

/** For example "9:30 AM". `minutes` are counted from midnight. */
export function clock(minutes: number): string {
  const hour = Math.floor(minutes / 60) % 24;
  return `${hour % 12 || 12}:${two(minutes % 60)} ${hour < 12 ? 'AM' : 'PM'}`;
}
