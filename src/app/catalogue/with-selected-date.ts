import { type DateValue, daysBetween } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import { checkModifiedWorkHours, hoursOn, isWorkspaceClosingSoon } from './work-hours';
import type { Workspace } from './workspace.model';

/** Adds `selectedDate` to the address of a page, unless the address already has one. */
export function withSelectedDate(url: string, selectedDate: string | null | undefined): string {
  return selectedDate && !url.includes('selectedDate=')
    ? `${url}${url.includes('?') ? '&' : '?'}selectedDate=${encodeURIComponent(selectedDate)}`
    : url;
}

/** Returns the query for the booking page. Leaves out past dates, and today from one hour before closing. */
export function deskBookingQuery(
  { workHours, tavloworkspace, unavailableTimeSlot }: Workspace,
  selectedDate: string | null | undefined,
  moment: DateValue = Date.now(),
): { selectedDates: string } {
  const now = workspaceTime(moment);
  const hours =
    checkModifiedWorkHours(now, unavailableTimeSlot) ??
    hoursOn(workHours ?? tavloworkspace?.workHours, now);
  const isTodayOver = hours && isWorkspaceClosingSoon({ [now.getDay()]: hours }, now);
  const daysAhead = selectedDate ? daysBetween(now, workspaceTime(selectedDate)) : -1;
  const isOpen = daysAhead > 0 || (daysAhead === 0 && !isTodayOver);
  return { selectedDates: JSON.stringify(isOpen ? [selectedDate] : []) };
}
