import { FeedItemComponentType, type FeedItem } from './feed.model';

type Style = Record<string, string>;

/** Copies a container's items. Each copy knows the type of its container, and has `blockStyle` as default style. */
export function childrenOf(container: FeedItem<FeedItem[]>, blockStyle: Style = {}): FeedItem[] {
  return (container.data ?? []).map((child) => ({
    ...child,
    style: { ...blockStyle, ...child.style },
    parentFeedItems: [...(child.parentFeedItems ?? []), { type: container.type }],
  }));
}

/** Whether a swipe moves the container of the item. If so, the photos on the card must not react to swipes. */
export function isInMovingContainer({ parentFeedItems }: FeedItem): boolean {
  return (parentFeedItems ?? []).some(
    ({ type }) => type === FeedItemComponentType.CAROUSEL || type === FeedItemComponentType.SCROLL,
  );
}

/** Returns the width at which `slidesPerView` items fit into the row. Without it, items keep their own width. */
export function scrollItemStyle({
  slidesPerView,
  spaceBetween = 16,
}: {
  slidesPerView?: number;
  spaceBetween?: number;
} = {}): Style {
  if (!slidesPerView) {
    return {};
  }
  const width = `calc((100% - ${spaceBetween * (slidesPerView - 1)}px) / ${slidesPerView})`;
  return {
    width,
    'min-width': width,
    'max-width': width,
    'margin-right': `${spaceBetween}px`,
  };
}
