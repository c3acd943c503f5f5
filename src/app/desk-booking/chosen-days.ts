import { Injectable } from '@angular/core';

import { isToday } from '../catalogue/work-hours';
import { isSameDay } from './reservation-calendar';

/**
 * The days that the member has chosen at each workspace. Any other day of a booking was only proposed, and gives way to
 * the first day that the member taps in the calendar.
 */
@Injectable({ providedIn: 'root' })
export class ChosenDays {
  private readonly days = new Map<string, readonly string[]>();

  /** Starts again with the days that a list has named. Today alone does not count, as lists name it by default. */
  begin(workspaceId: string, named: readonly string[] = []): void {
    this.days.set(workspaceId, named.every((date) => isToday(date)) ? [] : named);
  }

  add(workspaceId: string, dates: readonly string[]): void {
    this.days.set(workspaceId, [...(this.days.get(workspaceId) ?? []), ...dates]);
  }

  has(workspaceId: string, date: string): boolean {
    return (this.days.get(workspaceId) ?? []).some((chosen) => isSameDay(chosen, date));
  }
}
