import { describe, expect, it } from 'vitest';

import { getDeskReservationErrorModalConfig } from './desk-failure-modals';
import type { DeskReservationError } from './desk-prebooking.model';

const soldOut = (nextAvailableDate?: string): DeskReservationError => ({
  errorCode: 'INVENTORY',
  addInfo: { dates: ['2027-03-05T12:00', '2027-03-06T12:00'], retry: { nextAvailableDate } },
});

describe('the message about a failed desk booking', () => {
  it.each<[string, DeskReservationError | undefined, boolean, string, string]>([
    [
      'the desk for a new booking is sold out and the server proposes another date',
      soldOut('2027-03-07T12:00'),
      true,
      'Space is sold out for 05 Mar, 06 Mar. Selecting the available date 07 Mar for you.',
      'Edit Booking',
    ],
    [
      'the desk for a new booking is sold out and the server proposes no other date',
      soldOut(),
      true,
      'Space is sold out',
      'Explore Other Workspaces',
    ],
    [
      'the desk sells out while the member completes the booking',
      soldOut('2027-03-07T12:00'),
      false,
      'Space is sold out',
      'Edit Booking',
    ],
    [
      'the member already has a booking and the server proposes no other date',
      { errorCode: 'USER_ACCOUNT', errorMessage: 'Twice a day is too much' },
      true,
      'Twice a day is too much',
      'Explore Other Workspaces',
    ],
    [
      "the server's answer to the booking is lost",
      { errorCode: 'CONFIRM_API_HTTP_ERROR' },
      false,
      'If booking failed, please re-try in sometime',
      'Check booking details',
    ],
    [
      'the server gives no reason',
      undefined,
      false,
      'Sorry, your booking couldn’t be',
      'Edit Booking',
    ],
  ])('has the button "$4" if %s', (_, error, isFirstCreation, description, button) => {
    const config = getDeskReservationErrorModalConfig(error, isFirstCreation);
    expect(config.description).toContain(description);
    expect(config.buttonConfigs.map(({ label }) => label)).toEqual([button]);
  });

  it('lists the sold-out dates that the member has to change', () => {
    expect(getDeskReservationErrorModalConfig(soldOut()).instruction).toBe('05 Mar, 06 Mar');
  });
});
