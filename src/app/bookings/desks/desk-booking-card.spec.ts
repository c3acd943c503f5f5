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

describe('the card of a desk booking', () => {
  it('shows the status "ON GOING" for today and "BOOKED" for tomorrow', () => {
    expect(card({ status: 'booked' }).chip?.data.text).toBe('ON GOING');
    expect(card({ status: 'booked' }, 6).chip?.data.text).toBe('BOOKED');
  });

  it.each<[Partial<DeskReservation>, string[], string]>([
    [{ status: 'Booked' }, ['See how to reach Alpha Hub'], '"See how to reach" for a booked desk'],
    [{ status: 'VISITED' }, ['Contact support'], '"Contact support" during the visit'],
    [{ status: 'Completed' }, ['Book again'], 'no "Rate experience" if no review is due'],
    [
      { status: 'Completed', review: { isSubmitted: false } },
      ['Rate experience', 'Book again'],
      '"Rate experience" if a review is due',
    ],
    [
      { status: 'Completed', review: { isSubmitted: true } },
      ['Book again'],
      'only "Book again" after the review',
    ],
    [{ status: 'CANCELLED', workspace: CLOSED }, [], 'no "Book again" for a closed workspace'],
    [{ status: 'CREATED' }, [], 'no buttons for an unconfirmed booking'],
  ])('shows $2', (reservation, labels) => {
    expect(card(reservation, 4).ctas.map(({ btnConfig }) => btnConfig.label)).toEqual(labels);
  });

  it('names the signed-in member before colleagues, and warns if that member is not in the booking', () => {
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
    ['BOOKED', ['IMPORTANT: Carry an ID'], 'the first instruction before the visit'],
    ['COMPLETED', [], 'no instructions after the visit'],
    [
      'Cancelled',
      ['Booking cancelled: This Booking has been cancelled and is eligible for Refund'],
      'a refund note for a cancelled booking',
    ],
  ])('shows $2', (status, texts) => {
    const otherInfo = ['Carry an ID', 'No pets'].map((description) => ({ title: '', description }));
    const { notes } = card({ status, workspace: { ...LIVE, otherInfo } });
    expect(notes.map(({ title, description }) => `${title}: ${description}`)).toEqual(texts);
  });
});
