/*
 * Shows popular and recent items for a city and finds suggestions for a typed text, either places
 * or workspaces depending on `config`. The signals `city`, `type` and `product` drive everything:
 * a change of one of them loads the popular items again, and a new city also repeats the typed
 * search. Recent searches are read once from storage and then filtered again whenever the city or
 * product changes. Both kinds of result become `SearchItem` objects, and places are stamped with
 * their city before they leave through `searchItemClickEvent`.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { EMPTY, map, type Observable } from 'rxjs';

import { LocationService, type LocationSearchItem } from '../../catalogue/location.service';
import { RecentSearchService } from '../../catalogue/recent-search.service';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { whenShown } from '../../core/api/when-shown';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { TypeaheadTheme } from '../../core/errors/api-error.model';
import { cityOf } from '../../core/location/city-of';
import type {
  CityReference,
  Coordinates,
  SelectedLocation,
} from '../../core/location/location.model';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { TypeaheadComponent, type TypeaheadConfig } from '../../ui/search-bar/typeahead.component';
import { SearchResultType } from '../search-result-type';
import type { SearchLocationWorkspaceConfig } from '../search.model';
import { LocationSearchItemComponent } from './location-search-item.component';
import { type NearMeLinkConfig, NearMeLinkComponent } from './near-me-link.component';
import {
  AllLocationsOption,
  allLocationsOf,
  parseSearchWorkspaceArray,
  type SearchItem,
} from './search-item';
import { searchTextsFor, WorkspaceSearches } from './search-texts';
import { SearchCardsComponent } from './search-cards.component';
import { WorkspaceSearchItemComponent } from './workspace-search-item.component';

/**
 * Counts real places or workspaces. "All Locations" comes on top of it, so a list of places can
 * have nine entries.
 */
const POPULAR_MAX_COUNT = 8;

type City = CityReference & { coordinates?: Coordinates };

/** The search for a place or a workspace in a city. The component around it decides what a choice opens. */
@Component({
  selector: 'app-search-location-workspace',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    LocationSearchItemComponent,
    NearMeLinkComponent,
    NgTemplateOutlet,
    SearchCardsComponent,
    TypeaheadComponent,
    UiFeedbackDirective,
    WorkspaceSearchItemComponent,
  ],
  templateUrl: './search-location-workspace.component.html',
  styleUrl: './search-location-workspace.component.css',
})
export class SearchLocationWorkspaceComponent implements OnInit {
  readonly config = input.required<SearchLocationWorkspaceConfig>();
  readonly searchItemClickEvent = output<SearchItem>();
  /** The place of the phone. Emitted only if that place is served. */
  readonly nearMeLocationEvent = output<SelectedLocation>();

  private readonly workspaces = inject(WorkspaceService);
  private readonly locations = inject(LocationService);
  private readonly recentSearches = inject(RecentSearchService);
  private readonly analytics = inject(AnalyticsService);
  private readonly selectedLocation = inject(SelectedLocationService).selected;
  /**
   * Undefined until the view has been rendered, hence the `?.` where it is used.
   */
  private readonly typeahead = viewChild(TypeaheadComponent);

  protected readonly trendIcon = CommonIconsUrls.TREND_PRIMARY;
  private readonly type = computed(() => this.config().type);
  protected readonly product = computed(() => this.config().product);
  /**
   * A city in `config` wins over the selected one. Cities with the same `_id` count as equal, so a
   * new object for the same city neither loads the popular items nor searches again. The signal
   * then also keeps the old object, with its old name and coordinates.
   */
  protected readonly city = computed<City | null>(
    () => {
      const location = this.selectedLocation();
      return this.config().city ?? (location && cityOf(location));
    },
    { equal: (a, b) => a?._id === b?._id },
  );
  protected readonly texts = computed(() => searchTextsFor(this.config(), this.city()?.name));
  protected readonly nearMe = computed<NearMeLinkConfig>(() => ({
    label: WorkspaceSearches[this.product()].nearMeLabel,
    product: this.product(),
  }));
  protected readonly search = computed<TypeaheadConfig<SearchItem[]>>(() => ({
    placeholder: this.texts().placeholder,
    debounce: 750,
    minLengthForSearch: 1,
    // `find` reads the city, type and product when a search runs, not when this configuration is
    // built.
    getDataAsObservable: (text) => this.find(text),
    autoFocus: true,
    showClearButton: 'focus',
    theme: TypeaheadTheme.DEFAULT,
  }));
  /** The text for which the suggestions on the screen were found. */
  private searchedText = '';

  protected readonly request = new LatestRequest();
  /** Null until the popular places or workspaces have loaded. */
  protected readonly popular = signal<readonly SearchItem[] | null>(null);
  /** The recent searches when the screen opened. Later ones are not added, so that nothing moves during a tap. */
  private readonly remembered = signal<readonly SearchItem[]>([]);
  /**
   * The filter is needed because searches for desks and for meeting rooms are stored under the
   * same key.
   */
  protected readonly recent = computed(() =>
    this.remembered().filter((item) => this.isOfThisSearch(item)),
  );

  constructor() {
    whenShown(
      () => {
        const city = this.city();
        return city && { city, type: this.type(), product: this.product() };
      },
      ({ city, type, product }) => {
        // Clear the list first, so that the items of the previous city do not stand under the
        // heading of the new one while the call runs.
        this.popular.set(null);
        const call =
          type === SearchResultType.LOCATION
            ? this.popularPlacesOf(city)
            : this.popularWorkspacesOf(city, product);
        this.request.send(call, {
          next: (items) => {
            this.popular.set(items);
          },
        });
      },
    );
    // Runs after rendering, when `typeahead` can be resolved. Only `city` should start it:
    // `untracked` keeps signals that `searchAgain` may read from becoming further triggers.
    afterRenderEffect(() => {
      if (this.city()) {
        untracked(() => {
          this.typeahead()?.searchAgain();
        });
      }
    });
  }

  /**
   * Not in the constructor, because `texts` reads the required input `config`, which has no value
   * there yet.
   */
  ngOnInit(): void {
    this.recentSearches.getRecentSearch<SearchItem>(this.texts().storageKey).subscribe((items) => {
      this.remembered.set(items);
    });
  }

  /**
   * Keeps the searched text for `pickSuggestion`. The text in the field may already be newer,
   * because a search waits for the debounce of 750 ms.
   */
  protected remember({ searchString }: { searchString: string }): void {
    this.searchedText = searchString;
  }

  /**
   * For suggestions only, since it reports the searched text. The event is tracked before the item
   * is emitted, because the parent may leave the screen in response.
   */
  protected pickSuggestion(item: SearchItem): void {
    this.analytics.track('SEARCH_SUBMIT', {
      type: this.type(),
      input: this.searchedText,
      product: this.product(),
    });
    this.searchItemClickEvent.emit(item);
  }

  private find(searchString: string): Observable<SearchItem[]> {
    // Read the city once for both the request and the mapping of its answer. A place is then
    // stamped with the city in which it was searched, even if the member selects another one
    // meanwhile.
    const city = this.city();
    const product = this.product();
    if (!city) {
      // Find nothing without a city. When the member has chosen a city, the search runs again.
      return EMPTY;
    }
    return this.type() === SearchResultType.LOCATION
      ? this.locations
          .getSearchedLocation(searchString, city._id, product)
          .pipe(map((places) => places.map((place) => inCity(place, city))))
      : this.workspaces
          .getSearchedWorkspaces(searchString, city._id, product)
          .pipe(
            map(({ workspaceSuggestions = [] }) =>
              parseSearchWorkspaceArray(workspaceSuggestions, product),
            ),
          );
  }

  /**
   * Asks for the places of `INDIVIDUAL` whatever the product of the search is. The cut to eight
   * comes before "All Locations" is put in front, so that entry never pushes out a place.
   */
  private popularPlacesOf(city: City): Observable<SearchItem[]> {
    return this.locations
      .getPopularLocation(city._id, city.slug, ProductType.INDIVIDUAL)
      .pipe(
        map((places) =>
          [allLocationsOf(city), ...places.slice(0, POPULAR_MAX_COUNT)].map((place) =>
            inCity(place, city),
          ),
        ),
      );
  }

  /**
   * The limit goes into the request and is applied again to the answer, so a longer answer still
   * gives at most eight items. An answer without `workspaces` gives an empty list.
   */
  private popularWorkspacesOf(city: City, product: ProductType): Observable<SearchItem[]> {
    return this.workspaces
      .getPopularWorkspaces(city._id, 1, POPULAR_MAX_COUNT, product)
      .pipe(
        map(({ workspaces = [] }) =>
          parseSearchWorkspaceArray(workspaces.slice(0, POPULAR_MAX_COUNT), product),
        ),
      );
  }

  /** Whether to show a recent search here. Workspaces without `product` are from old searches for desks. */
  private isOfThisSearch(item: SearchItem): boolean {
    if (item.isLocation) {
      // Leave out "All Locations" of this city, because it is already the first of the popular places.
      const isAll = item.googlePlaceId === AllLocationsOption.googlePlaceId;
      // With Pune selected, the entry with `citySlug` "pune" is dropped, but the one for Hyderabad
      // stays, because it leads to another city. Without a city, every entry stays.
      return !isAll || item.citySlug !== this.city()?.slug;
    }
    const { MEETING_ROOM } = ProductType;
    // Compares two yes-or-no answers instead of the products themselves. A missing `product` gives
    // false, as `INDIVIDUAL` does, so such an item appears in the search for desks and not in the
    // one for meeting rooms.
    return (item.product === MEETING_ROOM) === (this.product() === MEETING_ROOM);
  }
}

/** Adds the city to a place, so that the place can be found again after the member has changed the city. */
function inCity(place: LocationSearchItem, { _id, slug, name }: City): LocationSearchItem {
  // Returns a copy, so the place from the service stays unchanged. The city is reduced to its id,
  // slug and name, without its coordinates.
  return { ...place, citySlug: slug, city: { _id, slug, name } };
}
