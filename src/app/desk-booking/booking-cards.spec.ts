import { describe, expect, it } from 'vitest';

import type { DeskPrebookingSummary } from '../reservations/desks/desk-prebooking.model';
import type { Workspace } from '../catalogue/workspace.model';
import { bookingCardsOf, datesText } from './booking-cards';

const NOW = Date.parse('2027-03-05T23:30+05:30');
const day = (date: number) => new Date(Date.UTC(2027, 2, date - 1, 18, 30)).toISOString();

it.each([
  [[], '', 'an empty text if there are no dates'],
  [[day(5)], '05 Mar (Today)', '"05 Mar (Today)" until midnight in India'],
  [[day(9), day(6)], '06 Mar (Tomorrow), 09 Mar', 'the earliest date first'],
  [
    [day(12), day(11), day(10), day(9), day(8)],
    '08 Mar (Mon), 09 Mar, 10 Mar + 2',
    'three dates and "+ 2" for five dates',
  ],
])('datesText() returns $2', (dates, text) => {
  expect(datesText(dates, NOW)).toBe(text);
});

describe('the members card', () => {
  const summary = (
    types: ('SELF' | 'COLLEAGUE')[],
    { isFreeTrial = false, dates = [day(5)] } = {},
  ): DeskPrebookingSummary => ({
    deskPrebooking: {
      _id: 'prebooking',
      workspace: {} as Workspace,
      dates,
      members: types.map((type) => ({ type })),
      selectedAccount: 'INDIVIDUAL',
      isFreeTrial,
    },
    pricing: {},
  });

  it('shows one member if the visitor is not signed in', () => {
    expect(bookingCardsOf(summary([]), true).members).toMatchObject({ count: 1, isSelf: true });
  });

  it('warns a member who books only for a colleague', () => {
    const { members } = bookingCardsOf(summary(['COLLEAGUE']), false);
    expect(members).toMatchObject({ count: 1, isSelf: false, isLeftOut: true });
  });

  it.each<[{ isFreeTrial?: boolean; dates?: string[] }, string]>([
    [{ isFreeTrial: true }, 'for a free trial'],
    [{ dates: [] }, 'if no date is selected'],
  ])('is disabled $1', (prebooking) => {
    expect(bookingCardsOf(summary(['SELF'], prebooking), false).members.isOff).toBe(true);
  });
});
