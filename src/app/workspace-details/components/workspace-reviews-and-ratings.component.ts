import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { filter, switchMap } from 'rxjs';

import type { WorkspaceReview } from '../../reviews/review.model';
import { ReviewsService } from '../../reviews/reviews.service';
import { isGoodReply } from '../../core/api/reply';
import { FontWeight, ThemeColor } from '../../core/constants/ui';
import { ErrorService } from '../../core/errors/error.service';
import { handleApiErrors } from '../../core/errors/handle-api-errors';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';
import { reviewsForText } from '../review-texts';
import { ReviewSummaryBreakdownComponent } from './review-summary-breakdown.component';
import { ReviewsListComponent } from './reviews-list.component';
import {
  type ReviewsAndRatingsConfig,
  WorkspaceReviewsListModalComponent,
} from './workspace-reviews-list.modal';

const PREVIEW = 5;

/** Shows the ratings of a workspace, the first reviews, and a link to all of them. */
@Component({
  selector: 'app-workspace-reviews-and-ratings',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    LinkWithIconComponent,
    ReviewSummaryBreakdownComponent,
    ReviewsListComponent,
    WorkspaceReviewsListModalComponent,
  ],
  template: `
    <app-review-summary-breakdown [workspace]="config().workspace" />
    @if (reviews(); as reviews) {
      @if (heading()) {
        <h3>{{ heading() }}</h3>
      }
      <app-reviews-list
        [reviews]="reviews"
        [reviewAggregationLevel]="config().workspace.reviewSummary?.reviewAggregationLevel"
      />
      <app-link-with-icon [config]="readAll" (linkClick)="isModalOpen.set(true)" />
    }
    @defer (when isModalOpen()) {
      @if (isModalOpen()) {
        <app-workspace-reviews-list-modal
          [config]="config()"
          (modalDidDismiss)="isModalOpen.set(false)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-2);
    }
    h3 {
      margin: var(--app-space-3) 0 0;
      font: var(--app-type-name);
    }
  `,
})
export class WorkspaceReviewsAndRatingsComponent {
  readonly config = input.required<ReviewsAndRatingsConfig>();

  private readonly errors = inject(ErrorService);
  private readonly service = inject(ReviewsService);

  protected readonly readAll: LinkWithIconConfig = {
    data: { text: 'Read all reviews' },
    config: { showEllipsis: true, color: ThemeColor.PRIMARY, fontWeight: FontWeight.BOLD },
  };
  protected readonly heading = computed(() => reviewsForText(this.config().workspace));
  protected readonly reviews = signal<WorkspaceReview[] | null>(null);
  protected readonly isModalOpen = signal(false);

  constructor() {
    toObservable(this.config)
      .pipe(
        filter(({ workspace }) => Boolean(workspace.slug)),
        switchMap(({ workspace }) =>
          this.service
            .getWorkspaceReviewsList({
              workspaceSlug: workspace.slug,
              pageLimit: PREVIEW,
              pageNo: 1,
            })
            .pipe(handleApiErrors(this.errors)),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((reply) => {
        if (isGoodReply(reply)) {
          this.reviews.set(reply.data.reviews);
        }
      });
  }
}
