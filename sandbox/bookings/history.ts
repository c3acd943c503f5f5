import { SPACES } from '../catalogue/spaces';
import { CAST } from '../members/cast';
import { addDays, dateText, today } from '../time/days';
import type { AnyBooking } from './booking.model';

/** A booking that a member has from the start, told by how far its day lies from today. */
export interface PastBooking {
  memberId: string;
  /** Its place in the table of workspaces. */
  space: number;
  inDays: number;
  /** Start and end in minutes, for a meeting room. */
  slot?: [start: number, end: number];
  end?: 'cancelled' | 'missed';
  isReviewed?: true;
  inRupees?: true;
  guest?: string;
}

// prettier-ignore
export const HISTORY: PastBooking[] = [
  { memberId: 'asha.rao', space: 0, inDays: 0 },
  { memberId: 'asha.rao', space: 4, inDays: 2, guest: 'Rohan Bose' },
  { memberId: 'asha.rao', space: 6, inDays: 3, slot: [840, 960] },
  { memberId: 'asha.rao', space: 1, inDays: 9, inRupees: true },
  { memberId: 'asha.rao', space: 3, inDays: -2 },
  { memberId: 'asha.rao', space: 0, inDays: -5, isReviewed: true },
  { memberId: 'asha.rao', space: 0, inDays: -8, slot: [600, 690], inRupees: true },
  { memberId: 'asha.rao', space: 13, inDays: -12, end: 'cancelled' },
  { memberId: 'asha.rao', space: 8, inDays: -16, end: 'missed' },
  { memberId: 'asha.rao', space: 1, inDays: -21, isReviewed: true, inRupees: true },
  { memberId: 'asha.rao', space: 6, inDays: -27, isReviewed: true },
  { memberId: 'asha.rao', space: 9, inDays: -33, end: 'cancelled', inRupees: true },
  { memberId: 'asha.rao', space: 4, inDays: -38, isReviewed: true },
  { memberId: 'asha.rao', space: 13, inDays: -44, slot: [900, 1020], end: 'cancelled' },
  { memberId: 'asha.rao', space: 0, inDays: -52, isReviewed: true },
  { memberId: 'asha.rao', space: 3, inDays: -60, isReviewed: true },
  { memberId: 'kabir.mehta', space: 1, inDays: -6 },
  { memberId: 'dev.khanna', space: 0, inDays: 1 },
  { memberId: 'dev.khanna', space: 6, inDays: -3, isReviewed: true },
];

export function toPastBooking(past: PastBooking, i: number): AnyBooking {
  const { memberId, inDays, slot, end, inRupees } = past;
  const space = SPACES[past.space]!;
  const role = CAST.map(({ member }) => member()).find(({ user }) => user._id === memberId)!;
  const { name, email, phone } = role.user;
  const day = addDays(today(), inDays);
  const _id = `booking-${i + 1}`;
  const room = space.rooms[0];
  const people = slot ? 1 : past.guest ? 2 : 1;
  const price = slot && room ? (room.pricePerHour * (slot[1] - slot[0])) / 60 : space.price;
  const paid = price * people;
  const common = {
    _id,
    sequence: 104_100 + i,
    spaceId: space._id,
    day,
    date: dateText(day),
    memberId,
    account: role.defaultAccount,
    payment: {
      selling: paid,
      paid,
      mode: inRupees ? 'INR_PAYMENT' : 'DOVUZEVAVE',
      rupees: inRupees ? Math.round(paid * 1.18) : 0,
      refunded: end === 'cancelled' ? paid : 0,
    },
    ...(end === 'cancelled' && { cancelledBy: name }),
  } as const;
  if (slot && room) {
    const [startTimeInMinutes, endTimeInMinutes] = slot;
    return {
      ...common,
      product: 'MEETING_ROOM',
      roomId: room._id,
      slot: { startTimeInMinutes, endTimeInMinutes },
      isCancelled: end === 'cancelled',
    };
  }
  const isCancelled = end === 'cancelled';
  return {
    ...common,
    product: 'INDIVIDUAL',
    batchId: `batch-${i + 1}`,
    otp: String(3_107 + i * 211),
    price,
    isFreeTrial: false,
    wasVisited: end !== 'missed',
    seats: [
      { _id, isCancelled, member: { _id: memberId, type: 'SELF', name, email, phone } },
      ...(past.guest
        ? [
            {
              _id: `${_id}-guest`,
              isCancelled,
              member: { _id: 'guest-rohan', type: 'USER_GUEST' as const, name: past.guest },
            },
          ]
        : []),
    ],
    ...(past.isReviewed && {
      review: { ratingValue: 5, comment: 'Lovely as ever.', selectedTags: ['GREAT_AMBIENCE'] },
    }),
  };
}
