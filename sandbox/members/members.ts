import { memory } from '../http/memory';
import { CAST } from './cast';
import type { Member } from './member.model';

const members = memory(() => new Map(CAST.map((role) => [role.member().user._id, role.member()])));

export function allMembers(): Member[] {
  return [...members.current.values()];
}

export function memberById(id: string): Member | undefined {
  return members.current.get(id);
}

/** The app sends phone numbers sometimes as numbers, sometimes as texts. */
export function memberByPhone(phone: string | number): Member | undefined {
  return allMembers().find((member) => member.user.phone === String(phone));
}

export function keepMember(member: Member): Member {
  members.current.set(member.user._id, member);
  return member;
}

/** Makes a member who has just signed up. */
export function newMember(user: { name: string; email: string; phone: string | number }): Member {
  const phone = String(user.phone);
  return {
    user: { _id: `member-${phone}`, name: user.name, email: user.email, phone },
    credits: 0,
    activeAccounts: ['INDIVIDUAL'],
    defaultAccount: 'INDIVIDUAL',
    isIndividualWalletActivated: true,
    hasFreeTrial: true,
  };
}
