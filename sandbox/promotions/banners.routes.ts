import { ok } from '../http/answer';
import { area } from '../http/area';
import { visitorOf } from '../http/gate';
import { type Banner, banner } from './banner';

interface BannerRequest {
  page: string;
  slots: string[];
}

const INVITE: Banner = {
  title: 'Better together',
  text: 'Invite a friend and earn 250 credits.',
  icon: 'gift',
  tone: 'success',
  url: '/account/referral',
};

/** The banners by page and slot. A slot without an entry stays empty. */
// prettier-ignore
const BANNERS: Record<string, Record<string, Banner>> = {
  TAVLO_LISTING_PAGE: { S1: { title: 'First desk at half price', text: 'Use WELCOME50 when you confirm.', icon: 'ticket-percent' } },
  TAVLO_WORKSPACE_DETAIL: {
    S2: { title: 'Pay with credits', text: 'Recharge once, book in seconds.', icon: 'wallet', url: '/account/wallet/tavlo' },
    S4: INVITE,
  },
  TAVLO_DESK_CALENDAR: { S2: { title: 'Five days, one free', text: 'Book five days in a month and the sixth is on us.', icon: 'calendar-heart', tone: 'tertiary' } },
  TAVLO_DESK_BOOKING_SUCCESS: { S2: INVITE },
  TAVLO_DESK_BOOKING_DETAILS: { S1: { title: 'At home in every city', text: 'Your credits count at each workspace.', icon: 'wallet', tone: 'tertiary' } },
  MEETING_ROOM_LISTING_PAGE: { S1: { title: '20% off your first room', text: 'Use MEET20 when you confirm.', icon: 'ticket-percent' } },
  MEETING_ROOM_WORKSPACE_DETAIL: { S2: { title: 'Tea for the room', text: 'On the house from two hours on.', icon: 'coffee', tone: 'tertiary' } },
  MEETING_ROOM_ROOM_LIST: { S1: { title: 'Need longer?', text: 'Tap the + after your time, and it grows.', icon: 'clock', tone: 'tertiary' } },
  MEETING_ROOM_BOOKING_SUCCESS: { S1: INVITE },
  MEETING_ROOM_BOOKING_DETAILS: { S2: INVITE },
};

export const banners = area();

banners.post('/banner/app/v2/', async (c) => {
  const { page, slots } = await c.req.json<BannerRequest>();
  const isGuest = !visitorOf(c);
  const filled = slots.flatMap((slot) => {
    const found = BANNERS[page]?.[slot];
    // Guests cannot invite friends, because they have no account yet.
    return found && !(isGuest && found === INVITE) ? [[slot, [banner(found)]] as const] : [];
  });
  return ok(c, { banners: Object.fromEntries(filled) });
});
