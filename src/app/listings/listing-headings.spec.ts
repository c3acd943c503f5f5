import { deskHeadings } from './desks/desk-listing';
import type { HeadingFacts } from './listing-product';
import { meetingRoomHeadings } from './meeting-rooms/meeting-room-listing';

const today = new Date().toISOString();
const all: HeadingFacts = { count: 3, place: 'Pune', date: today, seats: '6', unavailableCount: 2 };

it.each([
  [all, /^Showing 3 result\(s\) for desks in Pune for Today \(/, /^2 other workspace/],
  [{ ...all, count: 0, unavailableCount: 0 }, /^Showing results for desks/, /^Other workspace/],
])('a list of desks with %o says "%s"', (facts, results, unavailable) => {
  const headings = deskHeadings(facts);
  expect(headings.results).toMatch(results);
  expect(headings.unavailable).toMatch(unavailable);
});

it.each([
  [
    all,
    /^Showing 3 result\(s\) for 6 seater meeting rooms in Pune for Today \(/,
    /^2 other 6 seat/,
  ],
  [{ ...all, seats: undefined }, /for meeting rooms in Pune$/, /^2 other meeting rooms/],
  [{ ...all, place: '' }, /^Showing results for meeting rooms for selected date$/, /selected date/],
])('a list of rooms with %o says "%s"', (facts, results, unavailable) => {
  const headings = meetingRoomHeadings(facts);
  expect(headings.results).toMatch(results);
  expect(headings.unavailable).toMatch(unavailable);
});
