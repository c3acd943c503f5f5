import { describe, expect, it } from 'vitest';

import type { UnavailableSlot } from '../catalogue/workspace.model';
import { createSlots, roomDayOf, type SlotTimeRange, tapSlot } from './slot-grid';

const at = (clock: string) => {
  const [hours = 0, minutes = 0] = clock.split(':').map(Number);
  return hours * 60 + minutes;
};
/** Reads a text such as "09:30-18:00". */
const range = (text: string): SlotTimeRange => {
  const [startTime = 0, endTime = 0] = text.split('-').map(at);
  return { startTime, endTime };
};
const taken = (text: string): UnavailableSlot => {
  const { startTime, endTime } = range(text);
  return { startTimeInMinutes: startTime, endTimeInMinutes: endTime };
};
const roomWith = (...slots: string[]) => ({ availability: { unavailableSlots: slots.map(taken) } });
const halfFrom = (clock: string, minDuration = 60) => ({
  startTime: at(clock),
  endTime: at(clock) + minDuration / 2,
});

/** Draws each half slot as a letter: "-" is not free, "o" is free, "x" is selected, "+" makes the selection longer. */
const drawn = (slots: ReturnType<typeof createSlots>) =>
  slots
    .flatMap(({ segments }) => segments)
    .map(({ status, isNext }) =>
      isNext ? '+' : { UNAVAILABLE: '-', AVAILABLE: 'o', SELECTED: 'x' }[status],
    )
    .join('');

describe('the time slots of a room', () => {
  it.each([
    [
      'opens at 9:30',
      '09:30-18:00',
      ['12:00-13:00'],
      '-ooooo--oooooooooo',
      'are blocked before 9:30',
    ],
    [
      'opens at 8:15 and closes at 20:40, because bookings begin and end on the half hour',
      '08:15-20:40',
      [],
      `-${'o'.repeat(24)}-`,
      'are blocked before 8:30 and after 20:30',
    ],
    [
      'is booked for this hour',
      '10:00-15:00',
      ['11:30-12:30'],
      'ooo--ooooo',
      'are blocked from 11:30 to 12:30',
    ],
    ['has no bookings', '09:00-12:00', [], 'oooooo', 'are all free'],
    ['closes at midnight', '21:00-24:00', ['22:00-23:00'], 'oo--oo', 'are free until midnight'],
    [
      'is free for only half an hour, less than the shortest booking',
      '10:00-14:00',
      ['11:00-12:00', '12:30-13:00'],
      'oo----oo',
      'are blocked between two bookings',
    ],
  ])('$4 if the room %s', (_, hours, busy, halves) => {
    expect(drawn(createSlots(roomDayOf(roomWith(...busy), range(hours), 60), null))).toBe(halves);
  });

  it.each([
    ['10:00-11:00', 'ooxx+o--oo', 'allow', 'the next hour is free'],
    ['10:30-11:30', 'oooxxo--oo', 'do not allow', 'only the next half hour is free'],
    ['13:00-14:00', 'oooooo--xx', 'do not allow', 'the selection ends at closing time'],
  ])('$2 a longer selection if $3', (selection, halves) => {
    const day = roomDayOf(roomWith('12:00-13:00'), range('09:00-14:00'), 60);
    expect(drawn(createSlots(day, range(selection)))).toBe(halves);
  });

  it('show whole hours without minutes ("9am"), and other times with minutes ("10:30am")', () => {
    const labels = (minDuration: number) =>
      createSlots(roomDayOf({}, range('09:00-13:00'), minDuration), null).map(
        ({ startTimeLabel, endTimeLabel }) => `${startTimeLabel} ${endTimeLabel}`,
      );
    expect(labels(60)).toEqual(['9am 10am', '10am 11am', '11am 12pm', '12pm 1pm']);
    expect(labels(90)).toEqual(['9am 10:30am', '10:30am 12pm', '12pm 1:30pm']);
    expect(labels(0)).toEqual([]);
  });

  it('are blocked when their time has passed, except for the current half hour', () => {
    const today = roomDayOf(roomWith('12:00-13:00'), range('09:00-14:00'), 60, at('10:40'));
    expect(drawn(createSlots(today, null))).toBe('---ooo--oo');
    expect(tapSlot(today, null, halfFrom('09:00'))).toEqual({ refusal: 'This time has passed' });
    expect(tapSlot(today, null, halfFrom('10:30'))).toEqual({ slot: range('10:30-11:30') });
  });
});

describe('selecting a time', () => {
  const day = roomDayOf(roomWith('12:00-13:00'), range('09:30-18:00'), 60);
  const SHORT = 'Less than 1 hr is free here';

  it.each([
    [
      'on 9:00 shows the opening hours if the workspace opens at 9:30',
      null,
      '09:00',
      'Open 9:30 AM - 6:00 PM',
    ],
    ['on a free time selects one hour', null, '09:30', '09:30-10:30'],
    ['on the time right after the selection adds one hour', '09:30-10:30', '10:30', '09:30-11:30'],
    [
      'on the time right after the selection adds nothing if only half an hour is free',
      '09:30-11:30',
      '11:30',
      SHORT,
    ],
    [
      'on a booked time shows that this time is not free',
      '09:30-11:30',
      '12:30',
      '12:00 PM - 1:00 PM is not free',
    ],
    [
      'inside a selection of two hours selects only one hour, from the tapped time',
      '09:30-11:30',
      '10:00',
      '10:00-11:00',
    ],
    ['on the start of the selected hour removes the selection', '10:00-11:00', '10:00', null],
    [
      'on the second half of the selected hour moves the selection by half an hour',
      '10:00-11:00',
      '10:30',
      '10:30-11:30',
    ],
    [
      'on another free time moves the selection to this time',
      '10:00-11:00',
      '14:00',
      '14:00-15:00',
    ],
    ['on 11:00 selects one hour if the room is booked from 12:00', null, '11:00', '11:00-12:00'],
    ['on 13:00 selects one hour if the room is booked until 13:00', null, '13:00', '13:00-14:00'],
    [
      'on 17:30 selects nothing if the room closes at 18:00, because the shortest booking takes one hour',
      null,
      '17:30',
      SHORT,
    ],
    ['on 17:00 selects the last hour if the room closes at 18:00', null, '17:00', '17:00-18:00'],
  ])('a tap %s', (_, selection, tapped, outcome) => {
    const isSlot = !outcome || /^\d\d:\d\d-/.test(outcome);
    expect(tapSlot(day, selection ? range(selection) : null, halfFrom(tapped))).toEqual(
      isSlot ? { slot: outcome && range(outcome) } : { refusal: outcome },
    );
  });

  it('a tap selects nothing if the shortest booking would end after closing time', () => {
    const long = roomDayOf({}, range('09:00-13:00'), 90);
    expect(tapSlot(long, null, halfFrom('12:00', 90))).toEqual({
      refusal: 'Less than 1.5 hr is free here',
    });
    expect(tapSlot(long, null, halfFrom('11:15', 90))).toEqual({ slot: range('11:15-12:45') });
  });
});
