import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { WorkspaceReview } from '../../reviews/review.model';
import { ReviewAggregationLevel } from '../../catalogue/discovery';
import { getWorkspaceDisplayName } from '../../catalogue/workspaces-parser';
import { formatDate } from '../../core/time/date-format';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import { getProductTypeText } from '../review-texts';

function faceFor(rating: number): string {
  if (rating === 3) {
    return CommonIconsUrls.NEUTRAL_FACE;
  }
  return rating > 3 ? CommonIconsUrls.HAPPY_FACE : CommonIconsUrls.SAD_FACE;
}

@Component({
  selector: 'app-reviews-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  templateUrl: './reviews-list.component.html',
  styles: `
    :host {
      display: block;
      font: var(--app-type-body);
    }
    article {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-2);
      padding: var(--app-space-3) 0;
    }
    article + article {
      border-top: 1px dashed var(--app-line);
    }
    .first {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--app-space-1) var(--app-space-2);
    }
    .rating {
      display: flex;
      align-items: center;
      gap: var(--app-space-1);
      padding: var(--app-space-1) var(--app-space-2);
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
      font: var(--app-type-tag);
    }
    strong {
      font-weight: 600;
    }
    .quiet,
    .place {
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    .product {
      padding-left: var(--app-space-2);
      border-left: 1px solid var(--app-line);
    }
    p {
      margin: 0;
      overflow-wrap: anywhere;
    }
    .tags {
      display: flex;
      gap: var(--app-space-1);
      color: var(--app-ink-2);
    }
    .tags app-icon {
      flex: none;
      margin-top: 2px;
      font-size: 1rem;
    }
  `,
})
export class ReviewsListComponent {
  readonly reviews = input.required<readonly WorkspaceReview[]>();
  readonly reviewAggregationLevel = input<ReviewAggregationLevel>();

  protected readonly icons = CommonIconsUrls;
  /** Whether the reviews are about all workspaces of a brand. Each review then names its workspace. */
  protected readonly isBrandLevel = computed(
    () => this.reviewAggregationLevel() === ReviewAggregationLevel.WORKSPACE_BRAND,
  );
  protected readonly items = computed(() =>
    this.reviews().map((review) => ({
      ratingValue: review.ratingValue,
      userName: review.user?.name,
      date: formatDate(review.timestamp, 'DD MMM, YYYY'),
      product: getProductTypeText(review.product),
      brandName: review.workspaceBrand?.name,
      workspaceName: review.workspace && getWorkspaceDisplayName(review.workspace),
      tags: review.selectedTags?.map(({ title }) => title).join(', '),
      face: faceFor(review.ratingValue),
      comment: review.comment,
    })),
  );
}
