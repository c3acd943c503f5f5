import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import type { ReviewSummary, WorkspaceTag } from '../../catalogue/workspace.model';
import { ThemeColorCodes } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import type { CardBanner } from '../workspace-card-texts';
import { CardBannerComponent } from './card-banner.component';
import { CardLinkDirective } from '../../ui/feedback/card-link.directive';
import {
  type WorkspaceCardImageCarouselConfig,
  WorkspaceCardImageCarouselComponent,
} from './workspace-card-image-carousel.component';
import { WorkspaceRatingTagComponent } from './workspace-rating-tag.component';
import { WorkspaceTagsComponent } from './workspace-tags.component';

/** The common part of the large cards for desks and for meeting rooms: a link with photos, tags and other content. */
@Component({
  selector: 'app-workspace-card-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CardBannerComponent,
    CardLinkDirective,
    UiFeedbackDirective,
    WorkspaceCardImageCarouselComponent,
    WorkspaceRatingTagComponent,
    WorkspaceTagsComponent,
  ],
  template: `
    <article class="raised" appCardLink [attr.aria-label]="label()" (opened)="opened.emit()">
      <div class="photos">
        <app-workspace-card-image-carousel
          [config]="photos()"
          (shareWorkspaceEvent)="shared.emit()"
          (shortlistToggleWorkspaceEvent)="heartTapped.emit()"
        />
        @if (banner(); as banner) {
          <app-card-banner [config]="banner" />
        }
      </div>
      <div class="facts" appUiFeedback [feedbackColor]="feedbackColor">
        @if (tags().length || review()) {
          <app-workspace-tags [tags]="tags()">
            @if (review(); as review) {
              <app-workspace-rating-tag [reviewSummary]="review" />
            }
          </app-workspace-tags>
        }
        <ng-content />
      </div>
    </article>
  `,
  styleUrl: './workspace-card-frame.css',
})
export class WorkspaceCardFrameComponent {
  /** For screen readers. */
  readonly label = input.required<string>();
  readonly photos = input.required<WorkspaceCardImageCarouselConfig>();
  readonly banner = input<CardBanner | null>(null);
  readonly tags = input<readonly WorkspaceTag[]>([]);
  readonly review = input<ReviewSummary>();
  readonly opened = output();
  readonly shared = output();
  readonly heartTapped = output();

  protected readonly feedbackColor = ThemeColorCodes.GREY;
}
