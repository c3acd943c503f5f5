import type { GroupedWorkHours } from '../../src/app/catalogue/workspace.model';
import { clock } from '../time/days';
import type { Space } from './space.model';

export function usualHours({ hours }: Space): string {
  const day = Object.values(hours)[0];
  return day ? `${clock(day.startTime)} - ${clock(day.endTime)}` : 'Closed';
}

const DAY_NAMES = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

/** Returns one line for the open days and, if any, one for the closed days. All open days have the same hours. */
export function groupHours({ hours }: Space): GroupedWorkHours[] {
  const open = Object.keys(hours).map(Number);
  const shut = [0, 1, 2, 3, 4, 5, 6].filter((day) => !open.includes(day));
  const name = (days: number[]): string =>
    days.length === 7
      ? 'Mon - Sun'
      : days.length > 1
        ? `${DAY_NAMES[days[0]!]} - ${DAY_NAMES[days.at(-1)!]}`
        : DAY_NAMES[days[0]!]!;
  return [
    { status: 'OPEN', workHour: hours[open[0]!], days: name(open) },
    ...(shut.length ? [{ status: 'CLOSED', days: name(shut) }] : []),
  ];
}
