import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  input,
  type TemplateRef,
  viewChild,
} from '@angular/core';

import { ListEnd, type PagedList } from '../../core/api/paged-list';
import { RefreshOverlayComponent } from '../refresh-overlay/refresh-overlay.component';

/**
 * Stands below the entries of a list and brings its further pages when it is near, also in a list too
 * short to scroll. A page that fails offers another try.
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
        <i #end [class.far]="list().areHeavy"></i>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    /* Reaches up over the last entries, so that the next page is there before the member is. */
    i {
      display: block;
      width: 1px;
      height: 250px;
      margin-top: -250px;
      pointer-events: none;
    }
    /* For heavy entries, which also need time to be drawn. */
    .far {
      height: 600vh;
      margin-top: -600vh;
    }
  `,
})
export class ListEndComponent {
  readonly list = input.required<PagedList<unknown, never[]>>();
  /** Of one entry, while a further page is on its way. */
  readonly skeleton = input<TemplateRef<unknown>>();

  private readonly end = viewChild<ElementRef<HTMLElement>>('end');

  protected readonly ends = ListEnd;

  constructor() {
    effect((onCleanup) => {
      const list = this.list();
      const end = this.end();
      // An observer tells only of changes, so each page that came is measured anew.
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
  }
}
