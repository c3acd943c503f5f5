import { bookingsIn } from '../bookings/bookings';
import { pushCard } from '../control/channel';
import type { Member } from '../members/member.model';
import { reservationCarousel } from './feed-items';

/** The home feed learns of new and cancelled bookings through the socket channel. */
export function showOnHome(member: Member): void {
  const upcoming = bookingsIn('UPCOMING', member, ['INDIVIDUAL', 'MEETING_ROOM']);
  pushCard(member.user._id, reservationCarousel(upcoming.slice(0, 3)));
}
