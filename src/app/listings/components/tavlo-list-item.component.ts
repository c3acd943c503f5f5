/*
 * Chooses between two components by the `type` of the entry: the desk card for a workspace, the
 * panel for everything else. The entry goes down through `config`, and a shortlist update from the
 * card comes up through the output.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { type WorkspaceListingEntry, WorkspaceListingItem } from '../listing-entry.model';
import { ListingPanelComponent } from './listing-panel.component';
import { TavloWorkspaceCardComponent } from './tavlo-workspace-card.component';

/** One entry of the desk listing: the card of a workspace, or a panel. */
@Component({
  selector: 'app-tavlo-list-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListingPanelComponent, TavloWorkspaceCardComponent],
  template: `
    @let entry = config().item;
    @if (entry.type === types.WORKSPACE_CARD) {
      <app-tavlo-workspace-card
        [config]="entry.data"
        (onShortlistStatusUpdate)="onShortlistStatusUpdate.emit()"
      />
    } @else {
      <app-listing-panel [panel]="entry.data" />
    }
  `,
})
export class TavloListItemComponent {
  readonly config = input.required<{ item: WorkspaceListingEntry }>();
  /**
   * Angular outputs do not bubble, so the card's event is emitted again here for the parent. A
   * panel has no such event.
   */
  readonly onShortlistStatusUpdate = output();

  protected readonly types = WorkspaceListingItem;
}
