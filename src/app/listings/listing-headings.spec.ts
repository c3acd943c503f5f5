import { deskHeadings } from './desks/desk-listing';
import type { HeadingFacts } from './listing-product';
import { meetingRoomHeadings } from './meeting-rooms/meeting-room-listing';

const today = new Date().toISOString();
const all: HeadingFacts = { count: 3, place: 'Pune', date: today, seats: '6', unavailableCount: 2 };

it.each([
  [
    all,
    /^Showing 3 result\(s\) for desks in Pune for Today \(/,
    /^2 other workspace/,
    'contain the number of workspaces',
    'workspaces are found',
  ],
  [
    { ...all, count: 0, unavailableCount: 0 },
    /^Showing results for desks/,
    /^Other workspace/,
    'contain no numbers',
    'no workspaces are found',
  ],
])('the headings in the list of desks $3 when $4', (facts, results, unavailable) => {
  const headings = deskHeadings(facts);
  expect(headings.results).toMatch(results);
  expect(headings.unavailable).toMatch(unavailable);
});

it.each([
  [
    all,
    /^Showing 3 result\(s\) for 6 seater meeting rooms in Pune for Today \(/,
    /^2 other 6 seat/,
    'contain the room size',
    'a room size is selected',
  ],
  [
    { ...all, seats: undefined },
    /for meeting rooms in Pune$/,
    /^2 other meeting rooms/,
    'contain no room size',
    'no room size is selected',
  ],
  [
    { ...all, place: '' },
    /^Showing results for meeting rooms for selected date$/,
    /selected date/,
    'contain no place',
    'the place is unknown',
  ],
])('the headings in the list of meeting rooms $3 when $4', (facts, results, unavailable) => {
  const headings = meetingRoomHeadings(facts);
  expect(headings.results).toMatch(results);
  expect(headings.unavailable).toMatch(unavailable);
});
