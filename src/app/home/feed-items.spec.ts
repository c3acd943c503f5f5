/*
 * Tests how feed items are filtered, merged with new bookings and laid out in rows. Most cases
 * call plain functions with small hand-made items and compare the returned arrays. One test
 * renders the feed item component, because it is about when lazily loaded code appears.
 */
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';

import { FeedItemComponent } from './components/feed-item.component';
import { withReservations } from './feed-changes';
import { childrenOf, isInMovingContainer, scrollItemStyle } from './feed-children';
import { FEED_RENDERERS, removeEmptyItems } from './feed-renderers';
import type { FeedItem } from './feed.model';
import { homeFeedRenderers } from './home-feed-renderers';

const image: FeedItem = { type: 'IMAGE' };
/**
 * The empty payload has no workspace, collection or reservation, so even a card of a known type
 * has nothing to show here.
 */
const card = (type: string): FeedItem => ({ type: 'APP_COMPONENT', data: { type, data: {} } });
const carousel = (...data: FeedItem[]): FeedItem<FeedItem[]> => ({ type: 'CAROUSEL', data });

describe('the feed on Home', () => {
  // The last two columns are the items that remain and the number of reports. A known card without
  // its workspace is dropped with 0 reports, because only unknown types are reported. The type
  // "constructor" must not be found as an inherited property of the renderer table. A heading
  // saves an item of unknown type, but not an empty list.
  it.each([
    ['nothing for an item that has an unknown type and no heading', { type: 'HOLOGRAM' }, [], 1],
    ['nothing for a card of an unknown type', card('HOLOGRAM'), [], 1],
    ['nothing for a workspace card without a workspace', card('WORKSPACE_CARD'), [], 0],
    ['nothing for an item of the unknown type "constructor"', { type: 'constructor' }, [], 1],
    [
      'the heading of an item even if its type is unknown',
      { type: 'X', heading: 'New' },
      [{ type: 'X', heading: 'New' }],
      1,
    ],
    ['a carousel without its unknown cards', carousel(card('X'), image), [carousel(image)], 1],
    ['nothing for a carousel that has only unknown cards', carousel(carousel(card('X'))), [], 1],
    ['nothing for a list without entries', { type: 'LIST', heading: 'Rooms' }, [], 0],
  ])('shows %s', (_what, item, drawn, reports) => {
    // A new mock for each case, so the count starts at 0.
    const report = vi.fn();
    expect(removeEmptyItems([item], homeFeedRenderers, report)).toEqual(drawn);
    expect(report).toHaveBeenCalledTimes(reports);
  });

  it('shows a list at once, without a grey placeholder, if another list was shown before', async () => {
    TestBed.configureTestingModule({
      providers: [{ provide: FEED_RENDERERS, useValue: homeFeedRenderers }],
    });
    // Both drawings use the same `homeFeedRenderers` object, so code that the first one has loaded
    // is available to the second.
    const draw = () => {
      const fixture = TestBed.createComponent(FeedItemComponent);
      const data = [{ type: 'HORIZONTAL_PAGINATION', heading: 'Rooms' }];
      fixture.componentRef.setInput('config', { type: 'LIST', data });
      fixture.detectChanges();
      return fixture.nativeElement as HTMLElement;
    };
    const first = draw();
    // The first drawing has to wait, because the list's code loads asynchronously.
    await vi.waitFor(() => {
      expect(first.textContent).toContain('Rooms');
    });
    // Has no wait on purpose: the text must be there right after the first change detection.
    expect(draw().textContent).toContain('Rooms');
  });
});

describe('the feed on Home after a change of the bookings', () => {
  const [banner, list] = [
    { type: 'IMAGE', heading: 'a' },
    { type: 'IMAGE', heading: 'b' },
  ];
  const rooms = carousel(card('MR_RESERVATION_CARD'));
  const earlier = carousel(card('RESERVATION_CARD'));
  const pushed = carousel(card('RESERVATION_CARD'), card('RESERVATION_CARD'));

  // Columns: the feed before, the new booking carousels, and the expected feed. With banner and
  // rooms, the old carousel is at index 1, so the new one goes to index 1 and gives banner,
  // pushed.
  it.each([
    [
      'the booking cards as the second item if the feed had no booking cards',
      [banner, list],
      [pushed],
      [banner, pushed, list],
    ],
    ['the booking cards even if the feed was empty', [], [pushed], [pushed]],
    [
      'the new booking cards at the top if the old booking cards were at the top',
      [earlier, list],
      [pushed],
      [pushed, list],
    ],
    [
      'only the new desk bookings if the member has no room bookings any more',
      [banner, rooms],
      [pushed],
      [banner, pushed],
    ],
    [
      'the new desk and room bookings instead of all old bookings',
      [earlier, rooms, list],
      [pushed, rooms],
      [pushed, rooms, list],
    ],
    [
      'no booking cards if the member has no bookings any more',
      [banner, earlier, list],
      [],
      [banner, list],
    ],
    [
      'the carousel of pictures and the new booking cards, because only old booking cards are replaced',
      [carousel(image)],
      [pushed],
      [carousel(image), pushed],
    ],
  ])('shows %s', (_what, items, cards, result) => {
    // The third argument is left out, so old booking carousels are replaced whatever their kind.
    // The new cards get an undefined `key` here, which `toEqual` ignores.
    expect(withReservations(items, cards)).toEqual(result);
  });
});

describe('the items in a row of the feed', () => {
  it('have the same width, unless an item has its own width', () => {
    const style = scrollItemStyle({ slidesPerView: 2.5, spaceBetween: 12 });
    // 2.5 items in a row have 1.5 gaps of 12 px between them, which makes 18 px.
    expect(style).toMatchObject({
      width: 'calc((100% - 18px) / 2.5)',
      'margin-right': '12px',
    });
    expect(scrollItemStyle({})).toEqual({});
    const [wide] = childrenOf(
      { type: 'SCROLL', data: [{ ...image, style: { width: '90%' } }] },
      style,
    );
    // The item's own width wins because its style is spread after the default style. The margin
    // still comes from the default.
    expect(wide?.style).toMatchObject({ width: '90%', 'margin-right': '12px' });
  });

  it('isInMovingContainer() returns true for a slide of a carousel, but false for an item inside that slide', () => {
    // `childrenOf` has to run first, because it records the container's type on the copy.
    const slide = childrenOf(carousel({ type: 'LIST', data: [image] }))[0] as FeedItem<FeedItem[]>;
    expect(isInMovingContainer(slide)).toBe(true);
    // The inner item knows only the list as its parent, because `childrenOf` does not pass on the
    // list's own parents.
    expect(childrenOf(slide).map(isInMovingContainer)).toEqual([false]);
  });
});
