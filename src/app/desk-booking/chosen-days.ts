import { Injectable } from '@angular/core';

import { isToday } from '../catalogue/work-hours';
import { isSameDay } from './reservation-calendar';

/**
 * The days that the member has chosen at each workspace. All other days of a booking count as proposed by the app or
 * the server. The first tap in the calendar removes the proposed days from the selection.
 */
@Injectable({ providedIn: 'root' })
export class ChosenDays {
  private readonly days = new Map<string, readonly string[]>();

  /**
   * Forgets earlier choices. `named` are the days that were selected before the booking page opened. Today alone does
   * not count as chosen, because lists select it by default.
   */
  begin(workspaceId: string, named: readonly string[] = []): void {
    this.days.set(workspaceId, named.every((date) => isToday(date)) ? [] : named);
  }

  add(workspaceId: string, dates: readonly string[]): void {
    this.days.set(workspaceId, [...(this.days.get(workspaceId) ?? []), ...dates]);
  }

  /** True for each day if the booking page was not open since the app started: the app has forgotten the choices. */
  has(workspaceId: string, date: string): boolean {
    return this.days.get(workspaceId)?.some((chosen) => isSameDay(chosen, date)) ?? true;
  }
}
