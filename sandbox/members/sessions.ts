import { randomUUID } from 'node:crypto';

import type { AuthSession } from '../../src/app/core/session/session.model';
import { memory } from '../http/memory';
import type { Member } from './member.model';
import { memberById } from './members';

export interface Session {
  token: string;
  /** Absent for a guest. */
  member?: Member;
}

const ended = memory(() => new Set<string>());

/** Reads the session from the token itself, so that guests and the members of `CAST` keep it after a restart. */
export function sessionOf(token: string | undefined): Session | undefined {
  const [kind, id] = token?.split('~') ?? [];
  if (!token || ended.current.has(token)) return undefined;
  if (kind === 'guest') return { token };
  const member = kind === 'member' && id ? memberById(id) : undefined;
  return member && { token, member };
}

export function endSession({ token }: Session): void {
  ended.current.add(token);
}

export function beginSession(member?: Member): AuthSession {
  const token = member ? `member~${member.user._id}~${randomUUID()}` : `guest~${randomUUID()}`;
  return { appAuthToken: token, ...describeSession({ token, member }) };
}

export function describeSession({ member }: Session): AuthSession {
  return {
    isAnonymous: !member,
    isIndividualWalletActivated: member?.isIndividualWalletActivated ?? false,
    activeAccounts: member?.activeAccounts ?? [],
    defaultAccount: member?.defaultAccount ?? 'INDIVIDUAL',
    user: member && { ...member.user, phone: Number(member.user.phone) },
  };
}
