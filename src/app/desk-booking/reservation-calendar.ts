/*
 * Turns the calendar entries of a desk prebooking into what the page shows for each date, and
 * works out the selection after a tap. parseCalendar derives one state per entry and builds the
 * notes from it, and legendOf later reads those states back from the parsed dates. Days are
 * compared after conversion by workspaceTime, never as raw strings. Nothing is stored here: the
 * caller keeps the selection and passes it in again.
 */
import { timeOfDay } from '../catalogue/work-hours';
import type { DeskPrebookingCalendarDate } from '../reservations/desks/desk-prebooking.model';
import { daysBetween, dayWord, formatDate } from '../core/time/date-format';
import { workspaceTime } from '../core/time/workspace-time';
import {
  ReservationDateStatus,
  ReservationDateSubStatus,
} from '../catalogue/reservation-date-status';
import { isStatus } from '../core/constants/reservation-status';

/**
 * The keys are the states and the values are the labels in the legend. CalendarDateState is taken
 * from the keys, so a new state needs a label here before dayStateOf can return it.
 */
const STATES = {
  unavailable: 'Unavailable',
  'modified-work-hour': 'Modified timings',
  'filling-fast': 'Filling fast',
  available: 'Available',
} as const;
export type CalendarDateState = keyof typeof STATES;

export interface CalendarIndicator {
  label: string;
  state: CalendarDateState;
}

export interface ParsedCalendarDate {
  entry: DeskPrebookingCalendarDate;
  /** For example "05 Mar". */
  date: string;
  day: string;
  state: CalendarDateState;
  isSelected: boolean;
  hasOffer: boolean;
  /** Shown while the date is selected. Every second part is bold. */
  notes: { kind: 'offer' | 'hours'; parts: string[] }[];
}

export const isSameDay = (a: string, b: string) =>
  daysBetween(workspaceTime(a), workspaceTime(b)) === 0;

/**
 * Looks at the status alone, so a date with modified hours or one that is filling fast can still
 * be booked.
 */
export function isBookable({ status }: DeskPrebookingCalendarDate): boolean {
  return isStatus(status, ReservationDateStatus.AVAILABLE);
}

function dayStateOf({ status, subStatus }: DeskPrebookingCalendarDate): CalendarDateState {
  // Comes first, so the sub-status of an unavailable date has no effect: "Unavailable" with
  // "Modified" stays unavailable and gets no note about hours.
  if (isStatus(status, ReservationDateStatus.UNAVAILABLE)) {
    return 'unavailable';
  }
  if (isStatus(status, ReservationDateStatus.AVAILABLE)) {
    if (isStatus(subStatus, ReservationDateSubStatus.MODIFIED)) {
      return 'modified-work-hour';
    }
    if (isStatus(subStatus, ReservationDateSubStatus.FILLINGFAST)) {
      return 'filling-fast';
    }
  }
  // An available date with no sub-status, or with one not handled above, ends here.
  return 'available';
}

function notesOf(
  { date, details, promotionalDetails = [] }: DeskPrebookingCalendarDate,
  state: CalendarDateState,
): ParsedCalendarDate['notes'] {
  const hours = details?.workHours;
  // The offer note comes before the hours note, and a date can have both, one or none. All offers
  // share a single part, one per line, so none of that text is bold. In the hours note the odd
  // indexes 1, 3 and 5 are the start time, the end time and the date, which makes exactly these
  // bold. Adding or removing a part shifts that pattern.
  return [
    ...(promotionalDetails.length
      ? [
          {
            kind: 'offer' as const,
            parts: [
              promotionalDetails
                .map(({ title, description }) => `${title}: ${description}`)
                .join('\n'),
            ],
          },
        ]
      : []),
    ...(state === 'modified-work-hour' && hours
      ? [
          {
            kind: 'hours' as const,
            parts: [
              'Important: The space will be operational from ',
              timeOfDay(hours.startTime),
              ' to ',
              timeOfDay(hours.endTime),
              ' on ',
              formatDate(workspaceTime(date), 'DD MMM'),
            ],
          },
        ]
      : []),
  ];
}

export function parseCalendar(
  calendar: readonly DeskPrebookingCalendarDate[],
  selected: readonly DeskPrebookingCalendarDate[],
  now = Date.now(),
): ParsedCalendarDate[] {
  return calendar.map((entry) => {
    const state = dayStateOf(entry);
    return {
      entry,
      date: formatDate(workspaceTime(entry.date), 'DD MMM'),
      day: dayWord(workspaceTime(entry.date), workspaceTime(now)),
      state,
      isSelected: selected.some(({ date }) => isSameDay(date, entry.date)),
      hasOffer: Boolean(entry.promotionalDetails?.length),
      notes: notesOf(entry, state),
    };
  });
}

/** Returns each state that occurs in `dates` once, in the order of its first date. */
export function legendOf(dates: readonly ParsedCalendarDate[]): CalendarIndicator[] {
  // A Set keeps the order of first insertion, so the states available, filling-fast, available
  // give two entries, with "Available" first.
  return [...new Set(dates.map(({ state }) => state))].map((state) => ({
    state,
    label: STATES[state],
  }));
}

/** Selects or deselects the tapped date. At least one date always stays selected. */
export function toggleDate(
  selected: readonly DeskPrebookingCalendarDate[],
  tapped: DeskPrebookingCalendarDate,
  mayBeSeveral: boolean,
): readonly DeskPrebookingCalendarDate[] {
  if (!mayBeSeveral) {
    return [tapped];
  }
  // Compares days instead of objects, because the tapped entry may be a different object or carry
  // another time of day than the selected one.
  const others = selected.filter(({ date }) => !isSameDay(date, tapped.date));
  // Equal lengths mean that nothing was removed, so the tapped day was not selected yet and is
  // added at the end. With the 5th and 6th selected, a tap on the 5th leaves one of two, and the
  // 6th alone is returned below.
  if (others.length === selected.length) {
    return [...selected, tapped];
  }
  return others.length ? others : selected;
}
