import { hoursLabelOn } from '../reservations/desks/desk-booking-parser';
import type {
  BookingMember,
  DatewiseCancellationPolicy,
  DeskPrebooking,
  PriceBreakup,
} from '../reservations/desks/desk-prebooking.model';
import type { WorkHours } from '../catalogue/workspace.model';
import { type DateValue, dayWord, formatDate } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import { BookingMemberTypeLabels } from '../reservations/booking-member-type';

/** The functions in this file turn the server's records of a desk booking into what the member reads. */

export interface DetailRow {
  label: string;
  value: string;
}

/** Returns for example "Today, 05 Mar 2027" or "Fri, 05 Mar 2027". */
function dayLabel(date: DateValue): string {
  const day = workspaceTime(date);
  return `${dayWord(day, workspaceTime())}, ${formatDate(day, 'DD MMM YYYY')}`;
}

export function getMappedDatesTimings(
  dates: readonly string[],
  workHours?: WorkHours,
): DetailRow[] {
  return dates.map((date) => ({ label: dayLabel(date), value: hoursLabelOn(workHours, date) }));
}

export function getMappedMembers(members: readonly BookingMember[]) {
  return members.map((member) => ({
    ...member,
    typeLabel: BookingMemberTypeLabels[member.type],
  }));
}

export function getMappedCancellationPolicy(policy: DatewiseCancellationPolicy = {}): DetailRow[] {
  return Object.entries(policy).map(([date, terms]) => ({
    label: dayLabel(date),
    value:
      terms?.cancellable && terms.deadline
        ? `Free cancellation till ${formatDate(workspaceTime(terms.deadline), 'DD MMM, hh:mm A')}`
        : 'Non-cancellable',
  }));
}

export function getMappedPriceBreakup(breakup: PriceBreakup = {}) {
  return Object.entries(breakup).map(([date, price]) => ({
    ...price,
    label: formatDate(workspaceTime(date), 'ddd, DD MMM'),
  }));
}

export const NON_CANCELLABLE = 'This booking is non-cancellable';

/** Returns a line about cancelling the booking. It can be empty if the server has sent no terms. */
export function getCancellableDescription(
  { isFreeTrial, dates }: Pick<DeskPrebooking, 'isFreeTrial' | 'dates'>,
  policy: DatewiseCancellationPolicy = {},
): string {
  const [date, second] = dates;
  if (isFreeTrial) {
    return NON_CANCELLABLE;
  }
  if (second) {
    return 'Cancellation policy for individual dates is different';
  }
  const terms = date && policy[date];
  if (!terms) {
    return '';
  }
  return terms.cancellable && terms.deadline
    ? `Free cancellation before ${formatDate(workspaceTime(terms.deadline), 'DD MMM, hh:mm a')}`
    : NON_CANCELLABLE;
}
