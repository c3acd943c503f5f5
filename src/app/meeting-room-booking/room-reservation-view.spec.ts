import { expect, it } from 'vitest';

import { workspaceRecord } from '../catalogue/workspace.testing';
import { halfHoursOf } from './room-reservation-view';

it('halfHoursOf distinguishes two rooms at the same hour, even if the server sends no ids for them', () => {
  const hoursOf = (roomName: string) =>
    halfHoursOf({
      _id: `booking of ${roomName}`,
      reservationDate: '2027-03-05',
      slot: { startTimeInMinutes: 600, endTimeInMinutes: 660 },
      workspace: workspaceRecord(),
      meetingroominventory: { capacity: 4, roomName },
    });
  expect(hoursOf('Jasmine')).toHaveLength(2);
  expect(new Set([...hoursOf('Jasmine'), ...hoursOf('Marigold')]).size).toBe(4);
});
