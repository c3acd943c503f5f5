import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  type TemplateRef,
  viewChild,
} from '@angular/core';

import { ListEnd, type PagedList } from '../../core/api/paged-list';
import { RefreshOverlayComponent } from '../refresh-overlay/refresh-overlay.component';

/**
 * Stands below the entries of a list and loads the next page when the member comes near, also when the list is too
 * short to scroll. Offers "Retry" if the next page fails to load.
 */
@Component({
  selector: 'app-list-end',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, RefreshOverlayComponent],
  template: `
    @switch (list().end()) {
      @case (ends.LOADING) {
        <ng-container [ngTemplateOutlet]="skeleton()" />
      }
      @case (ends.FAILED) {
        @defer (on immediate) {
          <app-refresh-overlay
            [statusCode]="list().failure()?.status"
            [reason]="list().failure()?.reason"
            [isFullPage]="false"
            (retry)="list().loadMore()"
          />
        }
      }
      @case (ends.MORE) {
        <i #end [class.far]="list().drawsGradually"></i>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    /* Lies over the last entries, so that the next page is loaded before the member reaches the end. */
    i {
      display: block;
      width: 1px;
      height: 250px;
      margin-top: -250px;
      pointer-events: none;
    }
    /* If the entries take long to draw, the next page loads six screens before the end of the list. */
    .far {
      height: 600vh;
      margin-top: -600vh;
    }
  `,
})
export class ListEndComponent {
  readonly list = input.required<PagedList<unknown, never[]>>();
  /** The skeleton of one entry, shown while the next page is loading. */
  readonly skeleton = input<TemplateRef<unknown>>();

  private readonly end = viewChild<ElementRef<HTMLElement>>('end');

  protected readonly ends = ListEnd;

  constructor() {
    effect((onCleanup) => {
      const list = this.list();
      const end = this.end();
      // Read the items to create a new observer after each page. The old one reports nothing if the end stays near.
      list.items();
      if (!end) {
        return;
      }
      const observer = new IntersectionObserver((entries) => {
        if (entries.at(-1)?.isIntersecting) {
          list.loadMore();
        }
      });
      observer.observe(end.nativeElement);
      onCleanup(() => {
        observer.disconnect();
      });
    });
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const injector = inject(Injector);
    void import('./keep-scroll-position').then(({ keepScrollPosition }) =>
      keepScrollPosition(host, () => this.list().items(), injector),
    );
  }
}
