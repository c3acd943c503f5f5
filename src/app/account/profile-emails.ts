import { EmailStatus } from '../core/profile/email-status';
import type { UserEmail } from '../core/profile/user-profile.model';

/** The member's addresses as their profile shows them; empty where there is none. */
export interface ProfileEmails {
  /** Of the member's own account: the newest one, verified or not. */
  individual: string;
  isPending: boolean;
  /** Where e-mails go until the newest one is verified. */
  previous: string;
  corporate: string;
}

export function parseUserEmails(emails: readonly UserEmail[]): ProfileEmails {
  const last = (fits: (email: UserEmail) => boolean) => emails.findLast(fits)?.value ?? '';
  const isOwn = ({ accountType }: UserEmail) => accountType === 'INDIVIDUAL';
  const pending = last((email) => isOwn(email) && email.status !== EmailStatus.VERIFIED);
  const verified = last((email) => isOwn(email) && email.status === EmailStatus.VERIFIED);
  return {
    individual: pending || verified,
    isPending: !!pending,
    previous: pending && verified,
    corporate: last(({ accountType }) => accountType === 'CORPORATE'),
  };
}
