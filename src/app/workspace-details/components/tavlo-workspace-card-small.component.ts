import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { parseDistance } from '../../catalogue/distance';
import type { Workspace } from '../../catalogue/workspace.model';
import { parseConnectivityDetails } from '../../catalogue/workspaces-parser';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { CardLinkDirective } from '../../ui/feedback/card-link.directive';
import { WorkspaceRatingTagComponent } from '../../listings/components/workspace-rating-tag.component';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { FILLER_IMAGE } from '../../ui/pictures/image-loader';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';

export interface TavloSmallCardConfig {
  workspace: Workspace;
}

/** A small card for a workspace with desks. */
@Component({
  selector: 'app-tavlo-workspace-card-small',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CardLinkDirective,
    IconComponent,
    ResizedImagePreloaderDirective,
    UiFeedbackDirective,
    WorkspaceRatingTagComponent,
  ],
  templateUrl: './tavlo-workspace-card-small.component.html',
  styleUrl: './workspace-card-small.css',
})
export class TavloWorkspaceCardSmallComponent {
  readonly config = input.required<TavloSmallCardConfig>();
  readonly cardClickEvent = output<Workspace>();

  protected readonly icons = CommonIconsUrls;
  protected readonly feedbackColor = ThemeColorCodes.GREY;
  protected readonly filler = FILLER_IMAGE;
  protected readonly workspace = computed(() => this.config().workspace);
  protected readonly view = computed(() => {
    const { distance, directions, location, region } = this.workspace();
    return {
      distanceLabel: parseDistance(distance),
      address: [location, region].filter(Boolean).join(', '),
      ...parseConnectivityDetails(directions),
    };
  });
}
