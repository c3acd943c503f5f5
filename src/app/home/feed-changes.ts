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

/**
 * Adds keys, because the items have no ids. An item keeps its key when others come or go, so that Angular keeps its
 * element, and the list can keep the member's place.
 */
export function withKeys(items: readonly FeedItem[], pageNo: number): FeedItem[] {
  const names = items.map(nameOf);
  return items.map((item, index) => {
    const repeats = names.slice(0, index).filter((name) => name === names[index]).length;
    return { ...item, key: `${pageNo}.${repeats} ${names[index]}` };
  });
}

function nameOf(item: FeedItem): string {
  const card = item.data as AppComponentData<Record<string, { _id?: string }> | null> | undefined;
  const { workspace, reservation } = card?.data ?? {};
  // A number in a heading can change, for example a time.
  const heading = String(item.heading).replace(/\d+/g, '');
  const id = (workspace ?? reservation)?._id;
  return [item.type, card?.type, id, heading, isReservationCarousel(item)].join();
}

const kindsOfBookings = (item: FeedItem) =>
  isReservationCarousel(item)
    ? (item.data as FeedItem<AppComponentData>[]).map(({ data }) => data?.type)
    : [];

/**
 * Replaces the booking cards in the feed with the new ones. If the feed has none yet, the new cards come second. If the
 * feed has desks and meeting rooms in separate carousels, pushed cards replace only cards of their own kind.
 */
export function withReservations(
  items: readonly FeedItem[],
  carousels: readonly FeedItem[],
  arePushed = false,
): FeedItem[] {
  const kinds = carousels.flatMap(kindsOfBookings);
  // A pushed carousel without booking cards does not say which kind it replaces.
  const replacesAll = !arePushed || !kinds.length || items.filter(isReservationCarousel).length < 2;
  const isReplaced = (item: FeedItem) =>
    kindsOfBookings(item).some((kind) => replacesAll || kinds.includes(kind));
  const earlier = items.filter(isReplaced);
  const others = items.filter((item) => !isReplaced(item));
  const place = earlier[0] ? items.indexOf(earlier[0]) : 1;
  // Keep the old keys, so that Angular keeps the elements. A sheet that is open on a card then stays open.
  const cards = carousels.map((item, index) => ({ ...item, key: earlier[index]?.key }));
  return [...others.slice(0, place), ...cards, ...others.slice(place)];
}
