import { bookingsOf } from '../bookings/bookings';
import { memory } from '../http/memory';
import type { Member } from '../members/member.model';
import { allMembers, memberByPhone } from '../members/members';
import { today } from '../time/days';

/** Credits for the first visit of each invited friend. */
export const REWARD = 250;

/** The referral code that a new member has used, by phone number. */
const accepted = memory(() => new Map([['9845099999', `ASHA${REWARD}`]]));

export function referralCode({ user }: Member): string {
  return `${user.name.split(' ')[0]?.toUpperCase() ?? 'OVRA'}${REWARD}`;
}

export function ownerOf(code: string): Member | undefined {
  return allMembers().find((member) => referralCode(member) === code);
}

export function acceptInvitation(phone: string, code: string): void {
  accepted.current.set(phone, code);
}

export function invitationOf(phone: string): string | undefined {
  return accepted.current.get(phone);
}

/** Lists the friends who signed up with the member's code, and how many of the four steps they have done. */
export function friendsOf(member: Member): { name: string; taken: number }[] {
  const code = referralCode(member);
  return [...accepted.current].flatMap(([phone, used]) => {
    const friend = used === code && memberByPhone(phone);
    if (!friend) return [];
    const bookings = bookingsOf(friend.user._id);
    const hasCome = bookings.some(({ day }) => day < today());
    return [{ name: friend.user.name, taken: hasCome ? 4 : bookings.length ? 3 : 2 }];
  });
}
