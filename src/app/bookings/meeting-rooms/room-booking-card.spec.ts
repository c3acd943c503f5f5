import { describe, expect, it } from 'vitest';

import { workspaceRecord } from '../../catalogue/workspace.testing';
import { type ListedRoomReservation, parseMRBookingCardData } from './room-booking-card';

const NOW = Date.parse('2027-03-05T10:00+05:30');
const LIVE = workspaceRecord({ name: 'Alpha Hub', buildingName: 'Tower B', status: 'LIVE' });
const CLOSED = { ...LIVE, meetingroomworkspace: { blockReserve: true } };

const card = (reservation: Partial<ListedRoomReservation>) =>
  parseMRBookingCardData(
    {
      reservation: {
        _id: 'booking',
        reservationDate: '2027-03-04T18:30:00Z',
        slot: { startTimeInMinutes: 690, endTimeInMinutes: 780 },
        bookingStatus: 'BOOKED',
        meetingroominventory: { capacity: 6, roomName: 'Jasmine', floorNumber: 'Floor 2' },
        workspace: LIVE,
        ...reservation,
      },
    },
    NOW,
  );

describe('the card of a meeting room booking', () => {
  it("shows the room, the workspace, and the date and hours in the workspace's time zone", () => {
    expect(card({})).toMatchObject({
      date: 'Today, 05 Mar',
      hours: '11:30 AM - 1:00 PM (1.5 hr)',
      title: '6 Seater Meeting Room',
      kind: 'Jasmine, Floor 2',
      lines: ['Alpha Hub - Tower B', 'Koramangala, Bengaluru'],
      chip: { data: { text: 'BOOKED' } },
    });
  });

  it.each<[Partial<ListedRoomReservation>, string[], string]>([
    [{}, ['See how to reach Alpha Hub'], '"See how to reach" for a booked room'],
    [{ bookingStatus: 'COMPLETED' }, ['Book again'], '"Book again" after the visit'],
    [
      { bookingStatus: 'COMPLETED', workspace: CLOSED },
      [],
      'no "Book again" for a closed workspace',
    ],
    [{ bookingStatus: 'CANCELLED' }, ['Book again'], '"Book again" after a cancellation'],
    [{ bookingStatus: 'CREATED' }, [], 'no buttons for an unconfirmed booking'],
    [{ bookingStatus: undefined, slot: undefined }, [], 'no buttons if the status is missing'],
  ])('shows $2', (reservation, labels) => {
    expect(card(reservation).ctas.map(({ btnConfig }) => btnConfig.label)).toEqual(labels);
  });
});
