import { bookingsOf } from '../bookings/bookings';
import { memory } from '../http/memory';
import type { Member } from '../members/member.model';
import { allMembers, memberByPhone } from '../members/members';
import { today } from '../time/days';

/** In credits, for each friend who has come once. */
export const REWARD = 250;

/** The code that a number has used, before its owner has an account. */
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

/** Those who came by the member's code, with how many of the four steps they have taken. */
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
