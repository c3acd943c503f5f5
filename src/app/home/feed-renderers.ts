import { InjectionToken, type Type } from '@angular/core';

import type {
  AppComponentData,
  AppComponentType,
  FeedItem,
  FeedItemComponentType,
} from './feed.model';

/** A component with the input `config`, the feed item; one that few members see is loaded when it is met. */
export type FeedRenderer = { component: Type<unknown> } | { load: () => Promise<Type<unknown>> };

export interface FeedRenderers {
  items: Partial<Record<FeedItemComponentType, FeedRenderer | null>>;
  /** Null for a card that no area draws yet. */
  cards: Partial<Record<AppComponentType, FeedRenderer | null>>;
  fallback: FeedRenderer;
}

/** What draws each kind of feed item. Containers find their children's renderers here too. */
export const FEED_RENDERERS = new InjectionToken<FeedRenderers>('feed renderers');

export function rendererOf(
  { type, data }: FeedItem,
  { items, cards, fallback }: FeedRenderers,
): FeedRenderer | null {
  const isCard = type === 'APP_COMPONENT';
  const table: Record<string, FeedRenderer | null | undefined> = isCard ? cards : items;
  const kind = isCard ? (data as AppComponentData | undefined)?.type : type;
  const renderer = kind !== undefined && Object.hasOwn(table, kind) ? table[kind] : fallback;
  return renderer ?? null;
}

/** Whether there would be anything to see; an empty slide is worse than none. */
export function isDrawn(item: FeedItem, renderers: FeedRenderers): boolean {
  return Boolean(item.heading) || rendererOf(item, renderers) !== null;
}
