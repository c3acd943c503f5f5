import type { ProductType } from '../../src/app/core/constants/product-type';
import type { BookingSeed } from '../bookings/history';
import { seedBookings } from '../bookings/bookings';
import { keepMember, memberByPhone, newMember } from '../members/members';
import { beginSession } from '../members/sessions';
import { companies, companyOf } from '../team/companies';
import { sendOneTimePassword } from '../sign-in/one-time-passwords';

/** The member and the bookings that a test needs. */
export interface Seed {
  phone?: string;
  name?: string;
  email?: string;
  credits?: number;
  activeAccounts?: ProductType[];
  defaultAccount?: ProductType;
  hasFreeTrial?: boolean;
  /** Whether the member's own wallet is active. To write posts, a member needs an active wallet or a team account. */
  isIndividualWalletActivated?: boolean;
  /** `{ at: '<workspace slug>', inDays: 2 }`. With a `slot` it is a booking for a meeting room. */
  bookings?: BookingSeed[];
}

/** How a test signs in as the member: with phone and one-time password, or directly with the token. */
export interface SeededMember {
  memberId: string;
  phone: string;
  otp: string;
  token: string;
  bookingIds: string[];
}

let seeded = 0;

export function seedMember(seed: Seed): SeededMember {
  seeded += 1;
  const phone = seed.phone ?? String(9_000_000_000 + seeded);
  const { name = 'Test Member', email = `member-${phone}@example.com` } = seed;
  const member = memberByPhone(phone) ?? keepMember(newMember({ name, email, phone }));
  member.user.name = name;
  member.credits = seed.credits ?? member.credits;
  member.activeAccounts = seed.activeAccounts ?? member.activeAccounts;
  member.defaultAccount = seed.defaultAccount ?? member.defaultAccount;
  member.hasFreeTrial = seed.hasFreeTrial ?? false;
  member.isIndividualWalletActivated =
    seed.isIndividualWalletActivated ?? member.isIndividualWalletActivated;
  if (member.activeAccounts.includes('CORPORATE') && !companyOf(member.user._id)) {
    companies.current[0]?.memberIds.push(member.user._id);
  }
  return {
    memberId: member.user._id,
    phone,
    otp: sendOneTimePassword(phone),
    token: beginSession(member).appAuthToken ?? '',
    bookingIds: seedBookings(seed.bookings ?? [], member),
  };
}
