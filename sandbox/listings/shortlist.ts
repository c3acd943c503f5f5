import { memory } from '../http/memory';
import type { Member } from '../members/member.model';

/** What a member has shortlisted: the desks of a workspace, or its meeting rooms with one capacity. */
export interface ShortlistEntry {
  workspaceId: string;
  product: string;
  capacity?: number;
}

const shortlists = memory(() => new Map<string, ShortlistEntry[]>());

const isSame = (a: ShortlistEntry, b: ShortlistEntry): boolean =>
  a.workspaceId === b.workspaceId &&
  a.product === b.product &&
  (a.product !== 'MEETING_ROOM' || a.capacity === b.capacity);

export function shortlistOf(member: Member | undefined): ShortlistEntry[] {
  return (member && shortlists.current.get(member.user._id)) ?? [];
}

export function isShortlisted(member: Member | undefined, entry: ShortlistEntry): boolean {
  return shortlistOf(member).some((kept) => isSame(kept, entry));
}

/** Puts the entry at the top of the member's list. */
export function addToShortlist(member: Member, entry: ShortlistEntry): void {
  removeFromShortlist(member, entry);
  shortlists.current.set(member.user._id, [entry, ...shortlistOf(member)]);
}

export function removeFromShortlist(member: Member, entry: ShortlistEntry): void {
  shortlists.current.set(
    member.user._id,
    shortlistOf(member).filter((kept) => !isSame(kept, entry)),
  );
}
