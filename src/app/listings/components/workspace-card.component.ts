import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { getImageCarouselBaseConfig } from '../../catalogue/image-carousel-config';
import type { Workspace } from '../../catalogue/workspace.model';
import { parseFeedTavloWorkspaceCardData } from '../../catalogue/workspaces-parser';
import { ProductType } from '../../core/constants/product-type';
import type { WorkspaceCardConfig } from '../workspace-card.model';
import { MeetingRoomWorkspaceCardComponent } from './meeting-room-workspace-card.component';
import { TavloWorkspaceCardComponent } from './tavlo-workspace-card.component';

/** Shows a workspace with the card for its product: desks or meeting rooms. */
@Component({
  selector: 'app-workspace-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MeetingRoomWorkspaceCardComponent, TavloWorkspaceCardComponent],
  template: `
    @if (product() === meetingRoom) {
      <app-meeting-room-workspace-card
        [config]="config()"
        (onRemoveWorkspaceFromShortlist)="removedFromShortlist.emit()"
      />
    } @else {
      <app-tavlo-workspace-card
        [config]="config()"
        (onRemoveWorkspaceFromShortlist)="removedFromShortlist.emit()"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class WorkspaceCardComponent {
  readonly workspace = input.required<Workspace>();
  readonly product = input.required<ProductType | undefined>();
  readonly removedFromShortlist = output();

  protected readonly meetingRoom = ProductType.MEETING_ROOM;
  protected readonly config = computed<WorkspaceCardConfig>(() => ({
    workspace: parseFeedTavloWorkspaceCardData(this.workspace()),
    imageCarouselConfig: getImageCarouselBaseConfig(),
  }));
}
