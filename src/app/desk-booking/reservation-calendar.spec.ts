/*
 * Checks how calendar entries from the server turn into a legend, selection marks and a new
 * selection. One helper builds the entries as plain objects, and each test passes them straight to
 * the functions, so no test depends on another.
 */
import { describe, expect, it } from 'vitest';

import { legendOf, parseCalendar, toggleDate } from './reservation-calendar';

const date = (day: number, status = 'Available', subStatus?: string) => ({
  date: `2027-03-0${day}T00:00:00+05:30`,
  status,
  subStatus,
});
const [first, second] = [date(5), date(6)];

describe('the calendar', () => {
  it('shows each state, such as "Available", only once in its legend', () => {
    // "Sold Out" has no state of its own, so the fourth entry counts as available again and four
    // entries give three labels.
    const dates = parseCalendar(
      [
        date(5, 'available'),
        date(6, 'Available', 'FILLING FAST'),
        date(7, 'Unavailable', 'Modified'),
        date(8, 'Available', 'Sold Out'),
      ],
      [],
    );
    expect(legendOf(dates).map(({ label }) => label)).toEqual([
      'Available',
      'Filling fast',
      'Unavailable',
    ]);
  });

  it('ignores the time of day when it marks the selected day', () => {
    const evening = { ...first, date: '2027-03-05T21:00:00+05:30' };
    expect(parseCalendar([first, second], [evening]).map(({ isSelected }) => isSelected)).toEqual([
      true,
      false,
    ]);
  });

  it('leaves at least one date selected, whichever date the member taps', () => {
    expect(toggleDate([first], second, true)).toEqual([first, second]);
    expect(toggleDate([first, second], first, true)).toEqual([second]);
    // Removing the only date would leave an empty list, so the old selection comes back.
    expect(toggleDate([first], first, true)).toEqual([first]);
    expect(toggleDate([first], second, false)).toEqual([second]);
  });
});
