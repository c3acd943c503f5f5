import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { filter, map, type Observable } from 'rxjs';

import { WorkspaceRequests } from '../../catalogue/workspace-requests';
import { apiUrl } from '../../core/api/api-url';
import { LatestRequest } from '../../core/api/latest-request';
import { areSame, flattenSorted } from '../../core/common/records';
import type { City } from '../../core/location/location.model';
import { ProductService } from '../../core/location/product.service';
import { ListingProduct } from '../listing-product';
import type { Filter, SelectedFilters } from './filter.model';
import {
  filtersWithAsked,
  isPrimary,
  selectionOf,
  withoutPastDays,
  withValue,
} from './filter-selection';
import { type FiltersRequest, ListingQuery } from './listing-query';

export interface FilterLocality {
  googlePlaceId: string;
  name: string;
}

export interface LocalitiesFilterData {
  popularLocations: FilterLocality[];
  selectedLocations: FilterLocality[];
}

/**
 * The filters of one listing, as the server describes them, with the changes that the member has not applied yet. The
 * applied filters are in the address of the page: see `ListingQuery`.
 */
@Injectable()
export class FiltersService {
  private readonly requests = inject(WorkspaceRequests);
  private readonly products = inject(ProductService);
  private readonly query = inject(ListingQuery);
  private readonly product = inject(ListingProduct).product;

  private readonly loadedFilters = signal<readonly Filter[]>([]);
  readonly filters = this.loadedFilters.asReadonly();
  readonly request = new LatestRequest();
  /** The applied values, including those that the server has chosen itself. */
  readonly applied = computed(() =>
    withoutPastDays(selectionOf(this.filters()), this.query.today()),
  );
  /** The applied values with the member's latest changes. `load` removes the changes, except after a sign-in. */
  private readonly edited = linkedSignal(this.applied);
  readonly selection = this.edited.asReadonly();

  /** Loads the filters. With `hasSignedIn`, keeps the changes that the member had not applied before the sign-in. */
  load(hasSignedIn = false): void {
    const show = (filters: readonly Filter[]) => {
      const chosen = hasSignedIn ? this.notAppliedYet() : {};
      this.setFiltersConfig(filters);
      this.edited.update((selection) => ({ ...selection, ...chosen }));
    };
    show(filtersWithAsked(this.filters(), this.query.selectedFilters()));
    this.request.send(
      this.getListingFilters(this.query.search()).pipe(
        map((data) => data.filters),
        // A reply without filters counts as a failure.
        filter((filters) => filters !== undefined),
      ),
      { next: show },
    );
  }

  setFiltersConfig(filters: readonly Filter[]): void {
    this.loadedFilters.set(filters);
  }

  /** Loads the localities of the chosen city, even if this choice is not applied yet. */
  getDataForLocalitiesFilter(): Observable<LocalitiesFilterData> {
    const primary = this.filters().filter(isPrimary);
    const selectedFilters = Object.fromEntries(primary.map(({ id }) => [id, this.selection()[id]]));
    return this.requests.post(apiUrl`/workspace/app/v2/filters/localities`, { selectedFilters });
  }

  getDataForCityFilter(): Observable<City[]> {
    return this.products.getCitiesSupportedByProduct(this.product);
  }

  updatePrimaryFiltersState(key: string, value: unknown): void {
    this.edited.update((selection) => withValue(selection, key, value));
  }

  /** Starts a search with the selected filters. Returns false, without a search, if nothing has changed. */
  apply(selection: SelectedFilters, isMap?: boolean): boolean {
    const isNew = this.isFilterStateChanged(this.applied(), selection);
    if (isNew) {
      this.query.setFilters(selection, isMap);
    }
    return isNew;
  }

  /** Whether the values differ. The order of keys and of lists does not matter. Sorts the lists in place. */
  isFilterStateChanged(first: SelectedFilters, second: SelectedFilters): boolean {
    return !areSame(flattenSorted(first), flattenSorted(second));
  }

  private notAppliedYet(): SelectedFilters {
    const applied = this.applied();
    const selection = this.selection();
    // Check the keys of `applied` and of `selection`, because a filter may have a value in only one of them.
    const changed = Object.keys({ ...applied, ...selection }).filter(
      (key) => !areSame(selection[key], applied[key]),
    );
    return Object.fromEntries(changed.map((key) => [key, selection[key]]));
  }

  private getListingFilters(request: FiltersRequest): Observable<{ filters?: Filter[] }> {
    return this.requests.post(apiUrl`/workspace/app/v2/filters`, request);
  }
}
