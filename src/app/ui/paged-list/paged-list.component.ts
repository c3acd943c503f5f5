import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  contentChild,
  input,
  output,
  type TemplateRef,
} from '@angular/core';

import { ListState, type PagedList } from '../../core/api/paged-list';
import { NullStateComponent, type NullStateConfig } from '../null-state/null-state.component';
import { RefreshOverlayComponent } from '../refresh-overlay/refresh-overlay.component';
import { ListEndComponent } from './list-end.component';

/**
 * Shows everything around the entries of a list: skeletons, further pages, and a text and a button when the list is
 * empty or has failed to load.
 *
 *     <app-paged-list [list]="tickets" [emptyState]="noTickets" (emptyStateClick)="openChat()">
 *       <ng-template #skeleton><app-ticket-card-shimmer /></ng-template>
 *       @for (ticket of tickets.items(); track ticket._id) { <app-ticket-card [ticket]="ticket" /> }
 *     </app-paged-list>
 */
@Component({
  selector: 'app-paged-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListEndComponent, NgTemplateOutlet, NullStateComponent, RefreshOverlayComponent],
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
        <app-list-end [list]="list()" [skeleton]="skeleton()" />
      }
      @case (states.FAILED) {
        @defer (on immediate) {
          <app-refresh-overlay
            [statusCode]="list().failure()?.status"
            [reason]="list().failure()?.reason"
            [problem]="problem()"
            [isFullPage]="true"
            (retry)="list().loadMore()"
          />
        }
      }
      @default {
        @defer (on immediate) {
          <app-null-state [config]="emptyState()" (nullStateBtnClick)="emptyStateClick.emit()" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PagedListComponent {
  readonly list = input.required<PagedList<unknown, never[]>>();
  readonly emptyState = input<NullStateConfig>();
  readonly emptyStateClick = output();
  /** Says that the list did not load. Shown when the server gives no reason, but not when the connection is lost. */
  readonly problem = input<string>();

  /** The skeleton of one entry. */
  protected readonly skeleton = contentChild<TemplateRef<unknown>>('skeleton');
  /** The skeleton of the whole list. When absent, `skeleton` is shown four times. */
  protected readonly firstSkeleton = contentChild<TemplateRef<unknown>>('firstSkeleton');

  protected readonly states = ListState;
}
