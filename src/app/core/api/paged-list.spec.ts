import { TestBed } from '@angular/core/testing';
import type { InfiniteScrollCustomEvent, RefresherCustomEvent } from '@ionic/angular';
import { Subject } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { type ListPage, ListState, PagedList } from './paged-list';

interface Call {
  pageNo: number;
  city: string;
  reply: Subject<ListPage<string> | null>;
}

const scrollOf = (target: { complete: () => unknown; disabled: boolean }) =>
  ({ target }) as unknown as InfiniteScrollCustomEvent;

describe('PagedList', () => {
  let calls: Call[];
  let list: PagedList<string, [city: string]>;
  const control = { complete: vi.fn(), disabled: false };
  const scroll = scrollOf(control);

  const answer = (items: string[], next?: number | boolean) => {
    const { reply } = calls.at(-1)!;
    reply.next({ items, next });
    reply.complete();
  };
  const asked = () => calls.map(({ city, pageNo }) => `${city} ${pageNo}`);

  beforeEach(() => {
    calls = [];
    control.complete.mockClear();
    control.disabled = false;
    list = TestBed.runInInjectionContext(
      () =>
        new PagedList((pageNo: number, city: string) => {
          const reply = new Subject<ListPage<string> | null>();
          calls.push({ pageNo, city, reply });
          return reply;
        }),
    );
  });

  it('goes on page by page until there is none, ending the spinner each time', () => {
    expect(list.state()).toBe(ListState.LOADING);
    list.load('pune');
    answer(['a'], true);
    expect(list.state()).toBe(ListState.CONTENT);

    list.loadMore(scroll);
    expect(list.isLoadingMore()).toBe(true);
    answer(['b']);
    expect(list.items()).toEqual(['a', 'b']);
    expect(control.complete).toHaveBeenCalledTimes(1);
    expect(control.disabled).toBe(true);

    list.loadMore(scroll);
    expect(control.complete).toHaveBeenCalledTimes(2);
    expect(asked()).toEqual(['pune 1', 'pune 2']);
  });

  it('asks for the page that the server names', () => {
    list.load('pune');
    answer(['a'], 7);
    list.loadMore(scroll);
    expect(asked()).toEqual(['pune 1', 'pune 7']);
  });

  it('drops what is still coming for an older choice and scrolls again after the end', () => {
    list.load('pune');
    answer(['a'], true);
    list.loadMore(scroll);
    answer(['b']);
    list.load('delhi');
    const delhi = calls.at(-1)!;
    expect(control.disabled).toBe(false);
    expect(list.items()).toEqual([]);

    list.load('goa');
    delhi.reply.next({ items: ['late'], next: true });
    expect(list.state()).toBe(ListState.LOADING);
    answer(['g'], true);
    list.loadMore(scroll);
    expect(asked()).toEqual(['pune 1', 'pune 2', 'delhi 1', 'goa 1', 'goa 2']);

    list.load('agra');
    expect(control.complete).toHaveBeenCalledTimes(2);
    expect(list.items()).toEqual([]);
  });

  it.each([
    [
      'fails',
      (call: Call) => {
        call.reply.error('offline');
      },
    ],
    [
      'is refused',
      (call: Call) => {
        call.reply.next(null);
        call.reply.complete();
      },
    ],
    [
      'never comes',
      (call: Call) => {
        call.reply.complete();
      },
    ],
  ])('keeps the list when a page %s, and asks for that page again', (_case, end) => {
    list.load('pune');
    answer(['a'], true);
    list.loadMore(scroll);
    end(calls.at(-1)!);
    expect(list.items()).toEqual(['a']);
    expect(list.failure()).toBeTruthy();
    expect(control.complete).toHaveBeenCalledTimes(1);
    expect(control.disabled).toBe(false);

    list.loadMore();
    answer(['b'], true);
    expect(list.failure()).toBeNull();
    expect(asked()).toEqual(['pune 1', 'pune 2', 'pune 2']);
  });

  it('tells a failed first page from an empty one', () => {
    list.load('pune');
    calls[0]!.reply.error('offline');
    expect(list.state()).toBe(ListState.FAILED);
    list.refresh();
    expect(list.state()).toBe(ListState.LOADING);
    answer([]);
    expect(list.state()).toBe(ListState.EMPTY);
  });

  it('passes over empty pages', () => {
    list.load('pune');
    answer([], true);
    expect(list.state()).toBe(ListState.LOADING);
    answer(['a']);
    expect(list.items()).toEqual(['a']);
  });

  it('keeps the list on the screen while it is pulled down, also when that fails', () => {
    const refresher = { target: { complete: vi.fn() } };
    list.load('pune');
    answer(['a'], true);
    list.refresh(refresher as unknown as RefresherCustomEvent);
    list.loadMore(scroll);
    expect(control.complete).toHaveBeenCalledTimes(1);
    expect(asked()).toEqual(['pune 1', 'pune 1']);

    calls.at(-1)!.reply.error('offline');
    expect(refresher.target.complete).toHaveBeenCalledTimes(1);
    list.loadMore(scroll);
    answer(['b']);
    expect(list.items()).toEqual(['a', 'b']);

    list.refresh();
    answer(['new'], true);
    expect(list.items()).toEqual(['new']);
    list.loadMore(scroll);
    expect(asked().at(-1)).toBe('pune 2');
  });
});
