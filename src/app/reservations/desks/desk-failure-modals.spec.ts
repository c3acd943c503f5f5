import { describe, expect, it } from 'vitest';

import { getDeskReservationErrorModalConfig } from './desk-failure-modals';
import type { DeskReservationError } from './desk-prebooking.model';

const soldOut = (nextAvailableDate?: string): DeskReservationError => ({
  errorCode: 'INVENTORY',
  addInfo: { dates: ['2027-03-05T12:00', '2027-03-06T12:00'], retry: { nextAvailableDate } },
});

describe('why there is no booking', () => {
  it.each<[string, DeskReservationError | undefined, boolean, string, string]>([
    [
      'sold out, with another date',
      soldOut('2027-03-07T12:00'),
      true,
      'Space is sold out for 05 Mar, 06 Mar. Selecting the available date 07 Mar for you.',
      'Edit Booking',
    ],
    ['sold out', soldOut(), true, 'Space is sold out', 'Explore Other Workspaces'],
    ['sold out later', soldOut('2027-03-07T12:00'), false, 'Space is sold out', 'Edit Booking'],
    [
      'booked already',
      { errorCode: 'USER_ACCOUNT', errorMessage: 'Twice a day is too much' },
      true,
      'Twice a day is too much',
      'Explore Other Workspaces',
    ],
    [
      'lost answer',
      { errorCode: 'CONFIRM_API_HTTP_ERROR' },
      false,
      'If booking failed, please re-try in sometime',
      'Check booking details',
    ],
    ['no reason at all', undefined, false, 'Sorry, your booking couldn’t be', 'Edit Booking'],
  ])('%s', (_, error, isFirstCreation, description, button) => {
    const config = getDeskReservationErrorModalConfig(error, isFirstCreation);
    expect(config.description).toContain(description);
    expect(config.buttonConfigs.map(({ label }) => label)).toEqual([button]);
  });

  it('names the days that have to be changed', () => {
    expect(getDeskReservationErrorModalConfig(soldOut()).instruction).toBe('05 Mar, 06 Mar');
  });
});
