import { EmailStatus } from '../core/profile/email-status';
import type { UserEmail } from '../core/profile/user-profile.model';

/** The e-mail addresses in the member's profile. Those that do not exist are empty strings. */
export interface ProfileEmails {
  /** The unverified address of the individual account or, without one, the verified address. */
  individual: string;
  isPending: boolean;
  /** The old address, if there is a new one. It receives all e-mails until the new one is verified. */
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
