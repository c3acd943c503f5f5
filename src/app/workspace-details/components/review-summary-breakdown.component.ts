import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { Workspace } from '../../catalogue/workspace.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import { getTransformedBreakdown } from '../review-texts';
import { ReviewAverageComponent } from './review-average.component';

/** How a workspace is rated, with a bar for each number of stars. */
@Component({
  selector: 'app-review-summary-breakdown',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, ReviewAverageComponent],
  template: `
    <app-review-average [workspace]="workspace()" />
    @for (row of rows(); track row.ratingValue) {
      <div class="row">
        <app-icon [src]="star" aria-label="Stars" />
        <span>{{ row.ratingValue }}</span>
        <div class="bar"><div [style.width.%]="row.percentage"></div></div>
        <span class="share">{{ row.percentage }}%</span>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-2);
      font: var(--app-type-small);
    }
    .row {
      display: flex;
      align-items: center;
      gap: var(--app-space-1);
    }
    .bar {
      flex: 1;
      height: 6px;
      margin: 0 var(--app-space-2);
      overflow: hidden;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
    }
    .bar div {
      height: 100%;
      background: var(--ion-color-warning);
    }
    .share {
      min-width: 32px;
      text-align: end;
      color: var(--app-ink-2);
    }
  `,
})
export class ReviewSummaryBreakdownComponent {
  readonly workspace = input.required<Workspace>();

  protected readonly star = CommonIconsUrls.STAR_FILLED;
  protected readonly rows = computed(() =>
    getTransformedBreakdown(this.workspace().reviewSummary?.breakdown),
  );
}
