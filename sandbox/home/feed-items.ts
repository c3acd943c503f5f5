import type { AppComponentType, FeedCta, FeedItem } from '../../src/app/home/feed.model';
import type { ProductType } from '../../src/app/core/constants/product-type';
import type { Workspace } from '../../src/app/catalogue/workspace.model';
import { deskReservation, roomReservation } from '../bookings/booking-records';
import type { AnyBooking } from '../bookings/booking.model';
import { COLLECTIONS } from '../catalogue/collections';
import { pick } from '../http/pick';
import { icon, scene } from '../pictures/pictures';
import type { CityPlace, LocalityPlace } from '../places/place.model';
import { type Banner, banner } from '../promotions/banner';

/** What the card of a booking needs to know about its workspace. */
const BOOKED_WORKSPACE = [
  '_id',
  'slug',
  'name',
  'buildingName',
  'spaceImage',
  'spaceType',
  'location',
  'city',
  'loc',
  'status',
  'otherInfo',
] as const;

const clicked = (what: string, name: string): FeedItem['analytics'] => ({
  onclick: { eventName: `FEED_${what}_CLICKED`, data: { name } },
});

export function card(type: AppComponentType, data: unknown, name: string): FeedItem {
  return { type: 'APP_COMPONENT', data: { type, data, analytics: clicked('CARD', name) } };
}

export function workspaceCard(
  type: AppComponentType,
  workspace: Workspace,
  note?: string,
): FeedItem {
  const addInfo = note && { infoText: { label: note } };
  return card(type, { workspace, ...(addInfo && { addInfo }) }, workspace.name);
}

export function viewAll(url: string): FeedCta {
  return { type: 'BUTTON', data: { text: 'View All', link: { data: { url } } } };
}

/** Makes a carousel that also shows the edge of the next slide. */
export function carousel(
  heading: string,
  data: FeedItem[],
  more: Partial<FeedItem> = {},
): FeedItem {
  const config = { slidesPerView: data.length > 1 ? 1.15 : 1, spaceBetween: 0 };
  return { type: 'CAROUSEL', heading, data, config, ...more };
}

export function scroll(heading: string, data: FeedItem[], slidesPerView = 2.2): FeedItem {
  return { type: 'SCROLL', heading, data, config: { slidesPerView, spaceBetween: 12 } };
}

/** Makes the carousel of upcoming bookings. The socket channel also sends it after each booking. */
export function reservationCarousel(bookings: AnyBooking[]): FeedItem {
  const slides = bookings.map((booking) =>
    card(
      booking.product === 'INDIVIDUAL' ? 'RESERVATION_CARD' : 'MR_RESERVATION_CARD',
      { reservation: reservationOf(booking), heading: 'Your upcoming booking' },
      booking._id,
    ),
  );
  const config = { slidesPerView: 1, pagination: slides.length > 1 && { clickable: true } };
  return { type: 'CAROUSEL', data: slides, config };
}

function reservationOf(booking: AnyBooking): object {
  if (booking.product === 'MEETING_ROOM') {
    const record = roomReservation(booking);
    return {
      ...pick(record, '_id', 'bookingStatus', 'reservationDate', 'slot', 'user'),
      meetingroominventory: pick(record.meetingroominventory, 'capacity', 'images'),
      workspace: pick(record.workspace, ...BOOKED_WORKSPACE, 'meetingroomworkspace'),
    };
  }
  const record = deskReservation(booking);
  return {
    ...pick(record, '_id', 'otp', 'review', 'reservationDate', 'status', 'plan'),
    members: record.members?.map((member) => pick(member, 'type', 'name', 'image')),
    workspace: pick(record.workspace, ...BOOKED_WORKSPACE, 'tavloworkspace'),
  };
}

export function promotion(data: Banner): FeedItem {
  return { type: 'PROMOTIONAL_COMPONENT', data: banner(data) };
}

export function collectionTiles(
  product: ProductType,
  city: CityPlace,
  count: (id: string) => number,
): FeedItem[] {
  const area = product === 'MEETING_ROOM' ? 'meeting-room' : 'tavlo';
  return COLLECTIONS.filter((collection) => collection.product === product).map(
    ({ id, title, icon: name }) => {
      const query = `collectionId=${id}&citySlug=${city.slug}&regionSlug=${city.slug}`;
      return collectionTile(
        product,
        title,
        `${count(id)} spaces`,
        name,
        `/${area}/workspaces/collection?${query}`,
      );
    },
  );
}

export function localityTile({ name, slug, citySlug }: LocalityPlace, count: number): FeedItem {
  const url = `/tavlo/workspaces/list?citySlug=${citySlug}&regionSlug=${slug}`;
  return collectionTile('INDIVIDUAL', name, `${count} spaces`, 'map-pin', url);
}

function collectionTile(
  productType: ProductType,
  title: string,
  description: string,
  iconName: string,
  url: string,
): FeedItem {
  const src = icon(iconName, productType === 'MEETING_ROOM' ? '0298AE' : '4B4EBB');
  const collection = {
    productType,
    title,
    description,
    icon: { src },
    cta: { data: { link: { url } } },
  };
  return card('COLLECTION_CARD', { collection }, title);
}

export function picture(seed: string, alt: string): FeedItem {
  const data = { data: { src: scene('terrace', seed), alt } };
  return { type: 'IMAGE', data, style: { height: '180px' } };
}

export function callToAction(
  text: string,
  url: string,
  type: FeedCta['type'] = 'BUTTON',
): FeedItem {
  const data: FeedCta = {
    type,
    data: { text, link: { data: { url } } },
    config: { color: 'primary', ...(type === 'BUTTON' && { fill: 'outline', expand: 'block' }) },
  };
  return { type: 'CTA', data, analytics: clicked('CTA', text) };
}
