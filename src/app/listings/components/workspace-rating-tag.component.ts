import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { ReviewSummary } from '../../catalogue/workspace.model';
import { reviewCountText } from '../../catalogue/workspaces-parser';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';

/** "★ 4.6 (1,284 Reviews)" */
@Component({
  selector: 'app-workspace-rating-tag',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <app-icon [src]="icon" aria-label="Rating" />
    {{ reviewSummary().averageRatingValue }}
    @if (!compact()) {
      {{ reviewCountText(reviewSummary()) }}
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: var(--app-space-1);
      min-height: 20px;
      padding: 0 var(--app-space-2);
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-read);
      background: var(--app-card);
      font: var(--app-type-tag);
      white-space: nowrap;
      color: var(--app-ink);
    }
    app-icon {
      font-size: 0.875rem;
    }
  `,
})
export class WorkspaceRatingTagComponent {
  readonly reviewSummary = input.required<ReviewSummary>();
  readonly compact = input(false);

  protected readonly icon = CommonIconsUrls.STAR_FILLED;
  protected readonly reviewCountText = reviewCountText;
}
