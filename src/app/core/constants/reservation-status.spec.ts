import { expect, it } from 'vitest';

import { stateOf } from './reservation-status';

it.each([
  ['NoShow', 'NOT VISITED', 'over', 'No Show'],
  ['On Going', 'ON GOING', 'ahead', 'Booked'],
  ['Completed', 'COMPLETED', 'over', 'Visited'],
  ['waitlisted', 'WAITLISTED', undefined, undefined],
])('the status "%s" from the server gets the label "%s"', (received, label, phase, visit) => {
  const state = stateOf(received);
  expect([state.label, state.phase, state.visit?.text]).toEqual([label, phase, visit]);
});
