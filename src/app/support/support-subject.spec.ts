import type { SupportBooking, SupportPayment } from './support.model';
import { bookingSubject, paymentSubject, ticketSubject } from './support-subject';

const workspace = {
  name: 'Green Ink',
  buildingName: 'Tower',
  location: 'Hebbal',
  city: 'Bengaluru',
};
const desk = {
  _id: 'b',
  workspace,
  reservationDate: '2026-03-05T09:00:00',
  sequenceNum: 12,
  members: [{}, {}, {}],
} as unknown as SupportBooking;

it('bookingSubject() returns the ID and the number of members of a desk booking only on request', () => {
  expect(bookingSubject(desk)).toMatchObject({
    product: 'Desk',
    headings: ['Green Ink - Tower'],
    lines: ['Hebbal, Bengaluru', '05 Mar 2026'],
    reference: undefined,
  });
  const full = bookingSubject(desk, { people: true, reference: true });
  expect(full.lines).toContain('Booked for: 3 member(s)');
  expect(full.reference).toBe('Booking ID: #12');
  const room = bookingSubject({ ...desk, reservationType: 'MEETING_ROOM' }, { people: true });
  expect(room.lines).toEqual(['Hebbal, Bengaluru', '05 Mar 2026']);
});

it('shows the date of a booking even if its workspace no longer exists', () => {
  expect(bookingSubject({ ...desk, workspace: null }).lines).toEqual(['05 Mar 2026']);
});

it.each<[Partial<SupportPayment>, string[], string]>([
  [
    { type: 'CREDIT_RECHARGE', credits: 500 },
    ['Credits Recharge', 'Credits: 500', 'Amount: ₹1,500'],
    'the credits and the amount of a recharge',
  ],
  [
    { type: 'NEW_KIND', plan: 'Gold' },
    ['Payment', 'Gold Plan', 'Amount: ₹1,500'],
    'an unknown type of payment as "Payment"',
  ],
])('shows $2', (payment, texts) => {
  const subject = paymentSubject({
    _id: 'p',
    amount: 1499.6,
    timestamp: '2026-03-05T09:00:00',
    type: '',
    ...payment,
  });
  expect([...subject.headings, ...subject.lines]).toEqual([...texts, '05 Mar 2026']);
});

it('ticketSubject() returns null for a ticket without a known booking or payment', () => {
  const ticket = { externalTicketId: '1', ticketNumber: 1, status: 'Open', raisedOn: '' };
  expect(ticketSubject(ticket)).toBeNull();
  expect(ticketSubject({ ...ticket, attachment: { entity: 'OTHER', data: desk } })).toBeNull();
  expect(ticketSubject({ ...ticket, attachment: { entity: 'BOOKING' } })).toBeNull();
});
