import { computed, DestroyRef, inject, type Signal, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import {
  defer,
  EMPTY,
  expand,
  finalize,
  first,
  map,
  type Observable,
  Subscription,
  tap,
} from 'rxjs';

import { drawnGradually } from '../common/drawn-gradually';
import { failedStatusOf } from '../errors/connection-lost';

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
  /** While a member reads on, new entries push others on to the next page: what is known by this is shown once. */
  keyOf?(item: Item): unknown;
}

/**
 * A list that the server delivers page by page. `app-paged-list` shows it and asks for further pages:
 *
 *     tickets = new PagedList((pageNo, status: TicketStatus) => this.support.getTickets(…));
 *     this.tickets.load(TicketStatus.OPEN);
 *     <app-paged-list [list]="tickets">
 *
 * The loader gives null, or nothing, for a refused page; like an error it leaves the list as it was.
 */
export class PagedList<Item, Choice extends unknown[] = []> {
  private running = Subscription.EMPTY;
  private request: (pageNo: number) => Observable<ListPage<Item> | null> = () => EMPTY;

  private readonly loaded = signal<readonly Item[]>([]);
  /** 0 after the last page. */
  private readonly nextPageNo = signal(1);
  /** 0 while nothing is under way. A new list counts as loading, so that "empty" never flashes. */
  private readonly loadingPageNo = signal(1);
  private readonly failed = signal<{ pageNo: number; cause: unknown } | null>(null);

  readonly items: Signal<readonly Item[]>;
  readonly areHeavy: boolean;
  /** Reading it again failed, and further pages that came since do not make up for that. */
  isOutdated = false;
  /** Of a page that did not come: 0 without a connection, null when the server refused it. */
  readonly failedStatus = computed(() => failedStatusOf(this.failed()?.cause));
  readonly state = computed<ListState>(() => {
    if (this.loaded().length) {
      return ListState.CONTENT;
    }
    if (this.loadingPageNo()) {
      return ListState.LOADING;
    }
    return this.failed() ? ListState.FAILED : ListState.EMPTY;
  });
  readonly end = computed<ListEnd>(() => {
    const isDrawn = this.items().length === this.loaded().length;
    if (!isDrawn || !this.nextPageNo() || this.loadingPageNo() === 1) {
      return ListEnd.NONE;
    }
    if (this.loadingPageNo()) {
      return ListEnd.LOADING;
    }
    return this.failed()?.pageNo === this.nextPageNo() ? ListEnd.FAILED : ListEnd.MORE;
  });

  constructor(
    private readonly loadPage: (
      pageNo: number,
      ...choice: Choice
    ) => Observable<ListPage<Item> | null>,
    private readonly options: ListOptions<Item> = {},
  ) {
    this.areHeavy = options.areHeavy === true;
    this.items = options.areHeavy ? drawnGradually(this.loaded) : this.loaded.asReadonly();
    inject(DestroyRef).onDestroy(() => {
      this.running.unsubscribe();
    });
  }

  /** Starts again with another tab, filter or city; what is still coming for the old one is dropped. */
  load(...choice: Choice): void {
    this.clear();
    this.request = (pageNo) => this.loadPage(pageNo, ...choice);
    this.refresh();
  }

  /** Reads the same choice again and keeps what is on the screen until the reply is there. */
  refresh(refresher?: RefresherCustomEvent): void {
    if (!this.loaded().length) {
      this.nextPageNo.set(1);
    }
    this.receive(1, () => void refresher?.target.complete());
  }

  /** The page after the last one that came, be it the first. */
  loadMore(): void {
    if (!this.loadingPageNo() && this.nextPageNo()) {
      this.receive(this.nextPageNo());
    }
  }

  /** As new: nothing is known of it until it is loaded again. */
  clear(): void {
    this.running.unsubscribe();
    this.loaded.set([]);
    this.nextPageNo.set(1);
    this.loadingPageNo.set(1);
    this.failed.set(null);
  }

  /** For entries that change, come or go without a request. */
  update(change: (items: readonly Item[]) => readonly Item[]): void {
    this.loaded.update(change);
  }

  /** For what the server has just done: a first page still on its way may not know of it, and is asked for again. */
  updateSaved(change: (items: readonly Item[]) => readonly Item[]): void {
    this.update(change);
    if (!this.running.closed && this.loadingPageNo() === 1) {
      this.receive(1);
    }
  }

  private receive(startPageNo: number, onEnd?: () => void): void {
    this.running.unsubscribe();
    this.running = this.ask(startPageNo)
      .pipe(
        // An empty page shows nothing to scroll past, so the next one follows at once.
        expand(({ items }) =>
          items.length || !this.nextPageNo() ? EMPTY : this.ask(this.nextPageNo()),
        ),
        finalize(() => {
          this.loadingPageNo.set(0);
          onEnd?.();
        }),
      )
      .subscribe({
        error: (cause: unknown) => {
          const pageNo = this.loadingPageNo();
          this.isOutdated ||= pageNo === 1;
          this.failed.set({ pageNo, cause });
        },
      });
  }

  private ask(pageNo: number): Observable<Required<ListPage<Item>>> {
    return defer(() => {
      this.loadingPageNo.set(pageNo);
      this.failed.set(null);
      return this.request(pageNo);
    }).pipe(
      first((page) => page !== null),
      map(({ items = [], next }) => ({ items, next })),
      tap(({ items, next }) => {
        this.isOutdated &&= pageNo > 1;
        const earlier = pageNo === 1 ? [] : this.loaded();
        const known = new Set(earlier.map((item) => this.keyOf(item)));
        this.loaded.set([...earlier, ...items.filter((item) => !known.has(this.keyOf(item)))]);
        this.nextPageNo.set(typeof next === 'number' ? next : next ? pageNo + 1 : 0);
      }),
    );
  }

  private keyOf(item: Item): unknown {
    return this.options.keyOf?.(item) ?? JSON.stringify(item);
  }
}
