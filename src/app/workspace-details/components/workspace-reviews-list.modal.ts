import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import type { WorkspaceReview } from '../../reviews/review.model';
import { ReviewsService } from '../../reviews/reviews.service';
import type { ReviewAggregationLevel } from '../../catalogue/discovery';
import type { Workspace } from '../../catalogue/workspace.model';
import { PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { ReviewAverageComponent } from './review-average.component';
import { ReviewsListComponent } from './reviews-list.component';

const PAGE_LIMIT = 10;

export interface ReviewsAndRatingsConfig {
  workspace: Workspace;
}

/** Shows all reviews of a workspace, and loads them page by page. */
@Component({
  selector: 'app-workspace-reviews-list-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FullScreenModalComponent,
    IonContent,
    PagedListComponent,
    ReviewAverageComponent,
    ReviewsListComponent,
  ],
  template: `
    <app-full-screen-modal heading="User Reviews" (closed)="modalDidDismiss.emit($event)">
      <ion-content>
        <div class="body">
          <h3>Overall Ratings</h3>
          <app-review-average [workspace]="config().workspace" [starSize]="12" />
          <app-paged-list [list]="list">
            <ng-template #firstSkeleton>
              <div class="skeleton">
                <i style="width: 30%"></i>
                <i style="width: 60%"></i>
                <i style="height: 70px"></i>
                <i style="height: 70px"></i>
                <i style="height: 50px"></i>
              </div>
            </ng-template>
            <ng-template #skeleton><i class="skeleton" style="height: 70px"></i></ng-template>
            <app-reviews-list [reviews]="list.items()" [reviewAggregationLevel]="level()" />
          </app-paged-list>
        </div>
      </ion-content>
    </app-full-screen-modal>
  `,
  styles: `
    .body {
      padding: var(--app-space-2) var(--app-space-4) var(--app-space-4);
    }
    h3 {
      margin: 0 0 var(--app-space-1);
      font: var(--app-type-name);
    }
    app-review-average {
      display: block;
      margin-bottom: var(--app-space-2);
    }
  `,
})
export class WorkspaceReviewsListModalComponent implements OnInit {
  readonly config = input.required<ReviewsAndRatingsConfig>();
  readonly modalDidDismiss = output<ModalClosing>();

  private readonly reviews = inject(ReviewsService);

  protected readonly level = signal<ReviewAggregationLevel | undefined>(undefined);
  protected readonly list = new PagedList<WorkspaceReview>((pageNo) =>
    dataOf(
      this.reviews.getWorkspaceReviewsList({
        workspaceSlug: this.config().workspace.slug,
        pageLimit: PAGE_LIMIT,
        pageNo,
      }),
    ).pipe(
      map(({ reviews, reviewAggregationLevel, paginationParam }) => {
        if (pageNo === 1) {
          this.level.set(reviewAggregationLevel);
        }
        return { items: reviews, next: !!paginationParam?.next };
      }),
    ),
  );

  ngOnInit(): void {
    this.list.load();
  }
}
