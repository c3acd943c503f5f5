import { inject, Injectable, signal } from '@angular/core';
import { BehaviorSubject, map, type Observable } from 'rxjs';

import { WorkspaceRequests } from '../../catalogue/workspace-requests';
import { apiUrl } from '../../core/api/api-url';
import { isGoodReply } from '../../core/api/reply';
import { areSame, flattenSorted } from '../../core/common/records';
import type { City } from '../../core/location/location.model';
import { ProductService } from '../../core/location/product.service';
import type { Filter, FiltersConfig, ListedProduct, SelectedFilters } from './filter.model';
import { primaryPartOf, selectionOf, withValue } from './filter-selection';

export interface FiltersRequest {
  selectedFilters: SelectedFilters;
  latitude?: string;
  longitude?: string;
}

export interface FilterLocality {
  googlePlaceId: string;
  name: string;
}

export interface LocalitiesFilterData {
  popularLocations: FilterLocality[];
  selectedLocations: FilterLocality[];
}

type ByProduct = Record<ListedProduct, FiltersConfig>;

const NONE: FiltersConfig = { filters: [], selectedFilters: {} };
const NONE_YET: ByProduct = { INDIVIDUAL: NONE, MEETING_ROOM: NONE };

/** The filters of both listings: those in force, and what the member has changed but not applied yet. */
@Injectable({ providedIn: 'root' })
export class FiltersService {
  private readonly requests = inject(WorkspaceRequests);
  private readonly products = inject(ProductService);
  /** Of each listing its own: both tabs stay alive. */
  private readonly filtersConfig = signal(NONE_YET);
  private readonly intermittentPrimaryFilters$ = new BehaviorSubject(NONE_YET);

  getListingFilters(request: FiltersRequest): Observable<{ filters?: Filter[] } | null> {
    return this.requests.postList(apiUrl`/workspace/app/v2/filters`, request);
  }

  /** About the place that the member has chosen, applied or not. */
  getDataForLocalitiesFilter(product: ListedProduct): Observable<LocalitiesFilterData | null> {
    const { selectedFilters } = this.intermittentPrimaryFilters$.value[product];
    return this.requests
      .post<LocalitiesFilterData>(apiUrl`/workspace/app/v2/filters/localities`, { selectedFilters })
      .pipe(map((reply) => (isGoodReply(reply) ? reply.data : null)));
  }

  getDataForCityFilter(product: ListedProduct): Observable<City[]> {
    return this.products.getCitiesSupportedByProduct(product);
  }

  /** Takes over what a listing has in force; changes that were not applied are dropped. */
  setFiltersConfig(filters: Filter[], product: ListedProduct): void {
    // A listing that is shown again puts its own back, which may still be in force.
    if (this.getFiltersConfig(product).filters === filters) {
      return;
    }
    const config = { filters, selectedFilters: selectionOf(filters) };
    this.filtersConfig.update((configs) => ({ ...configs, [product]: config }));
    this.publishPrimary(product, primaryPartOf(config));
  }

  /** The filters in force. */
  getFiltersConfig(product: ListedProduct): FiltersConfig {
    return this.filtersConfig()[product];
  }

  /** With what the member has changed above the list, applied or not. */
  getEditedSelection(product: ListedProduct): SelectedFilters {
    return {
      ...this.getFiltersConfig(product).selectedFilters,
      ...this.intermittentPrimaryFilters$.value[product].selectedFilters,
    };
  }

  /** Neither the order of keys nor that of lists counts. The lists are sorted in place. */
  isFilterStateChanged(first: SelectedFilters, second: SelectedFilters): boolean {
    return !areSame(flattenSorted(first), flattenSorted(second));
  }

  updatePrimaryFiltersState(key: string, value: unknown, product: ListedProduct): void {
    const { filters, selectedFilters } = this.intermittentPrimaryFilters$.value[product];
    this.publishPrimary(product, {
      filters,
      selectedFilters: withValue(selectedFilters, key, value),
    });
  }

  getPrimaryFiltersStateSub(): Observable<Readonly<ByProduct>> {
    return this.intermittentPrimaryFilters$.asObservable();
  }

  private publishPrimary(product: ListedProduct, config: FiltersConfig): void {
    const state = this.intermittentPrimaryFilters$;
    state.next({ ...state.value, [product]: config });
  }
}
