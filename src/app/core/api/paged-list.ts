import { computed, DestroyRef, inject, type Signal, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import {
  defer,
  EMPTY,
  EmptyError,
  finalize,
  first,
  type Observable,
  of,
  Subscription,
  switchMap,
} from 'rxjs';

import { drawnGradually } from '../common/drawn-gradually';
import { areSame } from '../common/records';
import { type Failure, failureOf } from '../errors/connection-lost';
import { StaleNotice } from './stale-notice';
import { tryAgainWhenBack } from './try-again';

/** How a reply tells of further pages. */
export interface PaginationParam {
  /** The number of the next page or just true; absent or empty on the last one. */
  next?: number | boolean | null;
  /** Of all results. */
  count?: number;
}

export interface ListPage<Item> {
  /** Absent counts as empty. */
  items?: readonly Item[];
  next: PaginationParam['next'];
}

export const ListState = {
  LOADING: 'LOADING',
  CONTENT: 'CONTENT',
  EMPTY: 'EMPTY',
  FAILED: 'FAILED',
} as const;
export type ListState = (typeof ListState)[keyof typeof ListState];

/** What stands below the entries. */
export const ListEnd = {
  /** Further pages follow when the member gets there. */
  MORE: 'MORE',
  LOADING: 'LOADING',
  /** The further page did not come; `loadMore` asks for it again. */
  FAILED: 'FAILED',
  /** Nothing follows, or the list is just being read again or drawn. */
  NONE: 'NONE',
} as const;
export type ListEnd = (typeof ListEnd)[keyof typeof ListEnd];

interface ListOptions<Item> {
  /** Entries that are heavy to draw join `items` one by one. */
  areHeavy?: boolean;
  /** While a member reads on, new entries push others on to the next page. What is known by this is shown once. */
  keyOf?(item: Item): unknown;
}

/** What is shown, or is to take its place. */
interface Stretch<Item> {
  items: readonly Item[];
  pageCount: number;
  /** 0 after the last page. */
  nextPageNo: number;
}

const NOTHING: Stretch<never> = { items: [], pageCount: 0, nextPageNo: 1 };

/**
 * A list that the server delivers page by page. `app-paged-list` shows it and asks for further pages:
 *
 *     tickets = new PagedList((pageNo, status: TicketStatus) => this.support.getTickets(…));
 *     this.tickets.load(TicketStatus.OPEN);
 *     <app-paged-list [list]="tickets">
 *
 * A page that fails leaves the list as it was, and is tried again by itself. One that never comes does so without a
 * word: the session has ended.
 */
export class PagedList<Item, Choice extends unknown[] = []> {
  private running = Subscription.EMPTY;
  private choice: unknown = null;
  private request: (pageNo: number) => Observable<ListPage<Item>> = () => EMPTY;
  private readonly notice = new StaleNotice();

  private readonly shown = signal<Stretch<Item>>(NOTHING);
  private readonly loaded = computed(() => this.shown().items);
  /** 0 while nothing is under way. A new list counts as loading, so that "empty" never flashes. */
  private readonly loadingPageNo = signal(1);
  private readonly failedPage = signal<Failure | null>(null);
  /** What is shown could not be read again, and further pages that came since do not make up for that. */
  private readonly failedRefresh = signal<Failure | null>(null);

  readonly items: Signal<readonly Item[]>;
  readonly areHeavy: boolean;
  /** Of the next page; `loadMore` asks for it again. */
  readonly failure = this.failedPage.asReadonly();
  readonly state = computed<ListState>(() => {
    if (this.loaded().length) {
      return ListState.CONTENT;
    }
    if (this.loadingPageNo()) {
      return ListState.LOADING;
    }
    return this.failure() ? ListState.FAILED : ListState.EMPTY;
  });
  readonly end = computed<ListEnd>(() => {
    const isDrawn = this.items().length === this.loaded().length;
    if (!isDrawn || !this.shown().nextPageNo) {
      return ListEnd.NONE;
    }
    if (this.loadingPageNo()) {
      return ListEnd.LOADING;
    }
    return this.failure() ? ListEnd.FAILED : ListEnd.MORE;
  });

  constructor(
    private readonly loadPage: (pageNo: number, ...choice: Choice) => Observable<ListPage<Item>>,
    private readonly options: ListOptions<Item> = {},
  ) {
    this.areHeavy = options.areHeavy === true;
    this.items = options.areHeavy ? drawnGradually(this.loaded) : this.loaded;
    inject(DestroyRef).onDestroy(() => {
      this.running.unsubscribe();
    });
    tryAgainWhenBack(
      computed(() => this.failedRefresh() ?? this.failure()),
      () => {
        if (this.failedRefresh()) {
          this.read(1, this.shown());
        } else {
          this.loadMore();
        }
      },
    );
  }

  /**
   * Starts again with another tab, filter or city; what is still coming for the old one is dropped. The same
   * choice is refreshed: call `clear` first if the loader also goes by something else.
   */
  load(...choice: Choice): void {
    if (areSame(choice, this.choice)) {
      this.refresh();
      return;
    }
    this.clear();
    this.choice = choice;
    this.request = (pageNo) => this.loadPage(pageNo, ...choice);
    this.read(1);
  }

  /**
   * Reads the same choice again, as far as it is shown, and swaps it in at once: nobody loses their place.
   * Whoever pulls it down is at the top, where the first page will do.
   */
  refresh(refresher?: RefresherCustomEvent): void {
    if (refresher) {
      this.notice.renew();
    }
    if (!this.loaded().length) {
      this.shown.set(NOTHING);
    }
    this.read(1, refresher ? NOTHING : this.shown(), () => void refresher?.target.complete());
  }

  /** The page after the last one that came, be it the first. */
  loadMore(): void {
    const { nextPageNo } = this.shown();
    if (!this.loadingPageNo() && nextPageNo) {
      this.read(nextPageNo);
    }
  }

  /** As new: nothing is known of it until it is loaded again. */
  clear(): void {
    this.running.unsubscribe();
    this.choice = null;
    this.shown.set(NOTHING);
    this.loadingPageNo.set(1);
    this.failedPage.set(null);
    this.failedRefresh.set(null);
  }

  /** For entries that change, come or go without a request. */
  update(change: (items: readonly Item[]) => readonly Item[]): void {
    this.shown.update((shown) => ({ ...shown, items: change(shown.items) }));
  }

  /**
   * For entries that the server has just changed or added: what is being read again may not know of it, and is asked
   * for anew. After a deletion `refresh` the list: its later pages have moved up.
   */
  updateSaved(change: (items: readonly Item[]) => readonly Item[]): void {
    this.update(change);
    if (!this.running.closed && this.loadingPageNo() === 1) {
      this.refresh();
    }
  }

  private read(startPageNo: number, before: Stretch<Item> = NOTHING, onEnd?: () => void): void {
    this.running.unsubscribe();
    const isRefresh = startPageNo === 1 && this.shown().pageCount > 0;
    const failed = isRefresh ? this.failedRefresh : this.failedPage;
    this.failedPage.set(null);
    failed.set(null);
    this.loadingPageNo.set(startPageNo);
    this.running = this.readOn(startPageNo, before)
      .pipe(
        finalize(() => {
          this.loadingPageNo.set(0);
          onEnd?.();
        }),
      )
      .subscribe({
        next: (read) => {
          if (startPageNo === 1) {
            this.notice.renew();
          }
          this.shown.update((shown) => (startPageNo === 1 ? read : this.joined(shown, read)));
        },
        error: (cause: unknown) => {
          failed.set(failureOf(cause));
          if (isRefresh && !(cause instanceof EmptyError)) {
            void this.notice.give(failed);
          }
        },
      });
  }

  private readOn(
    pageNo: number,
    before: Stretch<Item>,
    soFar: Stretch<Item> = NOTHING,
  ): Observable<Stretch<Item>> {
    return defer(() => this.request(pageNo)).pipe(
      first(),
      switchMap(({ items = [], next }) => {
        const nextPageNo = typeof next === 'number' ? next : next ? pageNo + 1 : 0;
        const read = this.joined(soFar, { items, pageCount: 1, nextPageNo });
        return nextPageNo && !this.isEnough(read, before)
          ? this.readOn(nextPageNo, before, read)
          : of(read);
      }),
    );
  }

  /** As much as before, with the entry that was the last: new ones may have pushed it on to one more page. */
  private isEnough({ items, pageCount }: Stretch<Item>, before: Stretch<Item>): boolean {
    // An empty page shows nothing to scroll past.
    if (!items.length || pageCount < before.pageCount) {
      return false;
    }
    const [last] = before.items.slice(-1).map((item) => this.keyOf(item));
    return pageCount > before.pageCount || items.some((item) => this.keyOf(item) === last);
  }

  private joined(start: Stretch<Item>, next: Stretch<Item>): Stretch<Item> {
    const items = [...start.items, ...next.items].map((item) => [this.keyOf(item), item] as const);
    return {
      ...next,
      items: [...new Map(items).values()],
      pageCount: start.pageCount + next.pageCount,
    };
  }

  private keyOf(item: Item): unknown {
    return this.options.keyOf?.(item) ?? JSON.stringify(item);
  }
}
