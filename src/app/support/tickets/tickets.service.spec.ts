import type { IssueNavigationParams } from '../../core/common/support-issue.model';
import { attachmentOf } from './tickets.service';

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
