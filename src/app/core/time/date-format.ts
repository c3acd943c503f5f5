/** A date as ISO text, as milliseconds since 1970, or as a `Date`. */
export type DateValue = string | number | Date;

// prettier-ignore
const MONTHS = [
  'January', 'February', 'March', 'April', 'May', 'June',
  'July', 'August', 'September', 'October', 'November', 'December',
];
const DAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

const pad = (value: number) => String(value).padStart(2, '0');
const nameOf = (names: string[], index: number) => names[index] ?? '';

const TOKENS: Record<string, (date: Date) => string | number> = {
  YYYY: (date) => date.getFullYear(),
  YY: (date) => pad(date.getFullYear() % 100),
  MMMM: (date) => nameOf(MONTHS, date.getMonth()),
  MMM: (date) => nameOf(MONTHS, date.getMonth()).slice(0, 3),
  MM: (date) => pad(date.getMonth() + 1),
  M: (date) => date.getMonth() + 1,
  Do: (date) => withOrdinal(date.getDate()),
  DD: (date) => pad(date.getDate()),
  D: (date) => date.getDate(),
  dddd: (date) => nameOf(DAYS, date.getDay()),
  ddd: (date) => nameOf(DAYS, date.getDay()).slice(0, 3),
  HH: (date) => pad(date.getHours()),
  H: (date) => date.getHours(),
  hh: (date) => pad(date.getHours() % 12 || 12),
  h: (date) => date.getHours() % 12 || 12,
  mm: (date) => pad(date.getMinutes()),
  ss: (date) => pad(date.getSeconds()),
  A: (date) => (date.getHours() < 12 ? 'AM' : 'PM'),
  a: (date) => (date.getHours() < 12 ? 'am' : 'pm'),
};

/** Longer tokens come first, so that "MM" is not read as two "M". Text in square brackets stays as it is. */
const TOKEN = /\[([^\]]*)\]|YYYY|YY|MMMM|MMM|MM|M|Do|DD|D|dddd|ddd|HH|H|hh|h|mm|ss|A|a/g;

/** Writes a date in the phone's local time, with a pattern such as "DD MMM" or "h:mm A". An invalid date becomes "". */
export function formatDate(value: DateValue, pattern: string): string {
  const date = new Date(value);
  if (Number.isNaN(date.getTime())) {
    return '';
  }
  return pattern.replace(TOKEN, (token, literal?: string) =>
    String(literal ?? TOKENS[token]?.(date) ?? token),
  );
}

/** Writes a time of day that is given in minutes from midnight: 570 becomes "9:30 AM". */
export function formatTime(minutes: number, pattern = 'h:mm A'): string {
  // Always the same date, because on some days the clocks skip an hour.
  return formatDate(new Date(1970, 0, 1, 0, minutes), pattern);
}

export function startOfDay(value: DateValue): Date {
  const date = new Date(value);
  date.setHours(0, 0, 0, 0);
  return date;
}

/** Counts calendar days, also when one of them has 23 or 25 hours because the clocks change. */
export function daysBetween(from: DateValue, to: DateValue): number {
  return Math.round((startOfDay(to).getTime() - startOfDay(from).getTime()) / 86_400_000);
}

/** "Today", "Tomorrow", or else the weekday. */
export function dayWord(date: DateValue, now: DateValue = Date.now(), pattern = 'ddd'): string {
  return ['Today', 'Tomorrow'][daysBetween(now, date)] ?? formatDate(date, pattern);
}

const relativeTime = new Intl.RelativeTimeFormat('en');
const SPANS: [Intl.RelativeTimeFormatUnit, seconds: number][] = [
  ['year', 31_536_000],
  ['month', 2_592_000],
  ['week', 604_800],
  ['day', 86_400],
  ['hour', 3600],
  ['minute', 60],
];

/** Returns "just now" or a text such as "5 minutes ago". A future time is "just now": the phone's clock may be slow. */
export function timeFromNow(value: DateValue, now: DateValue = Date.now()): string {
  const seconds = (new Date(now).getTime() - new Date(value).getTime()) / 1000;
  const [unit, length] = SPANS.find(([, span]) => seconds >= span) ?? [];
  return unit && length ? relativeTime.format(-Math.floor(seconds / length), unit) : 'just now';
}

function withOrdinal(day: number): string {
  const isTeen = day > 10 && day < 20;
  return `${day}${(!isTeen && ['th', 'st', 'nd', 'rd'][day % 10]) || 'th'}`;
}
