import { expect, it } from 'vitest';

import type { MeetingRoomAvailabilityStatus } from '../catalogue/discovery';
import { workspaceRecord } from '../catalogue/workspace.testing';
import type { MeetingRoomBookingData } from '../reservations/meeting-rooms/meeting-room-reservation.model';
import { RoomChoice } from './room-choice';

const MONDAY = new Date('2027-03-08T00:00+05:30');

/** Two rooms of the same size. The one with the view costs more. */
function rooms(
  takenFrom?: number,
  status: MeetingRoomAvailabilityStatus = 'AVAILABLE',
): MeetingRoomBookingData {
  const unavailableSlots = takenFrom
    ? [{ startTimeInMinutes: takenFrom, endTimeInMinutes: takenFrom + 60 }]
    : [];
  return {
    reservationConfig: { bookable: true, minDuration: 60 },
    workspace: workspaceRecord({
      meetingroomworkspace: { workHours: { 1: { startTime: 540, endTime: 1080 } } },
      meetingroominventories: [
        { _id: 'plain', capacity: 6, pricePerHour: 300 },
        {
          _id: 'view',
          capacity: 6,
          pricePerHour: 500,
          rackPricePerHour: 600,
          availability: { status, unavailableSlots },
        },
      ],
    }),
  };
}

it('clears the selected time of a room when the member changes the day, or when the room is no longer free at this time', () => {
  const choice = new RoomChoice();
  const now = new Date('2027-03-01T00:00+05:30');
  choice.show(rooms(), MONDAY, now);
  expect(choice.price()).toMatchObject({ credits: 300, disabled: true });

  const [, view] = choice.cards();
  choice.select({ room: view!.meetingRoomInventory, slot: { startTime: 900, endTime: 1020 } });
  expect(choice.price()).toMatchObject({ credits: 1000, rackCredits: 1200, disabled: false });
  expect(choice.selection()?.timeLabel).toBe('3:00 PM - 5:00 PM (2 hr)');
  expect(choice.cards().map(({ news }) => news)).toEqual(['', '3:00 PM to 5:00 PM selected']);

  choice.show(rooms(780), MONDAY, now);
  expect(choice.selection()).not.toBeNull();
  choice.show(rooms(), new Date('2027-03-09T00:00+05:30'), now);
  choice.show(rooms(), MONDAY, now);
  expect(choice.selection(), 'chosen for another day').toBeNull();
  expect(choice.cards().map(({ news }) => news)).toEqual(['', '']);

  choice.select({ room: view!.meetingRoomInventory, slot: { startTime: 900, endTime: 1020 } });
  choice.show(rooms(undefined, 'SOLD_OUT'), MONDAY, now);
  expect(choice.selection(), 'the room is sold out').toBeNull();
  choice.show(rooms(960), MONDAY, now);
  expect(choice.selection()).toBeNull();
  expect(choice.cards().every(({ selectedWorkHour }) => selectedWorkHour === null)).toBe(true);
  expect(choice.cards().map(({ news }) => news)).toEqual(['', 'Nothing selected']);
});

it('forgets the selected time when the member removes the selection', () => {
  const choice = new RoomChoice();
  choice.show(rooms(), MONDAY, new Date('2027-03-01T00:00+05:30'));
  const room = choice.cards()[1]!.meetingRoomInventory;
  choice.select({ room, slot: { startTime: 900, endTime: 1020 } });
  choice.removeSlot();
  expect(choice.selection()).toBeNull();
  expect(choice.price()).toMatchObject({ credits: 300, disabled: true });
});
