import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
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
import { HeaderComponent } from '../../ui/header/header.component';
import { SecondaryHeaderComponent } from '../../ui/header/secondary-header.component';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { ProductTypeSelectionCheckboxComponent } from '../../ui/product-checkboxes/product-type-selection-checkbox.component';

const PAGE_LIMIT = 10;

/** The workspaces of the selected city in which the member has booked before. */
@Component({
  selector: 'app-booked-workspaces',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    HeaderComponent,
    IonContent,
    IonHeader,
    PagedListComponent,
    ProductTypeSelectionCheckboxComponent,
    SecondaryHeaderComponent,
    WorkspaceCardComponent,
    WorkspaceCardShimmerComponent,
  ],
  template: `
    <ion-header class="ion-no-border"><app-header [config]="headerConfig" /></ion-header>
    <ion-content>
      <app-secondary-header [config]="headerConfig" />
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
            @for (workspace of workspaces.items(); track workspace) {
              <app-workspace-card [workspace]="workspace" [product]="workspace.productType" />
            }
          </app-paged-list>
        </div>
      }
    </ion-content>
  `,
  styleUrl: '../../listings/pages/shortlisted-workspaces.page.css',
})
export default class BookedWorkspacesComponent {
  private readonly reservations = inject(ReservationService);
  private readonly location = inject(SelectedLocationService).selected;

  protected readonly headerConfig = { title: 'Workspaces You’ve Booked' };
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
      ).pipe(map(({ workspaces, pagination }) => ({ items: workspaces, next: pagination?.next }))),
    { areHeavy: true },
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
