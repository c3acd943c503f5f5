import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import type { Workspace } from '../../catalogue/workspace.model';
import {
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { ProductType } from '../../core/constants/product-type';
import { ThemeColorCodes, UiSize } from '../../core/constants/ui';
import { CardLinkDirective } from '../../ui/feedback/card-link.directive';
import { WorkspaceCardPricingInfoComponent } from '../../listings/components/workspace-card-pricing-info.component';
import type { WorkspaceCardPricingConfig } from '../../listings/components/workspace-card-pricing.model';
import { WorkspaceRatingTagComponent } from '../../listings/components/workspace-rating-tag.component';
import { WorkspaceTagsComponent } from '../../listings/components/workspace-tags.component';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { FILLER_IMAGE } from '../../ui/pictures/image-loader';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';

export interface MeetingRoomSmallCardConfig {
  workspace: Workspace;
}

/** A small card for the first meeting room of a workspace. */
@Component({
  selector: 'app-meeting-room-workspace-card-small',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CardLinkDirective,
    ResizedImagePreloaderDirective,
    UiFeedbackDirective,
    WorkspaceCardPricingInfoComponent,
    WorkspaceRatingTagComponent,
    WorkspaceTagsComponent,
  ],
  template: `
    @let room = view();
    <article
      class="raised"
      appUiFeedback
      [feedbackColor]="feedbackColor"
      appCardLink
      (opened)="cardClickEvent.emit(config().workspace)"
    >
      <div class="picture">
        @if (room.picture; as picture) {
          <img [appResizedImage]="picture" alt="" />
        } @else {
          <img class="resized-image" [src]="filler" alt="" />
        }
      </div>
      <div class="facts">
        <span class="cut">{{ room.seaterLabel }}</span>
        <h4>{{ room.displayName }}</h4>
        <span class="cut">{{ room.address }}</span>
        @if (room.tags.length || room.reviewSummary) {
          <app-workspace-tags [tags]="room.tags">
            @if (room.reviewSummary; as reviewSummary) {
              <app-workspace-rating-tag [reviewSummary]="reviewSummary" [compact]="true" />
            }
          </app-workspace-tags>
        }
        <app-workspace-card-pricing-info [config]="room.pricing" />
      </div>
    </article>
  `,
  styleUrl: './workspace-card-small.css',
})
export class MeetingRoomWorkspaceCardSmallComponent {
  readonly config = input.required<MeetingRoomSmallCardConfig>();
  readonly cardClickEvent = output<Workspace>();

  protected readonly feedbackColor = ThemeColorCodes.GREY;
  protected readonly filler = FILLER_IMAGE;
  protected readonly view = computed(() => {
    const { workspace } = this.config();
    const room = workspace.meetingroominventories?.[0];
    const pricing: WorkspaceCardPricingConfig = {
      showCta: false,
      size: UiSize.SMALL,
      pricePlan: room,
      spaceType: workspace.spaceType,
      product: ProductType.MEETING_ROOM,
    };
    return {
      displayName: getWorkspaceDisplayName(workspace),
      seaterLabel: room?.capacity ? getMeetingRoomSeaterLabel([room]) : '',
      address: [workspace.location, workspace.region].filter(Boolean).join(', '),
      picture: room?.images?.[0]?.url,
      tags: workspace.meetingroomworkspace?.tags?.product ?? [],
      reviewSummary: workspace.reviewSummary,
      pricing,
    };
  });
}
