import type { IssueNavigationParams } from '../../core/support/support-issue.model';
import type { SupportTicket } from '../support.model';
import { attachmentOf, isSameTicket, type NewTicket } from './new-ticket';

it.each<[Partial<IssueNavigationParams>, string | undefined, string]>([
  [
    { categoryId: 'BOOKING', data: { reservationId: 'r 1' } },
    '{"entity":"BOOKING","selectedEntityId":"r 1"}',
    'a booking has the booking ID attached',
  ],
  [
    { categoryId: 'PAYMENT', data: { paymentId: 'p', paymentVersion: 2 } },
    '{"entity":"PAYMENT","selectedEntityId":"p"}',
    'a payment has the payment ID attached',
  ],
  [
    { categoryId: 'BOOKING', subcategoryId: 'NEW' },
    '{"entity":"BOOKING"}',
    'how to book has no booking ID attached',
  ],
  [{ categoryId: 'OTHER' }, undefined, 'a general question has no attachment'],
  [{}, '{}', 'an unknown topic has an empty attachment'],
])('a ticket about $2', (about, attachment) => {
  expect(JSON.stringify(attachmentOf(about))).toBe(attachment);
});

const sent: NewTicket = {
  issueId: 'door',
  description: 'It stays closed. ',
  attachment: { entity: 'BOOKING', selectedEntityId: 'b1' },
};
const held = {
  issue: { _id: 'door' },
  description: 'It stays closed.',
  attachment: { entity: 'BOOKING', data: { _id: 'b1' } },
  raisedOn: '2026-03-05T09:00:00Z',
};

it.each<[string, object, boolean]>([
  ['true if issue, text and booking are the same', {}, true],
  [
    'true even if the server sends the time of the ticket as a number',
    { raisedOn: Date.parse(held.raisedOn) },
    true,
  ],
  [
    'true even if the server sends no booking ID',
    { attachment: { entity: 'BOOKING', data: {} } },
    true,
  ],
  [
    'false if the tickets are about different bookings',
    { attachment: { entity: 'BOOKING', data: { _id: 'b2' } } },
    false,
  ],
  ['false if the tickets have different texts', { description: 'It opens.' }, false],
  ['false if the tickets are about different issues', { issue: { _id: 'light' } }, false],
  [
    'false if the ticket on the server is from an earlier day',
    { raisedOn: '2026-03-04T09:00:00Z' },
    false,
  ],
])('isSameTicket() returns %s', (_, change, isSame) => {
  const ticket = { ...held, ...change } as unknown as SupportTicket;
  expect(isSameTicket(sent, ticket, Date.parse('2026-03-05T09:02:00Z'))).toBe(isSame);
});
