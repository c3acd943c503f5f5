import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { RecentSearchService } from '../../catalogue/recent-search.service';
import { ProductType } from '../../core/constants/product-type';
import { StorageKeys } from '../../core/constants/storage-keys';
import { SearchResultType } from '../search-result-type';
import type { WorkspaceSearchItem } from '../search/search-item';
import { SearchPageComponent } from '../search/search-page.component';

/** Finds a workspace with desks by its name. */
@Component({
  selector: 'app-search-workspace',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SearchPageComponent],
  template: '<app-search-page [config]="config" (workspacePicked)="open($event)" />',
})
export default class DeskSearchWorkspacePageComponent {
  private readonly recentSearches = inject(RecentSearchService);
  private readonly pages = inject(NavController);

  protected readonly config = {
    type: SearchResultType.WORKSPACE,
    product: ProductType.INDIVIDUAL,
  };

  protected open(workspace: WorkspaceSearchItem): void {
    void this.recentSearches.setRecentSearch(StorageKeys.recentSearchWorkspace, workspace);
    // The details page shows this data until its own data has loaded.
    void this.pages.navigateForward(['/tavlo/workspaces/details', workspace.slug], {
      state: { workspace },
    });
  }
}
