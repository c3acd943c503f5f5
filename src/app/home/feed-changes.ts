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
  carousel: readonly FeedItem[],
): FeedItem[] {
  const index = items.findIndex(isReservationCarousel);
  const place = index < 0 ? 1 : index;
  // Drawn in place: what is open on a card, and the one on show, stay.
  const cards = carousel.map((item) => ({ ...item, key: items[index]?.key }));
  return [...items.slice(0, place), ...cards, ...items.slice(index < 0 ? place : place + 1)];
}
