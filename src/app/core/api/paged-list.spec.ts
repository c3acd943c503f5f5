import { TestBed } from '@angular/core/testing';
import type { RefresherCustomEvent } from '@ionic/angular';
import { Subject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { GlobalService } from '../common/global.service';
import { ListEnd, type ListPage, ListState, PagedList } from './paged-list';
import { Refusal } from './reply';

interface Call {
  pageNo: number;
  city: string;
  reply: Subject<ListPage<string>>;
}

describe('PagedList', () => {
  let calls: Call[];
  let list: PagedList<string, [city: string]>;
  const mention = vi.fn().mockResolvedValue(true);

  const answer = (items: string[], next?: number | boolean) => {
    const { reply } = calls.at(-1)!;
    reply.next({ items, next });
    reply.complete();
  };
  const asked = () => calls.map(({ city, pageNo }) => `${city} ${pageNo}`);

  beforeEach(() => {
    calls = [];
    mention.mockClear();
    TestBed.configureTestingModule({
      providers: [{ provide: GlobalService, useValue: { queueToast: mention } }],
    });
    list = TestBed.runInInjectionContext(
      () =>
        new PagedList((pageNo, city: string) => {
          const reply = new Subject<ListPage<string>>();
          calls.push({ pageNo, city, reply });
          return reply;
        }),
    );
  });

  it('loads page after page until the last page', () => {
    expect(list.state()).toBe(ListState.LOADING);
    list.load('pune');
    answer(['a'], true);
    expect([list.state(), list.end()]).toEqual([ListState.CONTENT, ListEnd.MORE]);

    list.loadMore();
    list.loadMore();
    expect(list.end()).toBe(ListEnd.LOADING);
    answer(['b']);
    expect(list.items()).toEqual(['a', 'b']);
    expect(list.end()).toBe(ListEnd.NONE);

    list.loadMore();
    expect(asked()).toEqual(['pune 1', 'pune 2']);
  });

  it('shows an entry only once if new entries have moved it to the next page', () => {
    list.load('pune');
    answer(['b', 'c'], true);
    list.loadMore();
    answer(['c', 'd'], true);
    expect([list.items(), list.end()]).toEqual([['b', 'c', 'd'], ListEnd.MORE]);
  });

  it('is empty if the reply contains no list', () => {
    list.load('pune');
    calls.at(-1)!.reply.next({ next: null });
    calls.at(-1)!.reply.complete();
    expect(list.state()).toBe(ListState.EMPTY);
  });

  it('loads page 7 after page 1 if the server names 7 as the next page', () => {
    list.load('pune');
    answer(['a'], 7);
    list.loadMore();
    expect(asked()).toEqual(['pune 1', 'pune 7']);
  });

  it('ignores an answer that arrives after `clear`, or after `load` for a different city', () => {
    list.load('pune');
    answer(['a'], true);
    list.loadMore();
    const pune = calls.at(-1)!;
    list.load('goa');
    pune.reply.next({ items: ['late'], next: true });
    expect([list.state(), list.items()]).toEqual([ListState.LOADING, []]);
    answer(['g'], true);
    list.loadMore();
    list.clear();
    answer(['late too']);
    expect([list.state(), list.items()]).toEqual([ListState.LOADING, []]);
    expect(asked()).toEqual(['pune 1', 'pune 2', 'goa 1', 'goa 2']);
  });

  it('if a change is saved during a refresh, cancels the refresh and starts a new one', () => {
    list.load('pune');
    answer(['a']);
    list.refresh();
    list.applySavedChange((items) => ['new', ...items]);
    calls[1]!.reply.next({ items: ['a'], next: false });
    expect(list.items()).toEqual(['new', 'a']);
    answer(['new', 'a']);

    list.applySavedChange((items) => items.slice(1));
    expect(list.items()).toEqual(['a']);
    expect(asked()).toEqual(['pune 1', 'pune 1', 'pune 1']);
  });

  it.each([
    [
      'fails',
      (call: Call) => {
        call.reply.error('offline');
      },
    ],
    [
      'gets no answer',
      (call: Call) => {
        call.reply.complete();
      },
    ],
  ])('loadMore loads the next page again if the first try %s', (_case, end) => {
    list.load('pune');
    answer(['a'], true);
    list.loadMore();
    end(calls.at(-1)!);
    expect(list.items()).toEqual(['a']);
    expect(list.end()).toBe(ListEnd.FAILED);

    list.loadMore();
    answer(['b'], true);
    expect(list.end()).toBe(ListEnd.MORE);
    expect(asked()).toEqual(['pune 1', 'pune 2', 'pune 2']);
  });

  it('has the state FAILED, not EMPTY, if the first page fails to load', () => {
    list.load('pune');
    calls[0]!.reply.error('offline');
    expect(list.state()).toBe(ListState.FAILED);
    list.loadMore();
    expect(list.state()).toBe(ListState.LOADING);
    answer([]);
    expect(list.state()).toBe(ListState.EMPTY);

    list.refresh();
    calls.at(-1)!.reply.error('offline');
    expect(list.state()).toBe(ListState.FAILED);
    list.loadMore();
    answer(['a']);
    expect(list.items()).toEqual(['a']);
  });

  it('loads the next page automatically if a page is empty', () => {
    list.load('pune');
    answer([], true);
    expect(list.state()).toBe(ListState.LOADING);
    answer(['a']);
    expect(list.items()).toEqual(['a']);
  });

  it('keeps its entries if a pull to refresh fails, and replaces them if it succeeds', () => {
    const refresher = { target: { complete: vi.fn() } };
    const pull = () => {
      list.refresh(refresher as unknown as RefresherCustomEvent);
    };
    list.load('pune');
    answer(['a'], true);
    list.loadMore();
    answer(['b'], true);
    pull();
    list.loadMore();
    calls.at(-1)!.reply.error('offline');
    expect(refresher.target.complete).toHaveBeenCalledTimes(1);
    expect([list.items(), list.end()]).toEqual([['a', 'b'], ListEnd.MORE]);

    pull();
    answer(['new'], true);
    expect(list.items()).toEqual(['new']);
    list.loadMore();
    expect(asked()).toEqual(['pune 1', 'pune 2', 'pune 1', 'pune 1', 'pune 2']);
  });

  describe('when refreshed', () => {
    beforeEach(() => {
      list.load('pune');
      answer(['a', 'b'], true);
      list.loadMore();
      answer(['c', 'd'], true);
      calls = [];
      list.load('pune');
    });

    it('keeps the old entries until all shown pages have loaded again', () => {
      answer(['new', 'a'], true);
      expect(list.items()).toEqual(['a', 'b', 'c', 'd']);
      answer(['b', 'd'], true);
      expect(list.items()).toEqual(['new', 'a', 'b', 'd']);
      list.loadMore();
      expect(asked()).toEqual(['pune 1', 'pune 2', 'pune 3']);
    });

    it('loads one more page if new entries have moved the last shown entry to that page', () => {
      answer(['new', 'a'], true);
      answer(['b', 'c'], true);
      answer(['d', 'e'], true);
      expect(list.items()).toEqual(['new', 'a', 'b', 'c', 'd', 'e']);
    });

    it.each([
      ['a lost connection', { status: 0 }, 'wifi/4G'],
      ['a refusal', new Refusal({ reason: 'Not today' }), 'Not today'],
    ])('keeps the old entries and shows a message after %s', (_, cause, words) => {
      answer(['new', 'a'], true);
      calls.at(-1)!.reply.error(cause);
      expect([list.items(), list.end()]).toEqual([['a', 'b', 'c', 'd'], ListEnd.MORE]);
      expect(mention).toHaveBeenCalledExactlyOnceWith(
        expect.stringContaining(words),
        expect.anything(),
      );
    });

    it('shows only one message for several failed refreshes in a row, but a new message if a pull to refresh fails', () => {
      const fail = () => {
        calls.at(-1)!.reply.error({ status: 0 });
      };
      fail();
      list.refresh();
      fail();
      expect(mention).toHaveBeenCalledTimes(1);
      list.refresh({ target: { complete: vi.fn() } } as unknown as RefresherCustomEvent);
      fail();
      expect(mention).toHaveBeenCalledTimes(2);
      list.refresh();
      answer(['a']);
      list.refresh();
      fail();
      expect(mention).toHaveBeenCalledTimes(3);
    });

    it('shows no message if the session has ended, or if only the next page fails to load', () => {
      calls.at(-1)!.reply.complete();
      list.loadMore();
      calls.at(-1)!.reply.error({ status: 0 });
      expect(list.end()).toBe(ListEnd.FAILED);
      expect(mention).not.toHaveBeenCalled();
    });
  });
});
