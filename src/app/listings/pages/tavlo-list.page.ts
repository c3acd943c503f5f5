/*
 * Shows desks by plugging a desk-specific product into the generic workspace listing, which hands
 * each entry back to the row template here. The services are provided on the component, so every
 * instance has its own filters, query and results. A shortlist change in a row only sets a flag,
 * which is passed on when the component is destroyed.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';

import { TavloListItemComponent } from '../components/tavlo-list-item.component';
import { WorkspaceListingComponent } from '../components/workspace-listing.component';
import { DeskListing } from '../desks/desk-listing';
import { FiltersService } from '../filters/filters.service';
import { ListingQuery } from '../filters/listing-query';
import { ListingProduct } from '../listing-product';
import { ShortlistUpdateSource, WorkspaceShortlistService } from '../workspace-shortlist.service';
import { WorkspaceListing } from '../workspace-listing';

/** The listing of desks, both as a tab and as a page of its own. */
@Component({
  selector: 'app-tavlo-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TavloListItemComponent, WorkspaceListingComponent],
  providers: [
    FiltersService,
    ListingQuery,
    WorkspaceListing,
    { provide: ListingProduct, useClass: DeskListing },
  ],
  template: `
    <app-workspace-listing>
      <ng-template let-entry>
        <app-tavlo-list-item
          [config]="{ item: entry }"
          (onShortlistStatusUpdate)="hasWorkspaceShortlistStatusChanged = true"
        />
      </ng-template>
    </app-workspace-listing>
  `,
})
export default class TavloListComponent {
  /**
   * Stays true once a row reports a change, even if a later tap undoes it.
   */
  protected hasWorkspaceShortlistStatusChanged = false;

  constructor() {
    const shortlists = inject(WorkspaceShortlistService);
    // The service is injected beforehand because injection is no longer possible inside this
    // callback.
    inject(DestroyRef).onDestroy(() => {
      if (this.hasWorkspaceShortlistStatusChanged) {
        shortlists.workspaceShortlistStatusUpdated(ShortlistUpdateSource.WORKSPACE_LIST);
      }
    });
  }
}
