import { isSameText } from '../../core/api/once-only';
import { IssueCategoryId, type IssueNavigationParams } from '../../core/common/support-issue.model';
import type { SupportTicket } from '../support.model';

export interface NewTicket {
  issueId: string;
  description: string;
  attachment?: { entity?: IssueCategoryId; selectedEntityId?: string };
}

/** An hour: the phone's clock may be wrong, but the same words later are a new ticket. */
const SAME_MATTER = 3_600_000;

/** Empty for a ticket without a category, absent for one that is about no booking or payment. */
export function attachmentOf({
  categoryId,
  data = {},
}: Partial<IssueNavigationParams>): NewTicket['attachment'] {
  switch (categoryId) {
    case IssueCategoryId.REFERRAL:
    case IssueCategoryId.OTHER:
      return undefined;
    case IssueCategoryId.BOOKING:
      return { entity: categoryId, selectedEntityId: data.reservationId };
    case IssueCategoryId.PAYMENT:
      return { entity: categoryId, selectedEntityId: data.paymentId };
    default:
      return {};
  }
}

/** Whether the server holds what was sent: the same words about the same thing, raised just now. */
export function isSameTicket(
  { issueId, description, attachment = {} }: NewTicket,
  { issue, description: kept, raisedOn = '', attachment: subject }: SupportTicket,
  now = Date.now(),
): boolean {
  // Not every record names what it is about.
  const subjectId = subject?.data?._id ?? attachment.selectedEntityId;
  return (
    issue?._id === issueId &&
    isSameText(description, kept) &&
    subjectId === attachment.selectedEntityId &&
    Math.abs(now - new Date(raisedOn).getTime()) < SAME_MATTER
  );
}
