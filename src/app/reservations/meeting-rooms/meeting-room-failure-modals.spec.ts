import { expect, it } from 'vitest';

import { getMeetingRoomReservationErrorModalConfig } from './meeting-room-failure-modals';
import type { MeetingRoomReservationError } from './meeting-room-reservation.model';

it.each<[string, MeetingRoomReservationError | undefined, string, string]>([
  [
    'a slot that others took',
    { type: 'INVENTORY', subType: 'UNAVAILABLE' },
    'Sold Out!',
    'sold out for the selected slot',
  ],
  [
    'a failed payment with a reason',
    { type: 'PROCESSING_ERROR', subType: 'PAYMENT_FAILED', errorMessage: 'The bank said no' },
    'Booking Not Confirmed!',
    'The bank said no',
  ],
  [
    'a team that may not',
    { type: 'TEAM_POLICY', errorMessage: 'Ask your admin' },
    'Booking Not Confirmed',
    'Ask your admin',
  ],
  ['no reason at all', undefined, 'Booking Not Confirmed', 'due to technical reasons'],
])('%s', (_, error, heading, description) => {
  const config = getMeetingRoomReservationErrorModalConfig(error);
  expect(config.heading).toContain(heading);
  expect(config.description).toContain(description);
  expect(config.instruction).toBeUndefined();
  expect(config.allowOverlayDismiss).toBe(true);
});

it('speaks of a refund only when rupees were taken and there is surely no booking', () => {
  const instructionFor = (type: MeetingRoomReservationError['type']) =>
    getMeetingRoomReservationErrorModalConfig({ type }, 'INR_PAYMENT').instruction;
  expect(instructionFor('INVENTORY')).toContain('refunded to your source account');
  expect(instructionFor('CONFIRM_API_HTTP_ERROR')).toBeUndefined();
});
