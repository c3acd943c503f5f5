import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { parseDistance } from '../../catalogue/distance';
import {
  getFormattedWorkspaceLocation,
  getMeetingRoomSeaterLabel,
  getSpaceImages,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import {
  WorkspaceCardImageCarouselComponent,
  type WorkspaceCardImageCarouselConfig,
} from '../../listings/components/workspace-card-image-carousel.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { FeedLinks } from '../feed-links';
import { photoOptionsFor, roomImages, roomsOf, withoutRepeats } from '../feed-workspace';
import type { FeedAnalytics, FeedCard, WorkspacePayload } from '../feed.model';
import { outlinedButton } from './outlined-button';
import { RoomChoiceComponent } from './room-choice.component';

/** A workspace that sells desks and meeting rooms, each with a button of its own. */
@Component({
  selector: 'app-feed-multi-product-workspace-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    IconComponent,
    RoomChoiceComponent,
    WorkspaceCardImageCarouselComponent,
  ],
  templateUrl: './multi-product-workspace-card.component.html',
  styleUrls: [
    '../../listings/components/workspace-card-frame.css',
    '../../listings/components/workspace-card.css',
  ],
  styles: `
    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: var(--app-space-3);
    }
    .buttons app-button {
      flex: 1;
      min-width: fit-content;
    }
  `,
})
export class MultiProductWorkspaceCardComponent {
  readonly config = input.required<FeedCard<WorkspacePayload>>();
  /** Replaces the `analytics` of `config`. */
  readonly analyticsConfig = input<FeedAnalytics>();

  private readonly links = inject(FeedLinks);
  private readonly pages = inject(NavController);

  protected readonly icons = CommonIconsUrls;
  protected readonly workspace = computed(() => this.config().data?.data.workspace);
  protected readonly view = computed(() => {
    const workspace = this.workspace();
    if (!workspace) {
      return null;
    }
    const rooms = roomsOf(workspace);
    return {
      workspace,
      name: getWorkspaceDisplayName(workspace),
      address: getFormattedWorkspaceLocation(workspace),
      distance: parseDistance(workspace.distance),
      hasDesks: Boolean(workspace.tavloworkspace?.spaceType),
      rooms: rooms.length ? getMeetingRoomSeaterLabel(rooms) : '',
    };
  });
  protected readonly photos = computed<WorkspaceCardImageCarouselConfig>(() => {
    const workspace = this.workspace();
    return {
      spaceImages: workspace
        ? withoutRepeats([...getSpaceImages(workspace), ...roomImages(workspace)], ({ url }) => url)
        : [],
      imageCarouselConfig: photoOptionsFor(this.config()),
      hideShareBtn: true,
      hideShortlistBtn: true,
    };
  });
  protected readonly deskButton: ButtonConfig = outlinedButton('Desk');
  protected readonly roomButton: ButtonConfig = outlinedButton('Meeting Room');

  protected bookDesk(workspaceId: string): void {
    this.track();
    void this.pages.navigateForward(['/tavlo/book', workspaceId]);
  }

  protected async handleMeetingRoomBooking(
    workspaceId: string,
    rooms: RoomChoiceComponent,
  ): Promise<void> {
    this.track();
    const capacity = await rooms.capacity();
    if (capacity) {
      void this.pages.navigateForward(['/meeting-room/book', workspaceId, capacity]);
    }
  }

  private track(): void {
    this.links.track(this.analyticsConfig() ?? this.config().analytics);
  }
}
