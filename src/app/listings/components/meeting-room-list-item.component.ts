/*
 * Picks the component for one listing entry by its `type`. Whatever is not a workspace card goes
 * to the panel component, which draws nothing for a panel type it does not know.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { type WorkspaceListingEntry, WorkspaceListingItem } from '../listing-entry.model';
import { ListingPanelComponent } from './listing-panel.component';
import { MeetingRoomWorkspaceCardComponent } from './meeting-room-workspace-card.component';

/** One entry of the meeting-room listing: the card of a workspace, or a panel. */
@Component({
  selector: 'app-meeting-room-list-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListingPanelComponent, MeetingRoomWorkspaceCardComponent],
  template: `
    @let entry = config().item;
    @if (entry.type === types.WORKSPACE_CARD) {
      <app-meeting-room-workspace-card [config]="entry.data" />
    } @else {
      <app-listing-panel [panel]="entry.data" />
    }
  `,
})
export class MeetingRoomListItemComponent {
  /**
   * The entry sits inside an object, so a list has to pass `{ item: entry }` and not the entry
   * itself.
   */
  readonly config = input.required<{ item: WorkspaceListingEntry }>();

  protected readonly types = WorkspaceListingItem;
}
