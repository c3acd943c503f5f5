import { spaceBySlug } from '../catalogue/spaces';
import { CAST } from '../members/cast';
import type { Member } from '../members/member.model';
import { addDays, dateText, today } from '../time/days';
import type { AnyBooking } from './booking.model';

/** A booking that the sandbox creates for its own members or for a test. `inDays` is counted from today. */
export interface BookingSeed {
  /** The workspace's slug. */
  at: string;
  inDays: number;
  /** Only for a meeting room: start and end in minutes after midnight. */
  slot?: [start: number, end: number];
  end?: 'cancelled' | 'missed';
  isReviewed?: true;
  inRupees?: true;
  guest?: string;
}

// prettier-ignore
const HISTORY: (BookingSeed & { memberId: string })[] = [
  { memberId: 'asha.rao', at: 'lamplight-works-cedar-court-koramangala', inDays: 0 },
  { memberId: 'asha.rao', at: 'quarter-past-nine-sector-2-hsr-layout', inDays: 2, guest: 'Rohan Bose' },
  { memberId: 'asha.rao', at: 'the-long-table-brigade-arcade-mg-road', inDays: 3, slot: [840, 960] },
  { memberId: 'asha.rao', at: 'filter-foam-5th-block-koramangala', inDays: 9, inRupees: true },
  { memberId: 'asha.rao', at: 'paper-lantern-12th-main-indiranagar', inDays: -2 },
  { memberId: 'asha.rao', at: 'lamplight-works-cedar-court-koramangala', inDays: -5, isReviewed: true },
  { memberId: 'asha.rao', at: 'lamplight-works-cedar-court-koramangala', inDays: -8, slot: [600, 690], inRupees: true },
  { memberId: 'asha.rao', at: 'orbit-desk-club-lakeside-one-bellandur', inDays: -12, end: 'cancelled' },
  { memberId: 'asha.rao', at: 'copper-kettle-church-lane-mg-road', inDays: -16, end: 'missed' },
  { memberId: 'asha.rao', at: 'filter-foam-5th-block-koramangala', inDays: -21, isReviewed: true, inRupees: true },
  { memberId: 'asha.rao', at: 'the-long-table-brigade-arcade-mg-road', inDays: -27 },
  { memberId: 'asha.rao', at: 'lamplight-works-palm-park-whitefield', inDays: -33, end: 'cancelled', inRupees: true },
  { memberId: 'asha.rao', at: 'quarter-past-nine-sector-2-hsr-layout', inDays: -38, isReviewed: true },
  { memberId: 'asha.rao', at: 'orbit-desk-club-lakeside-one-bellandur', inDays: -44, slot: [900, 1020], end: 'cancelled' },
  { memberId: 'asha.rao', at: 'lamplight-works-cedar-court-koramangala', inDays: -52, isReviewed: true },
  { memberId: 'asha.rao', at: 'paper-lantern-12th-main-indiranagar', inDays: -60, isReviewed: true },
  { memberId: 'kabir.mehta', at: 'filter-foam-5th-block-koramangala', inDays: -6 },
  { memberId: 'dev.khanna', at: 'lamplight-works-cedar-court-koramangala', inDays: 1 },
  { memberId: 'dev.khanna', at: 'the-long-table-brigade-arcade-mg-road', inDays: -3, isReviewed: true },
];

/** Makes the bookings that the members of `CAST` have from the start, past and upcoming ones. */
export function pastBookings(): AnyBooking[] {
  const cast = CAST.map(({ member }) => member());
  return HISTORY.map((past, i) =>
    toBooking(
      past,
      cast.find(({ user }) => user._id === past.memberId)!,
      i,
    ),
  );
}

export function toBooking(past: BookingSeed, member: Member, i: number): AnyBooking {
  const { inDays, slot, end, inRupees } = past;
  const space = spaceBySlug(past.at);
  if (!space) throw new Error(`No workspace has the slug ${past.at}`);
  const { _id: memberId, name, email, phone } = member.user;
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
    account: member.defaultAccount,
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
    otp: String(1000 + ((2107 + i * 211) % 9000)),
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
