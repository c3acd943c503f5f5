import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { BannerSlotCardType } from '../../catalogue/discovery';
import type { Workspace, WorkspaceOffer } from '../../catalogue/workspace.model';
import {
  getFormattedWorkspaceLocation,
  getMeetingRoomSeaterLabel,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { WorkspaceCardFrameComponent } from '../../listings/components/workspace-card-frame.component';
import { WorkspaceTagsComponent } from '../../listings/components/workspace-tags.component';
import type { CardBanner } from '../../listings/workspace-card-texts';
import { ButtonComponent } from '../../ui/button/button.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { FeedLinks } from '../feed-links';
import { photoOptionsFor, roomImages, roomsOf, withoutRepeats } from '../feed-workspace';
import type { FeedCard, WorkspacePayload } from '../feed.model';
import { outlinedButton } from './outlined-button';
import { RoomChoiceComponent } from './room-choice.component';

/** Returns the offers or, without offers, the `label`. On a desk's card, the `label` is more important than offers. */
function bannerOf(offers: WorkspaceOffer[] = [], label = ''): CardBanner | null {
  if (offers.length) {
    return { type: BannerSlotCardType.OFFERS, offers };
  }
  return label ? { type: BannerSlotCardType.USAGE_INFO, label } : null;
}

/** The meeting rooms of one workspace. */
@Component({
  selector: 'app-feed-meeting-room-workspace-card-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    WorkspaceCardFrameComponent,
    ButtonComponent,
    IconComponent,
    RoomChoiceComponent,
    WorkspaceTagsComponent,
  ],
  templateUrl: './feed-meeting-room-workspace-card.component.html',
  styleUrl: '../../listings/components/workspace-card.css',
})
export class FeedMeetingRoomWorkspaceCardComponent {
  readonly config = input.required<FeedCard<WorkspacePayload>>();

  private readonly links = inject(FeedLinks);
  private readonly pages = inject(NavController);

  protected readonly seatIcon = CommonIconsUrls.MEETING_ROOM_SEAT;
  protected readonly button = outlinedButton('Book Meeting Room');
  protected readonly view = computed(() => {
    const payload = this.config().data?.data;
    return payload ? this.viewOf(payload) : null;
  });

  protected handleCardClick(workspace: Workspace, rooms: RoomChoiceComponent): Promise<void> {
    return this.open(rooms, (capacity) =>
      this.pages.navigateForward(['/meeting-room', workspace.slug], {
        queryParams: { capacity },
        state: { workspace },
      }),
    );
  }

  protected handleBookCtaClick(
    event: Event,
    workspace: Workspace,
    rooms: RoomChoiceComponent,
  ): Promise<void> {
    event.stopPropagation();
    return this.open(rooms, (capacity) =>
      this.pages.navigateForward(['/meeting-room/book', workspace._id, capacity]),
    );
  }

  private async open(
    rooms: RoomChoiceComponent,
    navigate: (capacity: number) => Promise<unknown>,
  ): Promise<void> {
    this.links.track(this.config().data?.analytics);
    const capacity = await rooms.capacity();
    if (capacity) {
      await navigate(capacity);
    }
  }

  private viewOf({ workspace, addInfo }: WorkspacePayload) {
    const tags = workspace.meetingroomworkspace?.tags;
    const rooms = roomsOf(workspace);
    const equipments = withoutRepeats(
      rooms.flatMap((room) => room.equipments ?? []),
      ({ id }) => id,
    );
    return {
      workspace,
      name: getWorkspaceDisplayName(workspace),
      address: getFormattedWorkspaceLocation(workspace),
      seats: rooms.length ? getMeetingRoomSeaterLabel(rooms, true) : '',
      tags: tags?.product ?? [],
      banner: bannerOf(tags?.offer, addInfo?.infoText?.label),
      equipments: equipments.map(({ title, icon }) => ({ label: title, icon })),
      photos: {
        spaceImages: withoutRepeats(roomImages(workspace), ({ url }) => url),
        imageCarouselConfig: photoOptionsFor(this.config()),
        socialTags: tags?.social,
        hideShareBtn: true,
        hideShortlistBtn: true,
      },
    };
  }
}
