import { describe, expect, it } from 'vitest';

import type { Workspace } from '../../catalogue/workspace.model';
import type { DeskReservation } from '../booking-card.model';
import { parseBookingCardData } from './desk-booking-card';

const NOW = Date.parse('2027-03-05T22:00+05:30');
const LIVE = { name: 'Alpha Hub', status: 'LIVE' } as Workspace;
const CLOSED = { ...LIVE, tavloworkspace: { blockReserve: true } } as Workspace;

function card(reservation: Partial<DeskReservation>, day = 5) {
  return parseBookingCardData(
    {
      reservation: {
        _id: 'booking',
        reservationDate: `2027-03-0${day}T00:00+05:30`,
        status: 'BOOKED',
        workspace: LIVE,
        ...reservation,
      },
    },
    NOW,
  );
}

describe('a desk booking', () => {
  it('of today is going on, of tomorrow it is booked', () => {
    expect(card({ status: 'booked' }).chip?.data.text).toBe('ON GOING');
    expect(card({ status: 'booked' }, 6).chip?.data.text).toBe('BOOKED');
  });

  it.each<[Partial<DeskReservation>, string[]]>([
    [{ status: 'Booked' }, ['See how to reach Alpha Hub']],
    [{ status: 'VISITED' }, ['Contact support']],
    [{ status: 'Completed' }, ['Book again']],
    [{ status: 'Completed', review: { isSubmitted: false } }, ['Rate experience', 'Book again']],
    [{ status: 'Completed', review: { isSubmitted: true } }, ['Book again']],
    [{ status: 'CANCELLED', workspace: CLOSED }, []],
    [{ status: 'CREATED' }, []],
  ])('%o offers %o', (reservation, labels) => {
    expect(card(reservation, 4).ctas.map(({ btnConfig }) => btnConfig.label)).toEqual(labels);
  });

  it('names the member first, and says when they are not in it', () => {
    const members = [
      { type: 'COLLEAGUE' as const, name: 'Dev' },
      { type: 'SELF' as const, name: 'Asha' },
    ];
    expect(card({ members }).users).toMatchObject({
      firstMember: { name: 'Asha' },
      otherMembersCount: 1,
    });
    expect(card({ members: members.slice(0, 1) }).users.isSelfUserPresent).toBe(false);
  });

  it.each([
    ['BOOKED', ['IMPORTANT: Carry an ID']],
    ['COMPLETED', []],
    [
      'Cancelled',
      ['Booking cancelled: This Booking has been cancelled and is eligible for Refund'],
    ],
  ])('that is %s tells the member %o', (status, texts) => {
    const otherInfo = ['Carry an ID', 'No pets'].map((description) => ({ title: '', description }));
    const { notes } = card({ status, workspace: { ...LIVE, otherInfo } });
    expect(notes.map(({ title, description }) => `${title}: ${description}`)).toEqual(texts);
  });
});
