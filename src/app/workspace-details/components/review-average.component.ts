import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ReviewAggregationLevel } from '../../catalogue/discovery';
import type { Workspace } from '../../catalogue/workspace.model';
import { reviewCountText } from '../../catalogue/workspaces-parser';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';

/** The average rating, and which workspaces it covers. */
@Component({
  selector: 'app-review-average',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (workspace().reviewSummary; as summary) {
      <p>
        <app-icon [src]="star" [style.font-size.px]="starSize()" aria-label="Rating" />
        <strong>{{ summary.averageRatingValue }}</strong> {{ reviewCountText(summary) }}
      </p>
      <p class="scope">
        Average rating for
        @switch (summary.reviewAggregationLevel) {
          @case (levels.WORKSPACE) {
            this workspace
          }
          @case (levels.WORKSPACE_BRAND) {
            all workspaces of <strong>{{ workspace().workspaceBrand?.name }}</strong>
          }
        }
      </p>
    }
  `,
  styles: `
    p {
      margin: 0;
      font: var(--app-type-body);
    }
    strong {
      font-weight: 600;
    }
    app-icon {
      margin-right: var(--app-space-1);
      vertical-align: -2px;
    }
    .scope {
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
})
export class ReviewAverageComponent {
  readonly workspace = input.required<Workspace>();
  readonly starSize = input(16);

  protected readonly star = CommonIconsUrls.STAR_FILLED;
  protected readonly levels = ReviewAggregationLevel;
  protected readonly reviewCountText = reviewCountText;
}
