import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { MeetingRoomCapacitySelectorModalComponent } from '../../catalogue/components/meeting-room-capacity-selector.modal';
import { RecentSearchService } from '../../catalogue/recent-search.service';
import type { MeetingRoomInventory } from '../../catalogue/workspace.model';
import { ProductType } from '../../core/constants/product-type';
import { StorageKeys } from '../../core/constants/storage-keys';
import { SearchResultType } from '../search-result-type';
import type { WorkspaceSearchItem } from '../search/search-item';
import { SearchPageComponent } from '../search/search-page.component';

/** Finds a workspace with meeting rooms by its name, and then lets the member choose a room size. */
@Component({
  selector: 'app-search-workspace',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MeetingRoomCapacitySelectorModalComponent, SearchPageComponent],
  template: `
    <app-search-page [config]="config" (workspacePicked)="workspace.set($event)" />
    @if (workspace(); as workspace) {
      <app-meeting-room-capacity-selector-modal
        [config]="{ workspaceSlug: workspace.slug }"
        (modalDismissEvent)="open(workspace, $event)"
      />
    }
  `,
})
export default class MeetingRoomSearchWorkspacePageComponent {
  private readonly recentSearches = inject(RecentSearchService);
  private readonly pages = inject(NavController);

  protected readonly config = {
    type: SearchResultType.WORKSPACE,
    product: ProductType.MEETING_ROOM,
  };
  /** The workspace for which the member is choosing a room size. */
  protected readonly workspace = signal<WorkspaceSearchItem | null>(null);

  protected open(workspace: WorkspaceSearchItem, room: MeetingRoomInventory | undefined): void {
    this.workspace.set(null);
    if (room?.redirectUrl) {
      void this.recentSearches.setRecentSearch(StorageKeys.recentSearchWorkspace, workspace);
      void this.pages.navigateForward(room.redirectUrl);
    }
  }
}
