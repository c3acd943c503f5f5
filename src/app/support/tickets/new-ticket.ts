import { isSameText } from '../../core/api/once-only';
import {
  IssueCategoryId,
  type IssueNavigationParams,
} from '../../core/support/support-issue.model';
import type { SupportTicket } from '../support.model';

export interface NewTicket {
  issueId: string;
  description: string;
  attachment?: { entity?: IssueCategoryId; selectedEntityId?: string };
}

/** One hour, because the phone's clock may be wrong. If the times differ by more, it is another ticket. */
const SAME_MATTER = 3_600_000;

/** Returns `{}` for a missing or unknown category, and undefined for a category without bookings or payments. */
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

/** Whether the server's ticket is the one just sent: same issue, text, booking or payment, and about the same time. */
export function isSameTicket(
  { issueId, description, attachment = {} }: NewTicket,
  { issue, description: kept, raisedOn = '', attachment: subject }: SupportTicket,
  now = Date.now(),
): boolean {
  // Some of the server's tickets do not contain the id of their booking or payment. Do not compare it then.
  const subjectId = subject?.data?._id ?? attachment.selectedEntityId;
  return (
    issue?._id === issueId &&
    isSameText(description, kept) &&
    subjectId === attachment.selectedEntityId &&
    Math.abs(now - new Date(raisedOn).getTime()) < SAME_MATTER
  );
}
