import { describe, expect, it, vi } from 'vitest';

import { withReservations } from './feed-changes';
import { childrenOf, isInMovingContainer, scrollItemStyle } from './feed-children';
import { removeEmptyItems } from './feed-renderers';
import type { FeedItem } from './feed.model';
import { homeFeedRenderers } from './home-feed-renderers';

const image: FeedItem = { type: 'IMAGE' };
const card = (type: string): FeedItem => ({ type: 'APP_COMPONENT', data: { type, data: {} } });
const carousel = (...data: FeedItem[]): FeedItem<FeedItem[]> => ({ type: 'CAROUSEL', data });

describe('what of a feed is drawn', () => {
  it.each([
    ['an unknown item', { type: 'HOLOGRAM' }, [], 1],
    ['an unknown card', card('HOLOGRAM'), [], 1],
    ['a card without its workspace', card('WORKSPACE_CARD'), [], 0],
    ['a name that every object has', { type: 'constructor' }, [], 1],
    [
      'the heading of an unknown item',
      { type: 'X', heading: 'New' },
      [{ type: 'X', heading: 'New' }],
      1,
    ],
    ['a slide beside an unknown one', carousel(card('X'), image), [carousel(image)], 1],
    ['nothing of a carousel without slides', carousel(carousel(card('X'))), [], 1],
    ['nothing of a list without data', { type: 'LIST', heading: 'Rooms' }, [], 0],
  ])('%s', (_what, item, drawn, reports) => {
    const report = vi.fn();
    expect(removeEmptyItems([item], homeFeedRenderers, report)).toEqual(drawn);
    expect(report).toHaveBeenCalledTimes(reports);
  });
});

describe('bookings pushed to the feed', () => {
  const [banner, list] = [
    { type: 'IMAGE', heading: 'a' },
    { type: 'IMAGE', heading: 'b' },
  ];
  const rooms = carousel(card('MR_RESERVATION_CARD'));
  const earlier = carousel(card('RESERVATION_CARD'));
  const pushed = carousel(card('RESERVATION_CARD'), card('RESERVATION_CARD'));

  it.each([
    ['come second', [banner, list], [pushed], [banner, pushed, list]],
    ['stand alone in an empty feed', [], [pushed], [pushed]],
    ['replace the earlier ones where they are', [earlier, list], [pushed], [pushed, list]],
    ['replace booked rooms too', [banner, rooms], [pushed], [banner, pushed]],
    [
      'never stand beside earlier ones',
      [earlier, rooms, list],
      [pushed, rooms],
      [pushed, rooms, list],
    ],
    ['take the last ones away', [banner, earlier, list], [], [banner, list]],
    ['leave other carousels alone', [carousel(image)], [pushed], [carousel(image), pushed]],
  ])('%s', (_what, items, cards, result) => {
    expect(withReservations(items, cards)).toEqual(result);
  });
});

describe('children of a container', () => {
  it('share the width and keep their own style', () => {
    const style = scrollItemStyle({ slidesPerView: 2.5, spaceBetween: 12 });
    expect(style).toMatchObject({
      width: 'calc((100% - 18px) / 2.5)',
      'margin-right': '12px',
    });
    expect(scrollItemStyle({})).toEqual({});
    const [wide] = childrenOf(
      { type: 'SCROLL', data: [{ ...image, style: { width: '90%' } }] },
      style,
    );
    expect(wide?.style).toMatchObject({ width: '90%', 'margin-right': '12px' });
  });

  it('leave the swipe to a container that moves, but only to the one around them', () => {
    const slide = childrenOf(carousel({ type: 'LIST', data: [image] }))[0] as FeedItem<FeedItem[]>;
    expect(isInMovingContainer(slide)).toBe(true);
    expect(childrenOf(slide).map(isInMovingContainer)).toEqual([false]);
  });
});
