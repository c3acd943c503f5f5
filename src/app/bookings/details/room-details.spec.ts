import { expect, it } from 'vitest';

import { workspaceRecord } from '../../catalogue/workspace.testing';
import { toChargesSummary } from './charges-summary';
import { toRoomDetails } from './room-details';

it('shows a booked room of which the server tells little', () => {
  const room = {
    _id: 'b',
    reservationDate: '2027-03-05T00:00:00+05:30',
    workspace: workspaceRecord(),
    meetingroominventory: { _id: 'r', capacity: 4 },
    transaction: { BOOKING: { transactionDetails: [{ amount: 1 }] } },
  };
  expect(toRoomDetails(room)).toMatchObject({ time: undefined, chip: undefined, address: null });
  expect(toChargesSummary(room)?.facts.at(-1)).toEqual({ label: 'Hour(s)', lines: [] });
});
