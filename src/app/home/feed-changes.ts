import {
  AppComponentType,
  type AppComponentData,
  FeedItemComponentType,
  type FeedItem,
} from './feed.model';

function isReservationCarousel({ type, data }: FeedItem): boolean {
  const [first] = Array.isArray(data) ? (data as FeedItem[]) : [];
  return (
    type === FeedItemComponentType.CAROUSEL &&
    first?.type === FeedItemComponentType.APP_COMPONENT &&
    (first.data as AppComponentData | undefined)?.type === AppComponentType.RESERVATION_CARD
  );
}

/** The member's bookings have changed: the new cards replace the old ones, or come second. */
export function withReservations(items: readonly FeedItem[], carousel: FeedItem): FeedItem[] {
  const index = items.findIndex(isReservationCarousel);
  return index < 0
    ? [...items.slice(0, 1), carousel, ...items.slice(1)]
    : items.map((item, place) => (place === index ? carousel : item));
}
