import type { IssueNavigationParams } from '../../core/support/support-issue.model';
import type { SupportTicket } from '../support.model';
import { attachmentOf, isSameTicket, type NewTicket } from './new-ticket';

it.each<[Partial<IssueNavigationParams>, string | undefined]>([
  [
    { categoryId: 'BOOKING', data: { reservationId: 'r 1' } },
    '{"entity":"BOOKING","selectedEntityId":"r 1"}',
  ],
  [
    { categoryId: 'PAYMENT', data: { paymentId: 'p', paymentVersion: 2 } },
    '{"entity":"PAYMENT","selectedEntityId":"p"}',
  ],
  [{ categoryId: 'BOOKING', subcategoryId: 'NEW' }, '{"entity":"BOOKING"}'],
  [{ categoryId: 'OTHER' }, undefined],
  [{}, '{}'],
])('a ticket about %o carries %s', (about, attachment) => {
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
  ['the same words about the same booking', {}, true],
  ['its time as a number', { raisedOn: Date.parse(held.raisedOn) }, true],
  ['a booking without a name', { attachment: { entity: 'BOOKING', data: {} } }, true],
  ['another booking', { attachment: { entity: 'BOOKING', data: { _id: 'b2' } } }, false],
  ['other words', { description: 'It opens.' }, false],
  ['another issue', { issue: { _id: 'light' } }, false],
  ['an earlier day', { raisedOn: '2026-03-04T09:00:00Z' }, false],
])('after a lost answer a ticket with %s counts: %#', (_, change, isSame) => {
  const ticket = { ...held, ...change } as unknown as SupportTicket;
  expect(isSameTicket(sent, ticket, Date.parse('2026-03-05T09:02:00Z'))).toBe(isSame);
});
