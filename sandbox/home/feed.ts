import type { FeedItem } from '../../src/app/home/feed.model';
import { bookingsIn, bookingsOf, spaceOf, statusOf } from '../bookings/bookings';
import { visitRecord } from '../bookings/booking-records';
import type { AnyBooking, DeskBooking } from '../bookings/booking.model';
import { COLLECTIONS } from '../catalogue/collections';
import { SPACES } from '../catalogue/spaces';
import type { Space } from '../catalogue/space.model';
import { meetingRoomRecord } from '../catalogue/room-records';
import { recordFor } from '../catalogue/screen-records';
import { type View, workspaceRecord } from '../catalogue/workspace-records';
import { select } from '../listings/selection';
import type { Member } from '../members/member.model';
import { LOCALITIES } from '../places/localities';
import type { Coordinates } from '../places/place.model';
import { companyOf } from '../team/companies';
import {
  callToAction,
  card,
  carousel,
  collectionTiles,
  localityTile,
  picture,
  promotion,
  reservationCarousel,
  scroll,
  viewAll,
  workspaceCard,
} from './feed-items';

export interface FeedPlace {
  citySlug: string;
  areaSlug: string;
  from?: Coordinates;
}

/** Returns the pages of the feed. One of them is empty, because the real server sends empty pages too. */
export function feedPages(place: FeedPlace, member?: Member): FeedItem[][] {
  const { citySlug, areaSlug, from } = place;
  const { city, localities, matching, nearby } = select(
    { CITY: citySlug, LOCALITIES: areaSlug === citySlug ? [] : [areaSlug] },
    from,
  );
  const spaces = [...matching, ...nearby];
  const view: View = { member, from: from ?? localities[0]?.coordinates };
  const desk = (space: Space): FeedItem =>
    workspaceCard(
      'WORKSPACE_CARD',
      recordFor('deskCard', workspaceRecord(space, view)),
      space.isPremier ? 'Booked 12 times this week' : undefined,
    );
  const withRooms = spaces.filter(({ rooms }) => rooms.length > 0);
  const isTeam = member?.defaultAccount === 'CORPORATE';
  const where = localities[0]?.name ?? city.name;
  const query = `citySlug=${citySlug}&regionSlug=${areaSlug}`;

  const first: FeedItem[] = [
    promotion(greeting(member)),
    ...ownBookings(member),
    ...pendingReviews(member),
    carousel(`Popular in ${where}`, spaces.slice(0, 5).map(desk), {
      description: 'Desks by the day',
      cta: viewAll(`/tavlo/workspaces/list?${query}`),
    }),
    ...bookAgain(member),
    {
      type: 'COLLECTION_COLLAPSIBLE',
      heading: 'What are you up to?',
      data: [
        ...collectionTiles('INDIVIDUAL', city, (id) => countOf(id, citySlug)),
        ...(withRooms.length
          ? collectionTiles('MEETING_ROOM', city, (id) => countOf(id, citySlug))
          : []),
      ],
      config: { initialItemsCount: 4, itemsPerRow: 2, spaceBetween: 12 },
    },
    ...(withRooms.length ? [meetingRooms(withRooms, view, query)] : []),
  ];

  const second: FeedItem[] = [
    scroll(
      `Around ${city.name}`,
      LOCALITIES.filter((locality) => locality.citySlug === citySlug).map((locality) =>
        localityTile(
          locality,
          SPACES.filter(({ localitySlug }) => localitySlug === locality.slug).length,
        ),
      ),
    ),
    {
      type: 'LIST',
      heading: 'One address, many rooms',
      data: withRooms
        .slice(1, 3)
        .map((space) =>
          workspaceCard(
            'MULTI_PRODUCT_WORKSPACE_CARD',
            recordFor('bothProducts', meetingRoomRecord(space, space.rooms, view)),
          ),
        ),
      config: { spaceBetween: 16 },
    },
    ...(isTeam ? [] : [callToAction('Bring your team', '/office-solution/lead')]),
    ...spaces.slice(5, 9).map(desk),
  ];

  const last: FeedItem[] = [
    ...spaces.slice(9, 13).map(desk),
    picture(citySlug, `A terrace in ${city.name}`),
    callToAction('See all workspaces', `/tavlo/workspaces/list?${query}`, 'LINK'),
    { type: 'HORIZONTAL_PAGINATION', heading: 'That is all for today' },
  ];
  return [first, second, [], last].map((items) => items.filter(hasContent));
}

function hasContent({ type, data }: FeedItem): boolean {
  return type !== 'LIST' || (data as FeedItem[]).length > 0;
}

function greeting(member?: Member): Parameters<typeof promotion>[0] {
  const company = member?.defaultAccount === 'CORPORATE' && companyOf(member.user._id);
  if (company) {
    const text = 'Your desks are on the company. Pick a place.';
    return { title: company.name, text, icon: 'building-2', tone: 'tertiary', url: '/team-tavlo' };
  }
  if (member?.hasFreeTrial) {
    const text = 'Your first day is free at workspaces with a free trial.';
    return { title: 'Your day is on us', text, icon: 'party-popper', tone: 'success' };
  }
  return member
    ? {
        title: 'Invite a friend',
        text: 'You both get credits.',
        icon: 'gift',
        url: '/account/referral',
      }
    : {
        title: 'A desk for today?',
        text: 'Sign in and your first day is free.',
        icon: 'lamp-desk',
        url: '/auth/login?loginAction=UnauthorizedNavigation',
      };
}

function ownBookings(member?: Member): FeedItem[] {
  const upcoming = member
    ? bookingsIn('UPCOMING', member, ['INDIVIDUAL', 'MEETING_ROOM']).slice(0, 3)
    : [];
  return upcoming.length ? [reservationCarousel(upcoming)] : [];
}

export function unreviewed(member: Member): DeskBooking[] {
  return bookingsOf(member.user._id).filter(
    (booking): booking is DeskBooking =>
      booking.product === 'INDIVIDUAL' && statusOf(booking) === 'COMPLETED' && !booking.review,
  );
}

function pendingReviews(member?: Member): FeedItem[] {
  // Show only the last booking of this list, because the panel at the bottom of Home asks about the first one.
  return (member ? unreviewed(member) : [])
    .slice(-1)
    .map((booking) =>
      card('OD_BOOKING_REVIEW_CARD', { reservation: visitRecord(booking) }, booking._id),
    );
}

function bookAgain(member?: Member): FeedItem[] {
  const past = member ? bookingsIn('OTHERS', member, ['INDIVIDUAL', 'MEETING_ROOM']) : [];
  const places = new Map(past.map((booking) => [`${booking.product}${booking.spaceId}`, booking]));
  const again = [...places.values()].slice(0, 5).map(summaryCard);
  return again.length ? [scroll('Book again', again, 1.8)] : [];
}

function summaryCard(booking: AnyBooking): FeedItem {
  const space = spaceOf(booking);
  if (booking.product === 'INDIVIDUAL') {
    return workspaceCard('WORKSPACE_SUMMARY_CARD', recordFor('deskAgain', workspaceRecord(space)));
  }
  const rooms = space.rooms.filter(({ _id }) => _id === booking.roomId);
  return workspaceCard(
    'MR_WORKSPACE_SUMMARY_CARD',
    recordFor('roomAgain', meetingRoomRecord(space, rooms)),
  );
}

function meetingRooms(spaces: Space[], view: View, query: string): FeedItem {
  const slides = spaces
    .slice(0, 5)
    .map((space) =>
      workspaceCard(
        'MR_WORKSPACE_CARD',
        recordFor('roomFeedCard', meetingRoomRecord(space, space.rooms, view)),
      ),
    );
  return carousel('Meeting rooms', slides, {
    description: 'By the hour, ready when you arrive',
    cta: viewAll(`/meeting-room/workspaces/list?${query}`),
  });
}

function countOf(collectionId: string, citySlug: string): number {
  const collection = COLLECTIONS.find(({ id }) => id === collectionId);
  return SPACES.filter((space) => space.citySlug === citySlug && collection?.holds(space)).length;
}
