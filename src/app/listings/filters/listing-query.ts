import { computed, inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params, Router } from '@angular/router';
import { distinctUntilChanged, map, startWith } from 'rxjs';

import { CommonFilters, ListViewMode } from '../../catalogue/discovery';
import { GlobalService } from '../../core/common/global.service';
import { placeMidnight, placeTime } from '../../core/common/place-time';
import { areSame, isRecord } from '../../core/common/records';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { ListingProduct } from '../listing-product';
import type { SelectedFilters } from './filter.model';
import { withoutPastDays } from './filter-selection';
import { listOf, textOf } from './filter-values';

/** What a listing looks for, as its address says it. */
export interface ListingParams {
  citySlug?: string;
  /** The same as the city's for all of the city. */
  regionSlug?: string;
  lat?: string;
  long?: string;
  viewMode?: string;
  filters: SelectedFilters;
}

/** What list, map and filters of a listing are asked for. */
export interface FiltersRequest {
  selectedFilters: SelectedFilters;
  latitude?: string;
  longitude?: string;
}

/** A place in the words of a listing's address. */
export interface ListingPlace {
  citySlug: string;
  regionSlug: string;
  googlePlaceId?: string;
}

/** The address of a listing is its search: whatever changes the search opens the same page anew. */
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
  readonly params = computed<ListingParams>(() => {
    const { filters, ...place } = this.asked().params;
    return { ...place, filters: withoutPastDays(filters, this.today()) };
  });

  /** With the place of the address, which the filters override where they name one themselves. */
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

  /** Set when changed filters are applied, and cleared by the listing once it has scrolled. */
  getAutoScrollToResultsValue(): boolean {
    return this.autoScrollResultsIntoView;
  }

  setAutoScrollToResultsValue(flag: boolean): void {
    this.autoScrollResultsIntoView = flag;
  }

  /** A listing may have been left open over midnight. */
  renewToday(): void {
    this.day.set(today());
  }

  isAbout({ citySlug, regionSlug, googlePlaceId }: ListingPlace): boolean {
    const { CITY: city, LOCALITIES: localities } = this.selectedFilters();
    const [place, ...more] = listOf(localities);
    const region = place && !more.length ? place : city;
    return city === citySlug && (region === regionSlug || region === googlePlaceId);
  }

  setFilters(selection: SelectedFilters, isMap = this.isMap()): void {
    const filters = JSON.stringify(selection);
    // The same address loads nothing, and the next search would scroll instead. The route's snapshot
    // does not tell: it stays as it was when the member came back to the page.
    if (filters !== this.asked().filters || isMap !== this.isMap()) {
      this.setAutoScrollToResultsValue(true);
      const city = textOf(selection[CommonFilters.CITY]);
      // Who takes the filters off again stays in the city that they chose.
      const isOther = city && city !== this.params().citySlug;
      // In another city nothing is measured from where the phone is.
      const place = { citySlug: city, regionSlug: city, lat: null, long: null };
      this.open({ filters, viewMode: viewModeOf(isMap), ...(isOther && place) });
    }
  }

  clearFilters(): void {
    this.open({ filters: null });
  }

  setMap(isMap: boolean): void {
    this.open({ viewMode: viewModeOf(isMap) });
  }

  /** Begins anew: what was chosen for another place goes. */
  goTo({ citySlug, regionSlug }: ListingPlace): void {
    void this.router.navigate([], {
      relativeTo: this.route,
      queryParams: { regionSlug, citySlug },
    });
  }

  /** For a link that names no city, but perhaps a part of it; Back must not lead to it again. */
  stayIn({ citySlug, regionSlug }: ListingPlace): void {
    this.open({ citySlug, regionSlug: this.params().regionSlug ?? regionSlug }, true);
  }

  private open(queryParams: Params, replaceUrl = false): void {
    void this.router.navigate([], {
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
      // Reported below, like JSON that is no record.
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

/** Midnight at the workspaces, wherever the phone is. */
function today(): number {
  return Date.parse(placeMidnight(placeTime()));
}
