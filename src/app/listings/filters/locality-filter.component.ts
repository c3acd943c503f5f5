import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { forkJoin } from 'rxjs';

import type { LocationSearchItem } from '../../catalogue/location.service';
import { RecentSearchService } from '../../catalogue/recent-search.service';
import { CommonFilters } from '../../catalogue/discovery';
import { LatestRequest } from '../../core/api/latest-request';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { StorageKeys } from '../../core/constants/storage-keys';
import type { City, SelectedLocation } from '../../core/location/location.model';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { PlaceDetection } from '../../sign-in/place-detection';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { InputStaticComponent } from '../../ui/search-bar/input-static.component';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import { LocationSearchItemComponent } from '../search/location-search-item.component';
import { NearMeLinkComponent } from '../search/near-me-link.component';
import { AllLocationsOption } from '../search/search-item';
import { SearchLocationWorkspaceComponent } from '../search/search-location-workspace.component';
import { SearchResultType } from '../search-result-type';
import type { FilterSheetConfig } from './filter.model';
import { FilterSheetComponent } from './filter-sheet.component';
import { listOf } from './filter-values';
import { type FilterLocality, FiltersService, type LocalitiesFilterData } from './filters.service';

/** The sheet in which the member chooses places in the selected city. No choice means the whole city. */
@Component({
  selector: 'app-locality-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FilterSheetComponent,
    FullScreenModalComponent,
    IconComponent,
    InputStaticComponent,
    IonContent,
    LocationSearchItemComponent,
    NearMeLinkComponent,
    SearchLocationWorkspaceComponent,
    UiFeedbackDirective,
  ],
  templateUrl: './locality-filter.component.html',
  styleUrls: ['./chip.css', './locality-filter.component.css'],
})
export class LocalityFilterComponent {
  readonly config = input.required<FilterSheetConfig>();
  readonly modalDidDismiss = output();

  private readonly filters = inject(FiltersService);
  private readonly recentSearches = inject(RecentSearchService);
  private readonly locations = inject(SelectedLocationService);
  private readonly nearMe = viewChild(NearMeLinkComponent, { read: PlaceDetection });

  private readonly product = computed(() => this.config().product);
  protected readonly request = new LatestRequest();
  private readonly loaded = signal<{
    places: LocalitiesFilterData;
    cities: readonly City[];
  } | null>(null);
  protected readonly city = computed(() => {
    const slug = this.filters.selection()[CommonFilters.CITY];
    return this.loaded()?.cities.find((city) => city.slug === slug);
  });
  private readonly inCity = computed(() => {
    const city = this.city();
    return city ? ` in ${city.name}` : '';
  });

  /** The chosen places. Places that the member adds while the data is loading are kept. */
  protected readonly chosen = linkedSignal<FilterLocality[], FilterLocality[]>({
    source: () => this.loaded()?.places.selectedLocations ?? [],
    computation: (selected, previous) => [
      ...selected,
      ...(previous?.value ?? []).filter((place) => !isAmong(selected, place)),
    ],
  });
  private readonly before = computed(() => listOf(this.config().filterItem.selected));
  /** The new value of the filter. While data is loading, old places stay in it: the member cannot see them yet. */
  protected readonly value = computed(() => {
    const unseen = this.request.isLoading() ? this.before() : [];
    return [...new Set([...unseen, ...this.chosen().map(({ googlePlaceId }) => googlePlaceId)])];
  });
  protected readonly popular = computed(() => this.loaded()?.places.popularLocations ?? []);
  /** Chosen places that are not popular ones. They are shown separately, so that the member can remove them. */
  protected readonly others = computed(() =>
    this.chosen().filter((place) => !isAmong(this.popular(), place)),
  );
  protected readonly hadPlaces = computed(() => this.before().length > 0);

  protected readonly isSearching = signal(false);
  protected readonly searchConfig = computed(() => ({
    type: SearchResultType.LOCATION,
    product: this.product(),
    city: this.city(),
  }));
  private readonly recent = signal<readonly LocationSearchItem[]>([]);
  /** Recent places in this city. "All Locations" is left out, because it is not a single place. */
  protected readonly recentPlaces = computed(() =>
    this.recent().filter((place) => {
      const id = idOf(place);
      return id && id !== AllLocationsOption.googlePlaceId && place.citySlug === this.city()?.slug;
    }),
  );

  protected readonly icons = CommonIconsUrls;
  protected readonly allLocations = AllLocationsOption.name;
  protected readonly searchField = computed(() => ({
    placeholder: `Search for location${this.inCity()}`,
  }));
  protected readonly popularHeading = computed(() => `Popular locations${this.inCity()}`);
  protected readonly buttonLabel = computed(() => {
    if (!this.loaded()) {
      return 'Select Location(s)';
    }
    const count = this.chosen().length;
    return count ? `Select Location (${count})` : 'Select Location';
  });

  constructor() {
    this.readRecent();
    const call = forkJoin({
      places: this.filters.getDataForLocalitiesFilter(),
      cities: this.filters.getDataForCityFilter(),
    });
    this.request.send(call, {
      next: (data) => {
        this.loaded.set(data);
      },
    });
  }

  protected isChosen(place: FilterLocality): boolean {
    return isAmong(this.chosen(), place);
  }

  /** Ignores the place of the phone if it is found later, because the member is choosing another place. */
  protected cancelNearMe(): void {
    this.nearMe()?.isRunning.set(false);
  }

  protected toggle(place: FilterLocality): void {
    this.cancelNearMe();
    this.chosen.update((chosen) =>
      isAmong(chosen, place)
        ? chosen.filter(({ googlePlaceId }) => googlePlaceId !== place.googlePlaceId)
        : [...chosen, place],
    );
  }

  protected pick(place: LocationSearchItem): void {
    const googlePlaceId = idOf(place);
    if (googlePlaceId && !this.isChosen({ googlePlaceId, name: place.name })) {
      this.toggle({ googlePlaceId, name: place.name });
    }
    this.isSearching.set(false);
  }

  /** Chooses a place from the search, and adds it to the recent searches. */
  protected async pickFound(place: LocationSearchItem): Promise<void> {
    this.pick(place);
    await this.recentSearches.setRecentSearch(StorageKeys.recentSearchLocation, { ...place });
    this.readRecent();
  }

  private readRecent(): void {
    this.recentSearches
      .getRecentSearch<LocationSearchItem & { _id?: string }>(StorageKeys.recentSearchLocation)
      .subscribe((places) => {
        this.recent.set(places);
      });
  }

  protected openNearMe(sheet: FilterSheetComponent, location: SelectedLocation): void {
    this.locations.nearMeLocationUpdate(location, this.product());
    sheet.close();
  }
}

function isAmong(places: readonly FilterLocality[], place: FilterLocality): boolean {
  return places.some(({ googlePlaceId }) => googlePlaceId === place.googlePlaceId);
}

function idOf({ place_id, googlePlaceId }: LocationSearchItem): string | undefined {
  return place_id ?? googlePlaceId;
}
