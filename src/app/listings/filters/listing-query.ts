import { computed, inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params, Router } from '@angular/router';
import { distinctUntilChanged, map, startWith } from 'rxjs';

import { CommonFilters, ListViewMode } from '../../catalogue/discovery';
import { GlobalService } from '../../core/common/global.service';
import { workspaceMidnight, workspaceTime } from '../../core/time/workspace-time';
import { areSame, isRecord } from '../../core/common/records';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { ListingProduct } from '../listing-product';
import type { SelectedFilters } from './filter.model';
import { withoutPastDays } from './filter-selection';
import { listOf, textOf } from './filter-values';

/** The query parameters of a listing, with the filters already parsed. */
export interface ListingParams {
  citySlug?: string;
  /** The slug of a place in the city, or that of the city itself. */
  regionSlug?: string;
  lat?: string;
  long?: string;
  viewMode?: string;
  filters: SelectedFilters;
}

/** The part that is the same in requests for the list, the map and the filters. */
export interface FiltersRequest {
  selectedFilters: SelectedFilters;
  latitude?: string;
  longitude?: string;
}

/** A place, with the slugs that the address of a listing contains. */
export interface ListingPlace {
  citySlug: string;
  regionSlug: string;
  googlePlaceId?: string;
}

/** Keeps the search of a listing in the address of its page. Each change of the search changes the address. */
@Injectable()
export class ListingQuery {
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly errorTracking = inject(ErrorTrackingService);
  private readonly global = inject(GlobalService);
  private readonly product = inject(ListingProduct).product;

  private readonly asked = toSignal(
    this.route.queryParams.pipe(
      startWith(this.route.snapshot.queryParams),
      distinctUntilChanged<Params>(areSame),
      map((params) => ({ params: this.parse(params), filters: params['filters'] as unknown })),
    ),
    { requireSync: true },
  );
  private readonly day = signal(today());
  readonly today = this.day.asReadonly();
  /** Unlike `params`, stays the same on a new day. */
  readonly address = computed(() => this.asked().params);
  readonly params = computed<ListingParams>(() => {
    const { filters, ...place } = this.address();
    return { ...place, filters: withoutPastDays(filters, this.today()) };
  });

  /** The filters for the server. A city or localities in `filters` replace `citySlug` or `regionSlug`. */
  readonly selectedFilters = computed<SelectedFilters>(() => {
    const { citySlug, regionSlug, filters } = this.params();
    return {
      [CommonFilters.PRODUCT]: this.product,
      [CommonFilters.CITY]: citySlug,
      [CommonFilters.LOCALITIES]: regionSlug && regionSlug !== citySlug ? [regionSlug] : [],
      ...filters,
    };
  });
  readonly search = computed<FiltersRequest>(() => {
    const { lat, long } = this.params();
    return {
      ...(lat && long && { latitude: lat, longitude: long }),
      selectedFilters: this.selectedFilters(),
    };
  });
  readonly isMap = computed(() => this.params().viewMode === ListViewMode.MAP);
  private autoScrollResultsIntoView = false;

  /** Whether the listing must scroll to its results when it loads next. `setFilters` sets this. */
  getAutoScrollToResultsValue(): boolean {
    return this.autoScrollResultsIntoView;
  }

  setAutoScrollToResultsValue(flag: boolean): void {
    this.autoScrollResultsIntoView = flag;
  }

  /** Updates `today`, because a listing can stay open over midnight. */
  renewToday(): void {
    this.day.set(today());
  }

  hasPlace({ citySlug, regionSlug, googlePlaceId }: ListingPlace): boolean {
    const { CITY: city, LOCALITIES: localities } = this.selectedFilters();
    const [place, ...more] = listOf(localities);
    const region = place && !more.length ? place : city;
    return city === citySlug && (region === regionSlug || region === googlePlaceId);
  }

  setFilters(selection: SelectedFilters, isMap = this.isMap()): void {
    const filters = JSON.stringify(selection);
    // Scroll only if the address changes: otherwise nothing loads, and the next search would scroll by mistake. Compare
    // with `asked`, because the route's snapshot can be outdated after the member has returned to the page.
    if (filters !== this.asked().filters || isMap !== this.isMap()) {
      this.setAutoScrollToResultsValue(true);
      const city = textOf(selection[CommonFilters.CITY]);
      // If the filters contain another city, also set `citySlug`: the city then stays when the filters are cleared.
      const isOther = city && city !== this.params().citySlug;
      // Remove the phone's position, because distances from there are useless in another city.
      const place = { citySlug: city, regionSlug: city, lat: null, long: null };
      void this.open({ filters, viewMode: viewModeOf(isMap), ...(isOther && place) });
    }
  }

  clearFilters(): void {
    void this.open({ filters: null });
  }

  setMap(isMap: boolean): void {
    void this.open({ viewMode: viewModeOf(isMap) });
  }

  /** Starts a new search in a place, without the filters of the earlier search. Resolves like `navigate`. */
  goTo({ citySlug, regionSlug }: ListingPlace): Promise<boolean> {
    return this.router.navigate([], {
      relativeTo: this.route,
      queryParams: { regionSlug, citySlug },
    });
  }

  /** Replaces the address, so that Back does not lead to the one without a city. Resolves like `navigate`. */
  addMissingCity({ citySlug, regionSlug }: ListingPlace): Promise<boolean> {
    return this.open({ citySlug, regionSlug: this.params().regionSlug ?? regionSlug }, true);
  }

  private open(queryParams: Params, replaceUrl = false): Promise<boolean> {
    return this.router.navigate([], {
      relativeTo: this.route,
      queryParams,
      queryParamsHandling: 'merge',
      replaceUrl,
    });
  }

  private parse(params: Params): ListingParams {
    return { ...params, filters: this.parseFilters(params) };
  }

  private parseFilters(queryParams: Params): SelectedFilters {
    const text = queryParams['filters'] as string | undefined;
    if (!text) {
      return {};
    }
    try {
      const filters: unknown = JSON.parse(text);
      if (isRecord(filters) && !Array.isArray(filters)) {
        return filters;
      }
    } catch {
      // Invalid JSON is reported below, like JSON that is not an object.
    }
    this.errorTracking.debugError('Formatting issue in Query Params Filters', { queryParams });
    void this.global.presentToast(
      'The filters of this link could not be read. Here is all there is.',
    );
    return {};
  }
}

function viewModeOf(isMap: boolean): ListViewMode {
  return isMap ? ListViewMode.MAP : ListViewMode.LIST;
}

/** Returns the start of today at the workspaces, in milliseconds. The phone can be in another time zone. */
function today(): number {
  return Date.parse(workspaceMidnight(workspaceTime()));
}
