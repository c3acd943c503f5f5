import { NgTemplateOutlet } from '@angular/common';
import type { HttpErrorResponse } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  effect,
  type ElementRef,
  input,
  output,
  type TemplateRef,
  viewChild,
} from '@angular/core';

import { ListEnd, ListState, type PagedList } from '../../core/api/paged-list';
import { NullStateComponent, type NullStateConfig } from '../null-state/null-state.component';
import { RefreshOverlayComponent } from '../refresh-overlay/refresh-overlay.component';

/** Cards that come late have grown to their height by then. */
const REST_DELAY = 500;

/**
 * All that surrounds the entries of a list: skeletons, "none", what failed with another try, and the
 * further pages, which come when the end is near, also in a list too short to scroll.
 *
 *     <app-paged-list [list]="tickets" [none]="noTickets" (noneClick)="openChat()">
 *       <ng-template #skeleton><app-ticket-card-shimmer /></ng-template>
 *       @for (ticket of tickets.items(); track ticket._id) { <app-ticket-card [ticket]="ticket" /> }
 *     </app-paged-list>
 */
@Component({
  selector: 'app-paged-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, NullStateComponent, RefreshOverlayComponent],
  template: `
    @switch (list().state()) {
      @case (states.LOADING) {
        @if (firstSkeleton(); as template) {
          <ng-container [ngTemplateOutlet]="template" />
        } @else {
          @for (entry of [1, 2, 3, 4]; track entry) {
            <ng-container [ngTemplateOutlet]="skeleton()" />
          }
        }
      }
      @case (states.CONTENT) {
        <ng-content />
        @switch (list().end()) {
          @case (ends.LOADING) {
            <ng-container [ngTemplateOutlet]="skeleton()" />
          }
          @case (ends.FAILED) {
            <app-refresh-overlay
              [statusCode]="failedStatus()"
              [isFullPage]="false"
              (retry)="list().loadMore()"
            />
          }
          @case (ends.MORE) {
            <i #end></i>
          }
        }
      }
      @case (states.FAILED) {
        <app-refresh-overlay
          [statusCode]="failedStatus()"
          [isFullPage]="true"
          (retry)="list().loadMore()"
        />
      }
      @default {
        <app-null-state [config]="none()" (nullStateBtnClick)="noneClick.emit()" />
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
  `,
})
export class PagedListComponent {
  readonly list = input.required<PagedList<unknown, never[]>>();
  /** Stands in place of a list without entries. */
  readonly none = input<NullStateConfig>();
  readonly noneClick = output();

  /** Of one entry. */
  protected readonly skeleton = contentChild<TemplateRef<unknown>>('skeleton');
  /** Of a whole screen, where four entries don't do. */
  protected readonly firstSkeleton = contentChild<TemplateRef<unknown>>('firstSkeleton');
  private readonly endOfList = viewChild<ElementRef<HTMLElement>>('end');

  protected readonly states = ListState;
  protected readonly ends = ListEnd;
  protected readonly failedStatus = computed(
    () => (this.list().failure() as Partial<HttpErrorResponse> | null)?.status ?? null,
  );

  constructor() {
    effect((onCleanup) => {
      const list = this.list();
      const end = this.endOfList();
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
      const timer = setTimeout(() => {
        observer.observe(end.nativeElement);
      }, REST_DELAY);
      onCleanup(() => {
        clearTimeout(timer);
        observer.disconnect();
      });
    });
  }
}
