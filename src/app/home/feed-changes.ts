import {
  AppComponentType,
  type AppComponentData,
  FeedItemComponentType,
  type FeedItem,
} from './feed.model';

const BOOKED: (string | undefined)[] = [
  AppComponentType.RESERVATION_CARD,
  AppComponentType.MR_RESERVATION_CARD,
];

export function isReservationCarousel({ type, data }: FeedItem): boolean {
  const [first] = Array.isArray(data) ? (data as FeedItem[]) : [];
  return (
    type === FeedItemComponentType.CAROUSEL &&
    first?.type === FeedItemComponentType.APP_COMPONENT &&
    BOOKED.includes((first.data as AppComponentData | undefined)?.type)
  );
}

/** The member's bookings have changed: the new cards, if any are left, replace the old ones or come second. */
export function withReservations(
  items: readonly FeedItem[],
  carousels: readonly FeedItem[],
): FeedItem[] {
  const earlier = items.filter(isReservationCarousel);
  const others = items.filter((item) => !isReservationCarousel(item));
  const place = earlier[0] ? items.indexOf(earlier[0]) : 1;
  // With the key of the old ones they are drawn in place, and a sheet that is open on a card stays.
  const cards = carousels.map((item, index) => ({ ...item, key: earlier[index]?.key }));
  return [...others.slice(0, place), ...cards, ...others.slice(place)];
}
