import { ChangeDetectionStrategy, Component } from '@angular/core';

import { MeetingRoomListItemComponent } from '../components/meeting-room-list-item.component';
import { WorkspaceListingComponent } from '../components/workspace-listing.component';
import { FiltersService } from '../filters/filters.service';
import { ListingQuery } from '../filters/listing-query';
import { ListingProduct } from '../listing-product';
import { MeetingRoomListing } from '../meeting-rooms/meeting-room-listing';
import { WorkspaceListing } from '../workspace-listing';

@Component({
  selector: 'app-meeting-room-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MeetingRoomListItemComponent, WorkspaceListingComponent],
  providers: [
    FiltersService,
    ListingQuery,
    WorkspaceListing,
    { provide: ListingProduct, useClass: MeetingRoomListing },
  ],
  template: `
    <app-workspace-listing>
      <ng-template let-entry>
        <app-meeting-room-list-item [config]="{ item: entry }" />
      </ng-template>
    </app-workspace-listing>
  `,
})
export default class MeetingRoomListComponent {}
