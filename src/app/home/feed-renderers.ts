import { InjectionToken, type Type } from '@angular/core';

import type { PagedList } from '../core/api/paged-list';
import {
  type AppComponentData,
  type AppComponentType,
  type FeedItem,
  FeedItemComponentType,
} from './feed.model';

/** The component that draws a feed item. It gets the item as `config`. With `load`, its code loads when needed. */
export type FeedRenderer = { component: Type<unknown> } | LazyRenderer;

interface LazyRenderer {
  load: () => Promise<Type<unknown>>;
  /** Set once the code has loaded. Later items then have their full height at once, and do not move the feed. */
  component?: Type<unknown>;
  /** In rem. A grey placeholder of this height is shown until the code has loaded. */
  height?: number;
}

export interface FeedRenderers {
  items: Partial<Record<FeedItemComponentType, FeedRenderer | null>>;
  cards: Partial<Record<AppComponentType, FeedRenderer>>;
}

/** The component for each type of feed item. */
export const FEED_RENDERERS = new InjectionToken<FeedRenderers>('feed renderers');

/** Lets a card remove itself from the feed. */
export const FEED_LIST = new InjectionToken<Pick<PagedList<FeedItem>, 'applySavedChange'>>(
  'feed list',
);

/** Undefined for a type that this version of the app does not know, and null when there is nothing to draw. */
export function rendererOf(
  { type, data }: FeedItem,
  { items, cards }: FeedRenderers,
): FeedRenderer | null | undefined {
  const isCard = type === FeedItemComponentType.APP_COMPONENT;
  const table: Record<string, FeedRenderer | null | undefined> = isCard ? cards : items;
  const kind = isCard ? (data as AppComponentData | undefined)?.type : type;
  const renderer = kind !== undefined && Object.hasOwn(table, kind) ? table[kind] : undefined;
  return renderer && isCard && !isAboutSomething(data as AppComponentData) ? null : renderer;
}

function isAboutSomething({ data }: AppComponentData): boolean {
  const { workspace, collection, reservation } = (data ?? {}) as {
    workspace?: object;
    collection?: object;
    reservation?: { workspace?: object };
  };
  return Boolean(workspace ?? collection ?? reservation?.workspace);
}

/**
 * Removes items that have nothing to show, also inside containers. They would leave an empty slide or a gap. Calls
 * `report` for each item of an unknown type.
 */
export function removeEmptyItems(
  items: readonly FeedItem[],
  renderers: FeedRenderers,
  report: (unknownItem: FeedItem) => void,
): FeedItem[] {
  return items.flatMap((item) => {
    const renderer = rendererOf(item, renderers);
    if (renderer === undefined) {
      report(item);
    }
    if (!renderer) {
      return item.heading ? [item] : [];
    }
    if (!isContainer(item)) {
      return [item];
    }
    const data = removeEmptyItems(item.data ?? [], renderers, report);
    return data.length ? [{ ...item, data }] : [];
  });
}

const CONTAINERS: string[] = [
  FeedItemComponentType.CAROUSEL,
  FeedItemComponentType.COLLAPSIBLE_COLLECTION,
  FeedItemComponentType.SCROLL,
  FeedItemComponentType.LIST,
];

function isContainer(item: FeedItem): item is FeedItem<FeedItem[]> {
  return CONTAINERS.includes(item.type);
}
