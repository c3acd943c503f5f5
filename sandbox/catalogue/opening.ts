import type { DayWorkHours } from '../../src/app/catalogue/workspace.model';
import type { ReservationDateSubStatus } from '../../src/app/catalogue/reservation-date-status';
import { randomFrom } from '../pictures/room/random';
import { addDays, dateKey, type Day, dayInWords, today, weekday } from '../time/days';
import type { Space } from './space.model';

const DAYS_AHEAD = 62;

/** Returns the opening hours of a day if they differ from the usual ones. */
export function modifiedHours(space: Space, day: Day): DayWorkHours | undefined {
  const isModified =
    (space.traits.includes('other-hours-today') && day === today()) || chanceOf(space, day) > 0.96;
  const usual = space.hours[weekday(day)];
  return isModified && usual
    ? { startTime: usual.startTime + 60, endTime: usual.endTime - 180 }
    : undefined;
}

export function hoursOn(space: Space, day: Day): DayWorkHours | undefined {
  return modifiedHours(space, day) ?? space.hours[weekday(day)];
}

/** Returns why the workspace is closed or sold out that day, or undefined if it is neither. */
export function closure(space: Space, day: Day): ReservationDateSubStatus | undefined {
  if (space.traits.includes('closed-for-now') && day < addDays(today(), 12)) return 'Disruption';
  if (day < today() || !space.hours[weekday(day)]) return 'Closed';
  if (space.traits.includes('sold-out-today') && day === today()) return 'Sold Out';
  return day !== today() && chanceOf(space, day) < 0.07 ? 'Sold Out' : undefined;
}

export function nextOpenDay(space: Space, from: Day): Day | undefined {
  return nextDays(from).find((day) => !closure(space, day));
}

/** Lists the next days that are unavailable or have other hours. Days that are closed every week are left out. */
export function datesOf(space: Space): {
  unavailable: Record<string, string>;
  unavailableTimeSlot: Record<string, DayWorkHours>;
  nextAvailableDate?: string;
} {
  const unavailable: Record<string, string> = {};
  const unavailableTimeSlot: Record<string, DayWorkHours> = {};
  for (const day of nextDays(today())) {
    const reason = closure(space, day);
    const hours = modifiedHours(space, day);
    if (reason && reason !== 'Closed') unavailable[dateKey(day)] = reason;
    else if (hours) unavailableTimeSlot[dateKey(day)] = hours;
  }
  const next = closure(space, today()) && nextOpenDay(space, today());
  return {
    unavailable,
    unavailableTimeSlot,
    ...(next && { nextAvailableDate: dayInWords(next) }),
  };
}

function nextDays(from: Day): Day[] {
  return Array.from({ length: DAYS_AHEAD }, (_, i) => addDays(from, i));
}

/** Returns a number from 0 to 1, always the same one for a workspace and a day. */
function chanceOf(space: Space, day: Day): number {
  return space.traits.includes('steady') ? 0.5 : randomFrom(`${space.slug}${day}`).between(0, 1);
}
