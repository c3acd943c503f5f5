import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { map } from 'rxjs';

import type { WorkspaceReview } from '../../reviews/review.model';
import { ReviewsService } from '../../reviews/reviews.service';
import type { ReviewAggregationLevel } from '../../catalogue/discovery';
import type { Workspace } from '../../catalogue/workspace.model';
import { ListState, PagedList } from '../../core/api/paged-list';
import { isGoodReply } from '../../core/api/reply';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { ReviewAverageComponent } from './review-average.component';
import { ReviewsListComponent } from './reviews-list.component';

const PAGE_LIMIT = 10;

export interface ReviewsAndRatingsConfig {
  workspace: Workspace;
}

/** All reviews, page by page; when one fails the modal closes without a word. */
@Component({
  selector: 'app-workspace-reviews-list-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FullScreenModalComponent,
    IonContent,
    IonInfiniteScroll,
    ReviewAverageComponent,
    ReviewsListComponent,
  ],
  template: `
    <app-full-screen-modal heading="User Reviews" (closed)="modalDidDismiss.emit($event)">
      <ion-content>
        <main>
          @if (list.state() === states.LOADING) {
            <i style="width: 30%"></i>
            <i style="width: 60%"></i>
            <i style="height: 70px"></i>
            <i style="height: 70px"></i>
            <i style="height: 50px"></i>
          } @else {
            <h3>Overall Ratings</h3>
            <app-review-average [workspace]="config().workspace" [starSize]="12" />
            <app-reviews-list [reviews]="list.items()" [reviewAggregationLevel]="level()" />
          }
          @if (list.isLoadingMore()) {
            <i style="height: 70px"></i>
          }
        </main>
        <ion-infinite-scroll [disabled]="!list.hasMore()" (ionInfinite)="list.loadMore($event)" />
      </ion-content>
    </app-full-screen-modal>
  `,
  styles: `
    /* Without a height it never asks for more. */
    ion-infinite-scroll {
      height: 1px;
    }
    main {
      padding: var(--app-space-2) var(--app-space-4) var(--app-space-4);
    }
    h3 {
      margin: 0 0 var(--app-space-1);
      font: var(--app-type-name);
    }
    app-reviews-list {
      margin-top: var(--app-space-2);
    }
    i {
      display: block;
      height: 16px;
      margin-bottom: var(--app-space-3);
      border-radius: var(--app-corner-read);
      background: var(--app-line);
    }
  `,
})
export class WorkspaceReviewsListModalComponent implements OnInit {
  readonly config = input.required<ReviewsAndRatingsConfig>();
  readonly modalDidDismiss = output<ModalClosing>();

  private readonly reviews = inject(ReviewsService);
  private readonly modal = viewChild.required(FullScreenModalComponent);

  protected readonly states = ListState;
  protected readonly level = signal<ReviewAggregationLevel | undefined>(undefined);
  protected readonly list = new PagedList<WorkspaceReview>((pageNo) =>
    this.reviews
      .getWorkspaceReviewsList({
        workspaceSlug: this.config().workspace.slug,
        pageLimit: PAGE_LIMIT,
        pageNo,
      })
      .pipe(
        map((reply) => {
          if (!isGoodReply(reply)) {
            return null;
          }
          const { reviews, reviewAggregationLevel, paginationParam } = reply.data;
          if (pageNo === 1) {
            this.level.set(reviewAggregationLevel);
          }
          return { items: reviews, next: paginationParam?.next };
        }),
      ),
  );

  constructor() {
    effect(() => {
      if (this.list.failure()) {
        void this.modal().close();
      }
    });
  }

  ngOnInit(): void {
    this.list.load();
  }
}
