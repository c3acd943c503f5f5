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

import { areSame } from '../common/records';
import { type Failure, failureOf } from '../errors/connection-lost';
import { revealGradually } from '../speed/reveal-gradually';
import { StaleNotice } from './stale-notice';
import { tryAgainWhenBack } from './try-again';

/** The part of a reply that says whether there is a next page. */
export interface PaginationParam {
  /** The number of the next page, or only true. Absent, null or false on the last page. */
  next?: number | boolean | null;
  /** The number of results on all pages together. */
  count?: number;
}

export interface ListPage<Item> {
  /** A page without `items` counts as empty. */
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

/** What is shown below the entries of a list. */
export const ListEnd = {
  /** There is a next page. It loads when the member comes near the end. */
  MORE: 'MORE',
  LOADING: 'LOADING',
  /** The next page did not load. `loadMore` tries again. */
  FAILED: 'FAILED',
  /** There is no next page, or the last entries are still being drawn. */
  NONE: 'NONE',
} as const;
export type ListEnd = (typeof ListEnd)[keyof typeof ListEnd];

interface ListOptions<Item> {
  /** For entries that take long to draw: `items` contains only a few at first, and then grows by this number. */
  growsBy?: number;
  /** Identifies an entry, so that it is shown only once, even if new entries have moved it to the next page. */
  keyOf?(item: Item): unknown;
}

interface LoadedPages<Item> {
  items: readonly Item[];
  pageCount: number;
  /** 0 after the last page. */
  nextPageNo: number;
}

const NOTHING: LoadedPages<never> = { items: [], pageCount: 0, nextPageNo: 1 };

/**
 * A list that the server delivers page by page. The page draws the entries. `app-paged-list` draws what is around them,
 * such as skeletons and "Retry", and asks for further pages:
 *
 *     tickets = new PagedList((pageNo, status: TicketStatus) => this.support.getTickets(…));
 *     this.tickets.load(TicketStatus.OPEN);
 *     <app-paged-list [list]="tickets">@for (ticket of tickets.items(); …) { … }</app-paged-list>
 *
 * If a page does not load, the list stays as it is, and the app tries again when the member or the connection comes
 * back. If `loadPage` completes without a page, the session has ended, so no toast appears.
 */
export class PagedList<Item, Choice extends unknown[] = []> {
  private running = Subscription.EMPTY;
  private choice: unknown = null;
  private request: (pageNo: number) => Observable<ListPage<Item>> = () => EMPTY;
  private readonly notice = new StaleNotice();

  private readonly shown = signal<LoadedPages<Item>>(NOTHING);
  private readonly loaded = computed(() => this.shown().items);
  /** 0 while no page is loading. A new list counts as loading, so that it does not look empty for a moment. */
  private readonly loadingPageNo = signal(1);
  private readonly failedPage = signal<Failure | null>(null);
  /** Why the shown entries could not be loaded again. Stays set when a next page loads afterwards. */
  private readonly failedRefresh = signal<Failure | null>(null);

  readonly items: Signal<readonly Item[]>;
  readonly drawsGradually: boolean;
  /** Why the first or next page did not load. `loadMore` tries again. */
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
    this.drawsGradually = options.growsBy !== undefined;
    this.items = options.growsBy ? revealGradually(this.loaded, options.growsBy) : this.loaded;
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
   * Loads the list for a new choice, such as another tab, filter or city, and ignores late answers for the old one. For
   * the same choice, it only refreshes the list: call `clear` before if `loadPage` also depends on something else.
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
   * Loads all shown pages again and replaces them together, so that the member keeps their place in the list. After a
   * pull to refresh (`refresher`), the first page is enough, because the member is at the top.
   */
  refresh(refresher?: RefresherCustomEvent): void {
    if (refresher) {
      this.notice.reset();
    }
    if (!this.loaded().length) {
      this.shown.set(NOTHING);
    }
    this.read(1, refresher ? NOTHING : this.shown(), () => void refresher?.target.complete());
  }

  /** Loads the next page, or the first one if none has loaded yet. */
  loadMore(): void {
    const { nextPageNo } = this.shown();
    if (!this.loadingPageNo() && nextPageNo) {
      this.read(nextPageNo);
    }
  }

  /** Removes all entries. The list counts as loading until the next `load` has ended. */
  clear(): void {
    this.running.unsubscribe();
    this.choice = null;
    this.shown.set(NOTHING);
    this.loadingPageNo.set(1);
    this.failedPage.set(null);
    this.failedRefresh.set(null);
  }

  /** Changes the shown entries without a request. */
  update(change: (items: readonly Item[]) => readonly Item[]): void {
    this.shown.update((shown) => ({ ...shown, items: change(shown.items) }));
  }

  /**
   * Shows a change that the server has just saved. If a refresh is running, it starts again, because its reply may lack
   * the change. After a deletion, call `refresh`, because the entries of later pages have moved up.
   */
  applySavedChange(change: (items: readonly Item[]) => readonly Item[]): void {
    this.update(change);
    if (!this.running.closed && this.loadingPageNo() === 1) {
      this.refresh();
    }
  }

  private read(startPageNo: number, before: LoadedPages<Item> = NOTHING, onEnd?: () => void): void {
    this.running.unsubscribe();
    const isRefresh = startPageNo === 1 && this.shown().pageCount > 0;
    const failed = isRefresh ? this.failedRefresh : this.failedPage;
    this.failedPage.set(null);
    failed.set(null);
    this.loadingPageNo.set(startPageNo);
    this.running = this.loadPagesFrom(startPageNo, before)
      .pipe(
        finalize(() => {
          this.loadingPageNo.set(0);
          onEnd?.();
        }),
      )
      .subscribe({
        next: (read) => {
          if (startPageNo === 1) {
            this.notice.reset();
          }
          this.shown.update((shown) => (startPageNo === 1 ? read : this.joined(shown, read)));
        },
        error: (cause: unknown) => {
          failed.set(failureOf(cause));
          if (isRefresh && !(cause instanceof EmptyError)) {
            void this.notice.show(failed);
          }
        },
      });
  }

  private loadPagesFrom(
    pageNo: number,
    before: LoadedPages<Item>,
    soFar: LoadedPages<Item> = NOTHING,
  ): Observable<LoadedPages<Item>> {
    return defer(() => this.request(pageNo)).pipe(
      first(),
      switchMap(({ items = [], next }) => {
        const nextPageNo = typeof next === 'number' ? next : next ? pageNo + 1 : 0;
        const read = this.joined(soFar, { items, pageCount: 1, nextPageNo });
        return nextPageNo && !this.isEnough(read, before)
          ? this.loadPagesFrom(nextPageNo, before, read)
          : of(read);
      }),
    );
  }

  /** Whether enough pages are loaded: as many as before, and one more if the last entry of `before` is missing. */
  private isEnough({ items, pageCount }: LoadedPages<Item>, before: LoadedPages<Item>): boolean {
    // Continue until there is an entry: in an empty list, the member cannot scroll to load the next page.
    if (!items.length || pageCount < before.pageCount) {
      return false;
    }
    const [last] = before.items.slice(-1).map((item) => this.keyOf(item));
    return pageCount > before.pageCount || items.some((item) => this.keyOf(item) === last);
  }

  private joined(start: LoadedPages<Item>, next: LoadedPages<Item>): LoadedPages<Item> {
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
