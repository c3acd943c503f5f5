import { bookingsIn } from '../bookings/bookings';
import { pushCard } from '../control/channel';
import type { Member } from '../members/member.model';
import { reservationCarousel } from './feed-items';

/** The home feed learns of new and cancelled bookings through the socket channel. */
export function showOnHome({ user }: Member): void {
  const upcoming = bookingsIn('UPCOMING', user._id, ['INDIVIDUAL', 'MEETING_ROOM']);
  pushCard(user._id, reservationCarousel(upcoming.slice(0, 3)));
}
