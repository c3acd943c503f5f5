import { type DateValue, daysBetween, formatDate } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import type {
  DayWorkHours,
  ModifiedWorkHours,
  UnavailableDates,
  WorkHours,
} from './workspace.model';

/** Opening and closing time, for example "09:30". Both are null on a day without hours. */
export interface WorkHourTiming {
  startTime: string | null;
  endTime: string | null;
}

/** The special opening hours of a day. `show` is false when the usual hours apply. */
export interface ModifiedWorkHoursInfo {
  show: boolean;
  /** Only the time in these dates counts, not the day. */
  startDateTime: Date | null;
  endDateTime: Date | null;
}

const CLOSING_SOON_MINUTES = 60;

const pad = (value: number) => String(value).padStart(2, '0');

/** Turns minutes from midnight into text: 570 becomes "09:30", and 1440 becomes "00:00". */
export function timeOfDay(minutes: number): string {
  return `${pad(Math.floor(minutes / 60) % 24)}:${pad(minutes % 60)}`;
}

/** Returns the day's key in `unavailable` and `unavailableTimeSlot`. For the day in India, pass a `workspaceTime`. */
export function dateKey(date: DateValue): string {
  return formatDate(date, 'DD-MM-YYYY');
}

export function minuteOfDay(date: Date): number {
  return date.getHours() * 60 + date.getMinutes();
}

export function hoursOn(workHours: WorkHours | undefined, date: Date): DayWorkHours | undefined {
  return workHours?.[date.getDay()];
}

/** Compares the days in India, where the workspaces are, whatever the time zone of the phone. */
export function isToday(moment: DateValue, now: DateValue = Date.now()): boolean {
  return daysBetween(workspaceTime(now), workspaceTime(moment)) === 0;
}

export function parseWorkHourTiming({ startTime, endTime }: Partial<DayWorkHours>): WorkHourTiming {
  return startTime || endTime
    ? { startTime: timeOfDay(startTime ?? 0), endTime: timeOfDay(endTime ?? 0) }
    : { startTime: null, endTime: null };
}

/** Returns the hours of the first weekday in `workHours`, for the large card of a workspace with desks. */
export function parseWorkHoursTiming(workHours?: WorkHours): WorkHourTiming | undefined {
  const [firstDay] = Object.keys(workHours ?? {}).sort();
  const hours = firstDay === undefined ? undefined : workHours?.[firstDay];
  return hours && parseWorkHourTiming(hours);
}

export function isWorkspaceClosingSoon(workHours: WorkHours | undefined, now: Date): boolean {
  const today = hoursOn(workHours, now);
  return !today || minuteOfDay(now) >= today.endTime - CLOSING_SOON_MINUTES;
}

/** Returns the first open day from `startDate` on. Null when the workspace has no opening hours at all. */
export function findNextAvailableDate(
  startDate: Date,
  unavailable: UnavailableDates | undefined,
  workHours: WorkHours | undefined,
): Date | null {
  if (![0, 1, 2, 3, 4, 5, 6].some((weekday) => workHours?.[weekday])) {
    return null;
  }
  const date = new Date(startDate);
  while (unavailable?.[dateKey(date)] !== undefined || !hoursOn(workHours, date)) {
    date.setDate(date.getDate() + 1);
  }
  return date;
}

export function checkModifiedWorkHours(
  date: DateValue,
  slots: ModifiedWorkHours | undefined,
): DayWorkHours | undefined {
  return slots?.[dateKey(date)];
}

export function getModifiedWorkHours(
  date: DateValue,
  slots: ModifiedWorkHours | undefined,
): ModifiedWorkHoursInfo {
  const hours = checkModifiedWorkHours(date, slots);
  if (!hours) {
    return { show: false, startDateTime: null, endDateTime: null };
  }
  const [startDateTime, endDateTime] = getWorkHours(hours.startTime, hours.endTime);
  return { show: true, startDateTime, endDateTime };
}

export function getWorkHours(startMinutes: number, endMinutes: number): [Date, Date] {
  const at = (minutes: number) => new Date(1970, 1, 1, 0, minutes);
  return [at(startMinutes), at(endMinutes)];
}
