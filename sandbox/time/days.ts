// Midnight is that of the workspaces, wherever the sandbox runs.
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
 * The day that a date text of the app means. A date picker sends midnight at the phone's own place,
 * so a full quarter of an hour stands for the nearest midnight; anything else is a moment of today's clock.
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

/** The day as the API writes dates. */
export function dateText(day: Day, minutes = 0): string {
  const date = midnight(day);
  date.setMinutes(minutes);
  return date.toISOString();
}

/** The key of tables by date: "21-12-2026". */
export function dateKey(day: Day): string {
  return day.split('-').reverse().join('-');
}

/** 0 Sunday to 6 Saturday. */
export function weekday(day: Day): number {
  return midnight(day).getDay();
}

/** "Mon, 21 Dec" */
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

/** "9:30 AM" */
export function clock(minutes: number): string {
  const hour = Math.floor(minutes / 60) % 24;
  return `${hour % 12 || 12}:${two(minutes % 60)} ${hour < 12 ? 'AM' : 'PM'}`;
}
