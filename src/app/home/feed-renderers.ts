import { InjectionToken, type Type } from '@angular/core';

import type { AppComponentType, FeedItemComponentType } from './feed.model';

/** A component with the input `config`, the feed item; one that few members see is loaded when it is met. */
export type FeedRenderer = { component: Type<unknown> } | { load: () => Promise<Type<unknown>> };

export interface FeedRenderers {
  items: Partial<Record<FeedItemComponentType, FeedRenderer | null>>;
  cards: Partial<Record<AppComponentType, FeedRenderer>>;
  fallback: FeedRenderer;
}

/** What draws each kind of feed item. Containers find their children's renderers here too. */
export const FEED_RENDERERS = new InjectionToken<FeedRenderers>('feed renderers');
