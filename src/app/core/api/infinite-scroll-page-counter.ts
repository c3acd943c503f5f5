import { Injectable } from '@angular/core';
import type { InfiniteScrollCustomEvent } from '@ionic/angular';
import { BehaviorSubject, type Observable } from 'rxjs';

export interface PageState {
  /** The page to load, from 1. */
  pageNo: number;
  /** The scroll that asked for it. */
  scrollEvent?: InfiniteScrollCustomEvent;
}

/** Counts the pages of one list; every screen provides its own. `PagedList` does the rest. */
@Injectable()
export class InfiniteScrollService {
  private readonly page = new BehaviorSubject<PageState>({ pageNo: 1 });
  readonly infiniteScroll$: Observable<PageState> = this.page.asObservable();
  private disabled = false;

  loadMore(scrollEvent?: InfiniteScrollCustomEvent): void {
    if (this.disabled) {
      this.complete(scrollEvent, { disable: true });
    } else {
      this.page.next({ pageNo: this.page.value.pageNo + 1, scrollEvent });
    }
  }

  /** A control that was switched off stays off: its screen switches it on again. */
  reset(): void {
    this.disabled = false;
    this.page.next({ pageNo: 1 });
  }

  complete(scrollEvent?: InfiniteScrollCustomEvent, { disable = false } = {}): void {
    this.disabled ||= disable;
    if (scrollEvent) {
      void scrollEvent.target.complete();
      scrollEvent.target.disabled ||= disable;
    }
  }
}
