import { FeedItemComponentType, type FeedItem } from './feed.model';

type Style = Record<string, string>;

/** Copies that know which container they are in, each with the style of its block. */
export function childrenOf(container: FeedItem<FeedItem[]>, blockStyle: Style = {}): FeedItem[] {
  return (container.data ?? []).map((child) => ({
    ...child,
    style: { ...blockStyle, ...child.style },
    parentFeedItems: [...(child.parentFeedItems ?? []), { type: container.type }],
  }));
}

/** The swipe then belongs to the container, not to the photos of a card inside it. */
export function isInMovingContainer({ parentFeedItems }: FeedItem): boolean {
  return (parentFeedItems ?? []).some(
    ({ type }) => type === FeedItemComponentType.CAROUSEL || type === FeedItemComponentType.SCROLL,
  );
}

/** The widths at which so many children share the screen; without a number they keep their own. */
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
