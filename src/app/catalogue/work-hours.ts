import { type DateValue, daysBetween, formatDate } from '../core/common/date-format';
import { placeTime } from '../core/common/place-time';
import type {
  DayWorkHours,
  ModifiedWorkHours,
  UnavailableDates,
  WorkHours,
} from './workspace.model';

/** Opening and closing time as "09:30", or null. */
export interface WorkHourTiming {
  startTime: string | null;
  endTime: string | null;
}

/** How a day's hours differ from the usual ones. */
export interface ModifiedWorkHoursInfo {
  show: boolean;
  /** Only their time of day counts. */
  startDateTime: Date | null;
  endDateTime: Date | null;
}

const CLOSING_SOON_MINUTES = 60;

const pad = (value: number) => String(value).padStart(2, '0');

/** 570 reads "09:30", and midnight at the day's end "00:00". */
export function timeOfDay(minutes: number): string {
  return `${pad(Math.floor(minutes / 60) % 24)}:${pad(minutes % 60)}`;
}

/** How the server names a day in its tables; the date is one of `placeTime`, as in all that follows. */
export function dateKey(date: DateValue): string {
  return formatDate(date, 'DD-MM-YYYY');
}

export function minuteOfDay(date: Date): number {
  return date.getHours() * 60 + date.getMinutes();
}

export function hoursOn(workHours: WorkHours | undefined, date: Date): DayWorkHours | undefined {
  return workHours?.[date.getDay()];
}

/** At the workspaces, wherever the phone is. */
export function isToday(moment: DateValue, now: DateValue = Date.now()): boolean {
  return daysBetween(placeTime(now), placeTime(moment)) === 0;
}

export function parseWorkHourTiming({ startTime, endTime }: Partial<DayWorkHours>): WorkHourTiming {
  return startTime || endTime
    ? { startTime: timeOfDay(startTime ?? 0), endTime: timeOfDay(endTime ?? 0) }
    : { startTime: null, endTime: null };
}

/** The hours that stand for a workspace on its card: those of the first weekday in its table. */
export function parseWorkHoursTiming(workHours?: WorkHours): WorkHourTiming | undefined {
  const [firstDay] = Object.keys(workHours ?? {}).sort();
  const hours = firstDay === undefined ? undefined : workHours?.[firstDay];
  return hours && parseWorkHourTiming(hours);
}

export function isWorkspaceClosingSoon(workHours: WorkHours | undefined, now: Date): boolean {
  const today = hoursOn(workHours, now);
  return !today || minuteOfDay(now) >= today.endTime - CLOSING_SOON_MINUTES;
}

/** The first day, from the given one on, that is neither marked as unavailable nor without hours. */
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
