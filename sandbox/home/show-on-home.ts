import { bookingsIn } from '../bookings/bookings';
import { pushCard } from '../control/channel';
import type { Member } from '../members/member.model';
import { reservationCarousel } from './feed-items';

/** Sends the upcoming bookings to the home feed after a new booking. After a cancellation, the server sends nothing. */
export function showOnHome(member: Member): void {
  const upcoming = bookingsIn('UPCOMING', member, ['INDIVIDUAL', 'MEETING_ROOM']);
  pushCard(member.user._id, reservationCarousel(upcoming.slice(0, 3)));
}
