import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { filter, map, type Observable, Subject, tap } from 'rxjs';

import { CommonFilters, WorkspaceCardType } from '../catalogue/discovery';
import { getImageCarouselBaseConfig } from '../catalogue/image-carousel-config';
import type { WorkspaceListPage, WorkspaceListRequest } from '../catalogue/workspace-replies.model';
import type { Workspace } from '../catalogue/workspace.model';
import { getListingLocalityInfo } from '../catalogue/workspaces-parser';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { SuperPropertyKey } from '../core/analytics/tracking.model';
import { LatestRequest } from '../core/api/latest-request';
import { type ListPage, PagedList } from '../core/api/paged-list';
import { countEvents, whenShown } from '../core/api/when-shown';
import { areSame } from '../core/common/records';
import { cityOf } from '../core/location/city-of';
import type { SelectedLocation } from '../core/location/location.model';
import { SelectedLocationService } from '../core/location/selected-location.service';
import { UserService } from '../core/session/user.service';
import { PromotionSlotsByPage } from '../ui/promotion/promotion-page';
import { type PromotionData, PromotionService } from '../ui/promotion/promotion.service';
import { FiltersService } from './filters/filters.service';
import { type ListingParams, type ListingPlace, ListingQuery } from './filters/listing-query';
import { type CardEntry, type PanelEntry, WorkspaceListingItem } from './listing-entry.model';
import { listingPlaceOf, locationOf } from './listing-location';
import { ListingProduct } from './listing-product';
import {
  restartRefreshOnHeartChange,
  ShortlistUpdateSource,
  WorkspaceShortlistService,
} from './workspace-shortlist.service';

const PAGE_LIMIT = 10;

interface Choice {
  address: ListingParams;
  /** The start of today. On a new day, the list loads again. */
  today: number;
  /** Changes with the account and after a sign-in, because hearts and prices can then be different. */
  member: string;
  isGuest: boolean;
  /** The id of a member who has signed in after another one. The whole list then loads again. */
  otherMemberId?: string;
  place?: ListingPlace | null;
}

interface Found {
  places: readonly SelectedLocation[];
  params: ListingParams;
  /** The place that was selected when the search began. */
  before?: SelectedLocation | null;
}

/** Loads the data of a listing, and loads it again when the search, the place or the member has changed. */
@Injectable()
export class WorkspaceListing {
  private readonly kind = inject(ListingProduct);
  private readonly query = inject(ListingQuery);
  private readonly filters = inject(FiltersService);
  private readonly promotions = inject(PromotionService);
  private readonly locations = inject(SelectedLocationService);
  private readonly users = inject(UserService);
  private readonly analytics = inject(AnalyticsService);

  private readonly account = this.users.defaultAccount;
  private readonly isAnonymous = this.users.isAnonymous;
  private readonly location = this.locations.selected;
  /** What the list depends on. */
  private readonly choice = computed<Choice>(() => {
    const location = this.location();
    return {
      address: this.query.address(),
      today: this.query.today(),
      member: `${this.account()} ${this.isAnonymous()}`,
      isGuest: this.isAnonymous(),
      otherMemberId: this.users.otherMemberId(),
      place: location && listingPlaceOf(location),
    };
  });
  /** Emits when hearts in a list may have changed. This list then loads again, because its data can be outdated. */
  private readonly heartsOfLists = inject(WorkspaceShortlistService)
    .getWorkspaceShortlistStatusUpdateSub()
    .pipe(filter((update) => update?.source === ShortlistUpdateSource.WORKSPACE_LIST));
  /** The choice that the page shows or is loading. */
  private shown?: Choice;
  /** The city that this listing has sent to the server last. Another page may have sent another one since then. */
  private lastSentCity?: string;

  private readonly placeRequest = new LatestRequest();
  /** The places that the server has named. They wait here until the member sees the listing. */
  private readonly found = signal<Found | null>(null);

  private readonly bannersRequest = new LatestRequest();
  private readonly lastReply = signal<WorkspaceListPage | null>(null);
  /** The last page that was reported as viewed. A refresh loads the pages up to it again, without reporting them. */
  private lastTrackedPage = 0;
  /** Known only after the last page has loaded. */
  private readonly unavailableCount = signal(0);
  private readonly bannerData = signal<PromotionData | null>(null);

  readonly results = new PagedList((pageNo) => this.getPage(pageNo), {
    growsBy: 2,
    keyOf: ({ section, data }) => `${section} ${data.workspace._id}`,
  });
  /** The workspaces on the map. The server sends them all at once. */
  readonly mapResults = new PagedList(() => this.getMap());
  /** Emits where the page must scroll: to the results if the member has applied filters, otherwise to the top. */
  readonly scrolls = new Subject<'top' | 'results'>();

  /** The date of the list: the one in the address, else the one that the server has proposed, else today. */
  private readonly listedDate = computed(
    () =>
      this.kind.dateIn(this.query.params().filters) ??
      this.kind.dateIn(this.filters.applied()) ??
      new Date(this.query.today()).toISOString(),
  );
  /** The date for bookings. A date chosen in the filters counts at once, even if the list is still for another date. */
  readonly selectedDate = computed(
    () => this.kind.dateIn(this.filters.selection()) ?? this.listedDate(),
  );
  readonly banners = computed(() => this.bannerData()?.banners ?? {});
  /** Panels are compared by their content, so that the next page of the list does not draw the same panel again. */
  readonly panel = computed<PanelEntry | null>(
    () => {
      const panel = this.lastReply()?.panels?.[0];
      return panel ? { type: WorkspaceListingItem.PANEL, data: panel } : null;
    },
    { equal: areSame },
  );
  readonly count = computed(() => this.lastReply()?.paginationParam?.count ?? 0);
  readonly headings = computed(() => {
    const reply = this.lastReply();
    return this.kind.headingsFor({
      count: this.count(),
      date: this.listedDate(),
      seats: this.kind.seatsIn?.(this.filters.filters()),
      place: getListingLocalityInfo(reply?.locations ?? []),
      unavailableCount: this.unavailableCount(),
    });
  });

  constructor() {
    restartRefreshOnHeartChange(this.results);
    const isShown = whenShown(
      () => {
        this.query.renewToday();
        return this.choice();
      },
      (choice) => {
        this.follow(choice);
      },
      {
        changes: countEvents(this.heartsOfLists),
        reloadsOnReturn: () => !areSame(this.choice(), this.shown),
        refresh: () => {
          const choice = this.choice();
          if (!areSame(choice, this.shown)) {
            this.follow(choice);
          } else if (!this.query.isMap()) {
            this.results.refresh();
          }
        },
      },
    );
    effect(() => {
      const found = this.found();
      // A hidden listing must not change the selected place, because other pages use it too.
      if (isShown() && found) {
        untracked(() => {
          this.found.set(null);
          this.takeOver(found);
        });
      }
    });
  }

  load(): void {
    this.lastReply.set(null);
    this.scrolls.next(this.query.getAutoScrollToResultsValue() ? 'results' : 'top');
    this.query.setAutoScrollToResultsValue(false);
    this.results.clear();
    this.mapResults.clear();
    this.lastTrackedPage = 0;
    if (this.query.isMap()) {
      this.mapResults.load();
      const { place } = this.choice();
      if (place && !this.query.hasPlace(place)) {
        // Request the list too, because only its reply names the place.
        this.placeRequest.send(this.getList(1));
      }
    } else {
      this.results.load();
      this.loadBanners();
    }
    this.filters.load();
  }

  refresh(event?: RefresherCustomEvent, hasSignedIn = false): void {
    if (event) {
      this.lastTrackedPage = 0;
    }
    this.results.refresh(event);
    this.filters.load(hasSignedIn);
    this.loadBanners();
  }

  /** Reacts to a changed choice. A new address is more important than a place that was selected elsewhere. */
  private follow(choice: Choice): void {
    const before = this.shown;
    this.shown = choice;
    const { place } = choice;
    if (place && !this.query.selectedFilters()[CommonFilters.CITY]) {
      void this.noteIfCancelled(this.query.addMissingCity(place), before);
    } else if (before?.address !== choice.address) {
      this.load();
    } else if (
      place &&
      before.place &&
      !areSame(place, before.place) &&
      !this.query.hasPlace(place)
    ) {
      void this.noteIfCancelled(this.query.goTo(place), before);
    } else if (before.today !== choice.today || before.otherMemberId !== choice.otherMemberId) {
      this.load();
    } else if (before.member !== choice.member) {
      // After a sign-in or a change of account, refresh the list, so that the member keeps their position in it.
      if (this.query.isMap()) {
        this.load();
      } else {
        this.refresh(undefined, before.isGuest);
      }
    }
  }

  /** A member who leaves at once cancels the change of the address. The page then makes it when they come back. */
  private async noteIfCancelled(change: Promise<boolean>, before?: Choice): Promise<void> {
    const choice = this.shown;
    if (!(await change) && this.shown === choice) {
      this.shown = before;
    }
  }

  private getList(pageNo: number): Observable<WorkspaceListPage> {
    const before = this.location();
    const params = this.query.params();
    return this.kind.getList(this.requestFor(pageNo)).pipe(
      tap((reply) => {
        // Take the place only from the first page, because it is the same on all others.
        if (pageNo === 1) {
          this.found.set({ places: reply.locations ?? [], params, before });
        }
      }),
    );
  }

  private getPage(pageNo: number): Observable<ListPage<CardEntry>> {
    return this.getList(pageNo).pipe(
      map((reply) => {
        this.lastReply.set(reply);
        this.trackPage(pageNo, reply);
        const { workspaces, nearbyWorkspaces, unavailableWorkspaces, paginationParam } = reply;
        const next = !!paginationParam?.next;
        const results = this.entriesOf('results', workspaces);
        if (next) {
          return { items: results, next };
        }
        this.unavailableCount.set(unavailableWorkspaces?.length ?? 0);
        const nearby = this.entriesOf('nearby', nearbyWorkspaces);
        const unavailable = this.entriesOf('unavailable', unavailableWorkspaces);
        return { items: [...results, ...nearby, ...unavailable], next };
      }),
    );
  }

  private getMap(): Observable<ListPage<Workspace>> {
    return this.kind.getMap(this.requestFor(1)).pipe(
      map(({ workspaces = [], nearbyWorkspaces = [] }) => ({
        items: [...workspaces, ...nearbyWorkspaces],
        next: null,
      })),
    );
  }

  private requestFor(pageNo: number): WorkspaceListRequest {
    return { ...this.query.search(), pageNo, pageLimit: PAGE_LIMIT };
  }

  private loadBanners(): void {
    const { promotionPage } = this.kind;
    const slots = PromotionSlotsByPage[promotionPage];
    this.bannersRequest.send(this.promotions.getPromotionData(promotionPage, slots, {}), {
      next: (data) => {
        this.bannerData.set(data);
      },
    });
  }

  private entriesOf(section: CardEntry['section'], workspaces: Workspace[] = []): CardEntry[] {
    const { selectedDate, listedDate } = this;
    return workspaces.map((workspace) => ({
      section,
      type: WorkspaceListingItem.WORKSPACE_CARD,
      data: {
        workspace,
        // A getter, because the filters can arrive after the list and change the date.
        get selectedDate() {
          return selectedDate();
        },
        get listedDate() {
          return listedDate();
        },
        imageCarouselConfig: getImageCarouselBaseConfig(),
        cardType: WorkspaceCardType.LISTING,
      },
    }));
  }

  /** Makes the place in the reply the selected place for the whole app. */
  private takeOver({ places, params, before }: Found): void {
    const location = locationOf(places, this.query.selectedFilters()[CommonFilters.CITY]);
    // Ignore the reply if the member has chosen another place or search in the meantime.
    const isOtherPlace = !areSame(this.choice().place, before && listingPlaceOf(before));
    if (!location || isOtherPlace || this.query.params() !== params) {
      return;
    }
    // If the place is already selected, do not select it again, because Home would load again.
    if (!areSame(listingPlaceOf(location), this.shown?.place)) {
      void this.locations.setSelectedLocationInStorageAndMemory(location);
    }
    const { slug } = cityOf(location);
    const isAlreadySent = slug === this.lastSentCity && slug === cityOf(before ?? location).slug;
    if (!isAlreadySent && !this.users.getIsAnonymousValue()) {
      this.lastSentCity = slug;
      this.locations.savePreferredCity(slug);
    }
    this.analytics.setGenericProperties({ [SuperPropertyKey.CITY]: slug });
  }

  private trackPage(pageNo: number, { paginationParam }: WorkspaceListPage): void {
    if (pageNo > 1 && pageNo <= this.lastTrackedPage) {
      return;
    }
    this.lastTrackedPage = Math.max(this.lastTrackedPage, pageNo);
    const { citySlug, regionSlug, filters } = this.query.params();
    const chosen = Object.entries(filters).map(([key, value]) => [`SEARCH_FILTERS_${key}`, value]);
    this.analytics.track('LISTING_PAGE_VIEWED', {
      pageNo,
      product: this.kind.product,
      resultCount: paginationParam?.count,
      citySlug,
      areaSlug: regionSlug,
      ...(Object.fromEntries(chosen) as Record<`SEARCH_FILTERS_${string}`, unknown>),
    });
  }
}
