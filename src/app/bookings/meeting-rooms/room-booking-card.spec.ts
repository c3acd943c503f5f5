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

describe('a booked meeting room', () => {
  it('says which room, and from when till when on the clock of the place', () => {
    expect(card({})).toMatchObject({
      date: 'Today, 05 Mar',
      hours: '11:30 AM - 1:00 PM (1.5 hr)',
      title: '6 Seater Meeting Room',
      kind: 'Jasmine, Floor 2',
      lines: ['Alpha Hub - Tower B', 'Koramangala, Bengaluru'],
      chip: { data: { text: 'BOOKED' } },
    });
  });

  it.each<[Partial<ListedRoomReservation>, string[]]>([
    [{}, ['See how to reach Alpha Hub']],
    [{ bookingStatus: 'COMPLETED' }, ['Book again']],
    [{ bookingStatus: 'COMPLETED', workspace: CLOSED }, []],
    [{ bookingStatus: 'CANCELLED' }, ['Book again']],
    [{ bookingStatus: 'CREATED' }, []],
    [{ bookingStatus: undefined, slot: undefined }, []],
  ])('%o offers %o', (reservation, labels) => {
    expect(card(reservation).ctas.map(({ btnConfig }) => btnConfig.label)).toEqual(labels);
  });
});
