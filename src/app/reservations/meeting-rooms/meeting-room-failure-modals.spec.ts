/*
 * Checks which texts the dialog shows after a failed meeting room booking, and when it mentions a
 * refund. Only parts of the texts are compared, so small changes of wording do not break the
 * tests.
 */
import { expect, it } from 'vitest';

import { getMeetingRoomReservationErrorModalConfig } from './meeting-room-failure-modals';
import type { MeetingRoomReservationError } from './meeting-room-reservation.model';

// The rows cover a text from the table, a server message that replaces it, a type that the table
// does not contain, and no error at all.
it.each<[string, MeetingRoomReservationError | undefined, string, string]>([
  [
    'somebody else has booked the slot',
    { type: 'INVENTORY', subType: 'UNAVAILABLE' },
    'Sold Out!',
    'sold out for the selected slot',
  ],
  [
    'the payment has failed',
    { type: 'PROCESSING_ERROR', subType: 'PAYMENT_FAILED', errorMessage: 'The bank said no' },
    'Booking Not Confirmed!',
    'The bank said no',
  ],
  [
    'the team does not allow the booking',
    { type: 'TEAM_POLICY', errorMessage: 'Ask your admin' },
    'Booking Not Confirmed',
    'Ask your admin',
  ],
  ['the reason is unknown', undefined, 'Booking Not Confirmed', 'due to technical reasons'],
])(
  'the message about a failed booking has the heading "$2" if %s',
  (_, error, heading, description) => {
    const config = getMeetingRoomReservationErrorModalConfig(error);
    expect(config.heading).toContain(heading);
    expect(config.description).toContain(description);
    // No payment mode is passed, so the default applies, and it brings no refund note.
    expect(config.instruction).toBeUndefined();
    expect(config.allowOverlayDismiss).toBe(true);
  },
);

it('the message after a payment in rupees mentions a refund only if the booking has certainly failed', () => {
  const instructionFor = (type: MeetingRoomReservationError['type']) =>
    getMeetingRoomReservationErrorModalConfig({ type }, 'INR_PAYMENT').instruction;
  // There is no `subType`, so the texts are the general ones. The refund note appears all the
  // same, as it depends on the payment mode.
  expect(instructionFor('INVENTORY')).toContain('refunded to your source account');
  expect(instructionFor('CONFIRM_API_HTTP_ERROR')).toBeUndefined();
});
