/*
 * Shows one workspace as a row with an icon, its name, its address and, outside the search for
 * meeting rooms, its kind of space. The icon and the kind depend on the `product` in `config`,
 * while the texts come from the workspace.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { getFormattedWorkspaceLocation } from '../../catalogue/workspaces-parser';
import { ProductType } from '../../core/constants/product-type';
import { IconComponent } from '../../ui/icon/icon.component';
import type { ListedProduct } from '../filters/filter.model';
import type { WorkspaceSearchItem } from './search-item';
import { WorkspaceSearches } from './search-texts';

export interface WorkspaceSearchItemConfig {
  workspace: WorkspaceSearchItem;
  /**
   * Given separately from `workspace.product`, which can be missing in workspaces from old recent
   * searches.
   */
  product: ListedProduct;
}

@Component({
  selector: 'app-workspace-search-item',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @let workspace = config().workspace;
    <app-icon [src]="icon()" aria-hidden="true" />
    <span>
      <strong>{{ workspace.displayName }}</strong>
      <span>{{ address() }}</span>
      @if (config().product !== meetingRoom && workspace.spaceType) {
        <span class="kind">{{ workspace.spaceType.toLowerCase() }}</span>
      }
    </span>
  `,
  styleUrl: './search-item.css',
})
export class WorkspaceSearchItemComponent {
  readonly config = input.required<WorkspaceSearchItemConfig>();

  /**
   * A template can read only members of its class, so the imported constant needs a field here.
   */
  protected readonly meetingRoom = ProductType.MEETING_ROOM;
  protected readonly icon = computed(() => WorkspaceSearches[this.config().product].icon);
  protected readonly address = computed(() =>
    getFormattedWorkspaceLocation(this.config().workspace),
  );
}
