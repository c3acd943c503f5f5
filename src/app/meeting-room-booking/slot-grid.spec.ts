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

describe('the day of a room', () => {
  it.each([
    ['opens between the hours', '09:30-18:00', ['12:00-13:00'], '-ooooo--oooooooooo'],
    ['keeps odd quarters closed', '08:15-20:40', [], `-${'o'.repeat(24)}-`],
    ['is taken across noon', '10:00-15:00', ['11:30-12:30'], 'ooo--ooooo'],
    ['is open and free', '09:00-12:00', [], 'oooooo'],
    ['closes at midnight', '21:00-24:00', ['22:00-23:00'], 'oo--oo'],
    [
      'has half an hour between meetings',
      '10:00-14:00',
      ['11:00-12:00', '12:30-13:00'],
      'oo----oo',
    ],
  ])('%s', (_, hours, busy, halves) => {
    expect(drawn(createSlots(roomDayOf(roomWith(...busy), range(hours), 60), null))).toBe(halves);
  });

  it.each([
    ['10:00-11:00', 'ooxx+o--oo'],
    ['10:30-11:30', 'oooxxo--oo'],
    ['13:00-14:00', 'oooooo--xx'],
  ])('shows what lengthens %s', (selection, halves) => {
    const day = roomDayOf(roomWith('12:00-13:00'), range('09:00-14:00'), 60);
    expect(drawn(createSlots(day, range(selection)))).toBe(halves);
  });

  it('names whole hours only, unless cells begin between them', () => {
    const labels = (minDuration: number) =>
      createSlots(roomDayOf({}, range('09:00-13:00'), minDuration), null).map(
        ({ startTimeLabel, endTimeLabel }) => `${startTimeLabel} ${endTimeLabel}`,
      );
    expect(labels(60)).toEqual(['9am 10am', '10am 11am', '11am 12pm', '12pm 1pm']);
    expect(labels(90)).toEqual(['9am 10:30am', '10:30am 12pm', '12pm 1:30pm']);
    expect(labels(0)).toEqual([]);
  });

  it('leaves out what has passed, not the half that has just begun', () => {
    const today = roomDayOf(roomWith('12:00-13:00'), range('09:00-14:00'), 60, at('10:40'));
    expect(drawn(createSlots(today, null))).toBe('---ooo--oo');
    expect(tapSlot(today, null, halfFrom('09:00'))).toEqual({ refusal: 'This time has passed' });
    expect(tapSlot(today, null, halfFrom('10:30'))).toEqual({ slot: range('10:30-11:30') });
  });
});

describe('taps on the times of a room', () => {
  const day = roomDayOf(roomWith('12:00-13:00'), range('09:30-18:00'), 60);
  const SHORT = 'Less than 1 hr is free here';

  it.each([
    ['before it opens', null, '09:00', 'Open 9:30 AM - 6:00 PM'],
    ['a first one', null, '09:30', '09:30-10:30'],
    ['at the end of the selection', '09:30-10:30', '10:30', '09:30-11:30'],
    ['into what is taken', '09:30-11:30', '11:30', SHORT],
    ['what is taken', '09:30-11:30', '12:30', '12:00 PM - 1:00 PM is not free'],
    ['inside the selection', '09:30-11:30', '10:00', '10:00-11:00'],
    ['the selection itself', '10:00-11:00', '10:00', null],
    ['its second half', '10:00-11:00', '10:30', '10:30-11:30'],
    ['elsewhere', '10:00-11:00', '14:00', '14:00-15:00'],
    ['up to what is taken', null, '11:00', '11:00-12:00'],
    ['right after what is taken', null, '13:00', '13:00-14:00'],
    ['the last half', null, '17:30', SHORT],
    ['the last hour', null, '17:00', '17:00-18:00'],
  ])('%s', (_, selection, tapped, outcome) => {
    const isSlot = !outcome || /^\d\d:\d\d-/.test(outcome);
    expect(tapSlot(day, selection ? range(selection) : null, halfFrom(tapped))).toEqual(
      isSlot ? { slot: outcome && range(outcome) } : { refusal: outcome },
    );
  });

  it('never goes past the end when the day is no whole number of bookings', () => {
    const long = roomDayOf({}, range('09:00-13:00'), 90);
    expect(tapSlot(long, null, halfFrom('12:00', 90))).toEqual({
      refusal: 'Less than 1.5 hr is free here',
    });
    expect(tapSlot(long, null, halfFrom('11:15', 90))).toEqual({ slot: range('11:15-12:45') });
  });
});
