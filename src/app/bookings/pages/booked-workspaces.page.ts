import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { map } from 'rxjs';

import type { Workspace } from '../../catalogue/workspace.model';
import { PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { whenShown } from '../../core/api/when-shown';
import { ProductType } from '../../core/constants/product-type';
import { cityOf } from '../../core/location/city-of';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { WorkspaceCardShimmerComponent } from '../../listings/components/workspace-card-shimmer.component';
import { WorkspaceCardComponent } from '../../listings/components/workspace-card.component';
import { ReservationService } from '../../reservations/reservation.service';
import { PageComponent } from '../../ui/page/page.component';
import { InGroupsPipe } from '../../ui/paged-list/in-groups.pipe';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { ProductTypeSelectionCheckboxComponent } from '../../ui/product-checkboxes/product-type-selection-checkbox.component';

const PAGE_LIMIT = 10;

/** Lists the workspaces that the member has booked before, but only those in the selected city. */
@Component({
  selector: 'app-booked-workspaces',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    InGroupsPipe,
    PageComponent,
    PagedListComponent,
    ProductTypeSelectionCheckboxComponent,
    WorkspaceCardComponent,
    WorkspaceCardShimmerComponent,
  ],
  template: `
    <app-page heading="Workspaces You’ve Booked">
      <app-product-type-selection-checkbox
        [value]="selectedProducts()"
        (valueChange)="selectedProducts.set($event)"
      />
      @if (citySlug()) {
        <div class="stack">
          <app-paged-list [list]="workspaces">
            <ng-template #firstSkeleton>
              <div class="skeleton">
                <i style="width: 40%; height: 24px"></i>
                <i style="width: 80%"></i>
              </div>
              <app-workspace-card-shimmer />
              <app-workspace-card-shimmer />
            </ng-template>
            <ng-template #skeleton><app-workspace-card-shimmer /></ng-template>
            @for (group of workspaces.items() | inGroups; track group[0]) {
              <div class="entries">
                @for (workspace of group[1]; track workspace) {
                  <app-workspace-card
                    class="entry"
                    [workspace]="workspace"
                    [product]="workspace.productType"
                  />
                }
              </div>
            }
          </app-paged-list>
        </div>
      }
    </app-page>
  `,
  styleUrl: '../../listings/pages/shortlisted-workspaces.page.css',
})
export default class BookedWorkspacesComponent {
  private readonly reservations = inject(ReservationService);
  private readonly location = inject(SelectedLocationService).selected;

  protected readonly selectedProducts = signal<ProductType[]>([
    ProductType.INDIVIDUAL,
    ProductType.MEETING_ROOM,
  ]);
  protected readonly citySlug = computed(() => {
    const location = this.location();
    return location ? cityOf(location).slug : undefined;
  });
  protected readonly workspaces = new PagedList<Workspace, [ProductType[], string]>(
    (pageNo, products, citySlug) =>
      dataOf(
        this.reservations.getBookedWorkspacesList<Workspace>({
          products,
          pageNo,
          pageLimit: PAGE_LIMIT,
          citySlug,
        }),
      ).pipe(
        map(({ workspaces, pagination }) => ({ items: workspaces, next: !!pagination?.next })),
      ),
    { growsBy: 2 },
  );

  constructor() {
    whenShown(
      () => {
        const citySlug = this.citySlug();
        return citySlug ? { products: this.selectedProducts(), citySlug } : null;
      },
      ({ products, citySlug }) => {
        this.workspaces.load(products, citySlug);
      },
    );
  }
}
