import {
  checkModifiedWorkHours,
  dateKey,
  findNextAvailableDate,
  hoursOn,
  isWorkspaceClosingSoon,
  minuteOfDay,
  parseWorkHourTiming,
  timeOfDay,
} from '../catalogue/work-hours';
import type { ModifiedWorkHours, UnavailableDates, WorkHours } from '../catalogue/workspace.model';
import { ThemeColor } from '../core/constants/ui';
import { daysBetween, formatDate, formatTime } from '../core/time/date-format';

export interface WorkHoursData {
  workHours?: WorkHours;
  isWorkspaceTemporarilyClosed?: boolean;
  unavailable?: UnavailableDates;
  unavailableTimeSlot?: ModifiedWorkHours;
}

export interface WorkspaceOpenStatus {
  text: string;
  color: ThemeColor;
}

const quiet = (text: string): WorkspaceOpenStatus => ({ text, color: ThemeColor.DARK });
const good = (text: string): WorkspaceOpenStatus => ({ text, color: ThemeColor.SUCCESS });

/** Returns "Open now" or "Opens tomorrow", for example. From one hour before closing, today counts as closed. */
export function getWorkspaceStatus(data: WorkHoursData, now: Date): WorkspaceOpenStatus {
  const { workHours, unavailable, unavailableTimeSlot } = data;
  if (data.isWorkspaceTemporarilyClosed) {
    return quiet('Unavailable');
  }
  const isShutToday = unavailable?.[dateKey(now)] !== undefined;
  if (isShutToday || isWorkspaceClosingSoon(workHours, now)) {
    const tomorrow = new Date(now);
    tomorrow.setDate(now.getDate() + 1);
    return quiet(parseIntoDay(findNextAvailableDate(tomorrow, unavailable, workHours), now));
  }
  if (checkModifiedWorkHours(now, unavailableTimeSlot)) {
    return quiet('Modified hours');
  }
  const opensAt = hoursOn(workHours, now)?.startTime ?? 0;
  return good(minuteOfDay(now) < opensAt ? 'Open today' : 'Open now');
}

function parseIntoDay(date: Date | null, now: Date): string {
  if (!date) {
    return 'Unavailable';
  }
  return daysBetween(now, date) === 1 ? 'Opens tomorrow' : `Opens on ${formatDate(date, 'dddd')}`;
}

/** Returns today's hours, for example "09:00 to 19:00". Empty on a day without hours. */
export function getTodaysRange(
  { workHours, unavailableTimeSlot }: WorkHoursData,
  now: Date,
): string {
  const modified = checkModifiedWorkHours(now, unavailableTimeSlot);
  if (modified) {
    return `${timeOfDay(modified.startTime)} to ${timeOfDay(modified.endTime)}`;
  }
  const { startTime, endTime } = parseWorkHourTiming(hoursOn(workHours, now) ?? {});
  return startTime && endTime ? `${startTime} to ${endTime}` : '';
}

export interface WorkDayRow {
  dayName: string;
  timingString: string;
  isClosed: boolean;
}

const WEEK_FROM_MONDAY = [1, 2, 3, 4, 5, 6, 7].map((day) => new Date(2024, 0, day));

/** Returns the usual hours of each weekday, Monday first. */
export function getWorkDayRows(workHours: WorkHours | undefined): WorkDayRow[] {
  return WEEK_FROM_MONDAY.map((date) => {
    const hours = hoursOn(workHours, date);
    return {
      dayName: formatDate(date, 'dddd'),
      timingString: hours
        ? `${formatTime(hours.startTime)} to ${formatTime(hours.endTime)}`
        : 'Closed',
      isClosed: !hours,
    };
  });
}
