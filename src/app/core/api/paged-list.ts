import { computed, DestroyRef, inject, signal } from '@angular/core';
import type { InfiniteScrollCustomEvent, RefresherCustomEvent } from '@ionic/angular';
import {
  catchError,
  defer,
  EMPTY,
  expand,
  finalize,
  first,
  type Observable,
  skip,
  Subscription,
  tap,
} from 'rxjs';

import { InfiniteScrollService, type PageState } from './infinite-scroll-page-counter';

/** How a reply tells of further pages. */
export interface PaginationParam {
  /** The number of the next page or just true; absent or empty on the last one. */
  next?: number | boolean | null;
  /** Of all results. */
  count?: number;
}

export interface ListPage<Item> {
  items: readonly Item[];
  next: PaginationParam['next'];
}

export const ListState = {
  LOADING: 'LOADING',
  CONTENT: 'CONTENT',
  EMPTY: 'EMPTY',
  FAILED: 'FAILED',
} as const;
export type ListState = (typeof ListState)[keyof typeof ListState];

/**
 * A list that the server delivers page by page, from the member's choice to the scroll spinner:
 *
 *     tickets = new PagedList((pageNo, status: TicketStatus) => this.support.getTickets(…));
 *     this.tickets.load(TicketStatus.OPEN);
 *     <ion-infinite-scroll (ionInfinite)="tickets.loadMore($event)">
 *
 * The loader gives null, or nothing, for a refused page; like an error it leaves the list as it was.
 */
export class PagedList<Item, Choice extends unknown[] = []> {
  private readonly counter = new InfiniteScrollService();
  private loading = Subscription.EMPTY;
  private request: (pageNo: number) => Observable<ListPage<Item> | null> = () => EMPTY;
  private refresher?: RefresherCustomEvent;
  private scroll?: HTMLIonInfiniteScrollElement;

  private readonly loaded = signal<readonly Item[]>([]);
  /** 0 after the last page. */
  private readonly nextPageNo = signal(1);
  /** 0 while nothing is under way. A new list counts as loading, so that "empty" never flashes. */
  private readonly loadingPageNo = signal(1);
  private readonly lastFailure = signal<unknown>(null);

  readonly items = this.loaded.asReadonly();
  /** What went wrong with the latest page, the first or a further one. */
  readonly failure = this.lastFailure.asReadonly();
  readonly hasMore = computed(() => this.nextPageNo() > 0);
  readonly state = computed<ListState>(() => {
    if (this.loaded().length) {
      return ListState.CONTENT;
    }
    if (this.loadingPageNo()) {
      return ListState.LOADING;
    }
    return this.lastFailure() ? ListState.FAILED : ListState.EMPTY;
  });
  readonly isLoadingMore = computed(
    () => this.state() === ListState.CONTENT && this.loadingPageNo() > 1,
  );

  constructor(
    private readonly loadPage: (
      pageNo: number,
      ...choice: Choice
    ) => Observable<ListPage<Item> | null>,
  ) {
    this.counter.infiniteScroll$.pipe(skip(1)).subscribe((page) => {
      this.loading = this.loadFrom(page).subscribe();
    });
    inject(DestroyRef).onDestroy(() => {
      this.loading.unsubscribe();
    });
  }

  /** Starts again with another tab, filter or city; what is still coming for the old one is dropped. */
  load(...choice: Choice): void {
    this.request = (pageNo) => this.loadPage(pageNo, ...choice);
    this.loaded.set([]);
    this.nextPageNo.set(1);
    this.refresh();
  }

  /** Reads the same choice again and keeps what is on the screen until the reply is there. */
  refresh(refresher?: RefresherCustomEvent): void {
    this.loading.unsubscribe();
    this.refresher = refresher;
    if (this.scroll) {
      this.scroll.disabled = false;
    }
    this.counter.reset();
  }

  /** Without an event it tries a failed page again. */
  loadMore(scrollEvent?: InfiniteScrollCustomEvent): void {
    this.scroll = scrollEvent?.target ?? this.scroll;
    if (this.loadingPageNo() || !this.hasMore()) {
      this.counter.complete(scrollEvent);
    } else {
      this.counter.loadMore(scrollEvent);
    }
  }

  /** For entries that change, come or go without a request. */
  update(change: (items: readonly Item[]) => readonly Item[]): void {
    this.loaded.update(change);
  }

  private loadFrom({ pageNo, scrollEvent }: PageState): Observable<unknown> {
    const refresher = this.refresher;
    this.refresher = undefined;
    // The counter has moved on even when the page it asked for never came.
    return this.receive(pageNo === 1 ? 1 : this.nextPageNo()).pipe(
      // An empty page leaves nothing to scroll to, so the next one follows at once.
      expand(({ items }) =>
        items.length || !this.hasMore() ? EMPTY : this.receive(this.nextPageNo()),
      ),
      catchError((failure: unknown) => {
        this.lastFailure.set(failure);
        return EMPTY;
      }),
      finalize(() => {
        this.loadingPageNo.set(0);
        this.counter.complete(scrollEvent, { disable: !this.hasMore() });
        void refresher?.target.complete();
      }),
    );
  }

  private receive(pageNo: number): Observable<ListPage<Item>> {
    return defer(() => {
      this.loadingPageNo.set(pageNo);
      this.lastFailure.set(null);
      return this.request(pageNo);
    }).pipe(
      first((page) => page !== null),
      tap(({ items, next }) => {
        this.loaded.update((earlier) => (pageNo === 1 ? items : [...earlier, ...items]));
        this.nextPageNo.set(typeof next === 'number' ? next : next ? pageNo + 1 : 0);
      }),
    );
  }
}
