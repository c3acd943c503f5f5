import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { expect, it } from 'vitest';

import { feedPages } from '../../../sandbox/home/feed';
import { allMembers } from '../../../sandbox/members/members';
import { brokenBy } from '../../testing/gaps';
import { textOf } from '../../testing/text-of';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { FeedItemComponent } from './components/feed-item.component';
import { FEED_LIST, FEED_RENDERERS, type FeedRenderer, removeEmptyItems } from './feed-renderers';
import type { AppComponentData, FeedItem } from './feed.model';
import { homeFeedRenderers } from './home-feed-renderers';

/** Returns one card of each kind. */
function cardsIn(feed: readonly FeedItem[]): [string, FeedItem][] {
  const cards = feed.flatMap((item): [string, FeedItem][] =>
    Array.isArray(item.data)
      ? cardsIn(item.data as FeedItem[])
      : [[(item.data as AppComponentData | undefined)?.type ?? item.type, item]],
  );
  return [...new Map(cards)];
}

async function loaded<T extends object>(table: T): Promise<T> {
  const renderers = Object.entries(table) as [string, FeedRenderer | null][];
  const components = renderers.map(async ([kind, renderer]) => [
    kind,
    renderer && 'load' in renderer ? { component: await renderer.load() } : renderer,
  ]);
  return Object.fromEntries(await Promise.all(components)) as T;
}

const [member] = allMembers();
const city = 'bengaluru';
const feed = feedPages({ citySlug: city, areaSlug: city }, member).flat();

it.each(cardsIn(feed))(
  'shows a feed item of the type %s without errors when any of its fields is missing',
  async (_kind, card) => {
    const { items, cards } = homeFeedRenderers;
    const renderers = { items: await loaded(items), cards: await loaded(cards) };
    TestBed.configureTestingModule({
      providers: [
        { provide: FEED_LIST, useValue: { applySavedChange: () => undefined } },
        { provide: FEED_RENDERERS, useValue: renderers },
        { provide: NavController, useValue: {} },
        { provide: AnalyticsService, useValue: {} },
      ],
    });
    const broken = brokenBy(card, (odd) =>
      removeEmptyItems([odd], renderers, () => undefined)
        .map((config) => textOf(FeedItemComponent, { config }))
        .join(),
    );
    expect(broken).toEqual([]);
  },
);
