import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  type ElementRef,
  inject,
  Injector,
  linkedSignal,
  signal,
  TemplateRef,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';

import { ListState } from '../../core/api/paged-list';
import { handlePhoneBack } from '../../core/navigation/step-back';
import { ButtonExpand, UiSize } from '../../core/constants/ui';
import { CreditsInfoCtaComponent } from '../../ui/credits-explanation/credits-info-cta.component';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { NullStateComponent, type NullStateConfig } from '../../ui/null-state/null-state.component';
import { InGroupsPipe } from '../../ui/paged-list/in-groups.pipe';
import { ListEndComponent } from '../../ui/paged-list/list-end.component';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { PromotionComponent } from '../../ui/promotion/promotion.component';
import { RefreshOverlayComponent } from '../../ui/refresh-overlay/refresh-overlay.component';
import type { FilterValueChange } from '../filters/filter.model';
import { FilterChipsComponent } from '../filters/filter-chips.component';
import { isOnFilterPage, withChange } from '../filters/filter-selection';
import { FiltersService } from '../filters/filters.service';
import { ListingQuery } from '../filters/listing-query';
import {
  type HeroFiltersConfig,
  PrimaryHeroFiltersComponent,
} from '../filters/primary-hero-filters.component';
import {
  type FilterModalConfig,
  WorkspaceFilterModalComponent,
} from '../filters/workspace-filter.modal';
import type { CardEntry, WorkspaceListingEntry } from '../listing-entry.model';
import type { WorkspaceListHeaderConfig } from '../listing-header.model';
import { ListingMapComponent } from '../map/listing-map.component';
import { ListingProduct } from '../listing-product';
import { WorkspaceListing } from '../workspace-listing';
import { WorkspaceCardShimmerComponent } from './workspace-card-shimmer.component';
import { WorkspaceListHeaderComponent } from './workspace-list-header.component';

const SECTIONS = ['results', 'nearby', 'unavailable'] as const;
const NOTHING = { imageUrl: 'assets/images/no-result-found.svg' };

/** The common part of the listings of desks and of meeting rooms. Each page passes its own template for an entry. */
@Component({
  selector: 'app-workspace-listing',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CreditsInfoCtaComponent,
    FilterChipsComponent,
    InGroupsPipe,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    ListEndComponent,
    ListingMapComponent,
    LoadingComponent,
    NgTemplateOutlet,
    NullStateComponent,
    PrimaryHeroFiltersComponent,
    PromotionComponent,
    RefreshOverlayComponent,
    WorkspaceCardShimmerComponent,
    WorkspaceFilterModalComponent,
    WorkspaceListHeaderComponent,
  ],
  templateUrl: './workspace-listing.component.html',
  styleUrl: './workspace-listing.component.css',
  host: { class: 'ion-page' },
})
export class WorkspaceListingComponent {
  protected readonly listing = inject(WorkspaceListing);
  protected readonly query = inject(ListingQuery);
  private readonly kind = inject(ListingProduct);
  protected readonly filters = inject(FiltersService);
  private readonly button = inject(FormfieldsService).getBtnConfig();
  private readonly injector = inject(Injector);

  protected readonly entryTemplate =
    contentChild.required<TemplateRef<{ $implicit: WorkspaceListingEntry }>>(TemplateRef);
  private readonly content = viewChild.required(IonContent);
  private readonly resultsArea = viewChild<ElementRef<HTMLElement>>('resultsArea');

  protected readonly states = ListState;
  protected readonly list = this.listing.results;
  protected readonly loaded = computed(() =>
    this.query.isMap() ? this.listing.mapResults : this.list,
  );
  /** The workspaces on the map, or null while they are loading. */
  protected readonly mapResults = computed(() => {
    const { items, state } = this.listing.mapResults;
    return state() === ListState.LOADING ? null : items();
  });
  /** Whether the member is moving the map. The header is hidden then. */
  protected readonly isMapMoving = linkedSignal({
    source: this.query.isMap,
    computation: () => false,
  });
  protected readonly header = computed<WorkspaceListHeaderConfig>(() => ({
    product: this.kind.product,
    isMapView: this.query.isMap(),
  }));
  protected readonly heroFilters = computed<HeroFiltersConfig>(() => ({
    product: this.kind.product,
    showShimmers: this.filters.request.isLoading(),
    hasFailed: this.filters.request.failure() !== null && !this.filters.filters().length,
  }));
  protected readonly furtherFilters = computed(() => this.filters.filters().filter(isOnFilterPage));
  protected readonly openedFilter = signal<{ activeFilterId?: string } | null>(null);
  /** The page of filters. While it shows filters, new data from the server does not replace them. */
  protected readonly filterModal = linkedSignal<FilterModalConfig | null, FilterModalConfig | null>(
    {
      source: () => {
        const opened = this.openedFilter();
        return opened && { ...opened, filters: this.furtherFilters() };
      },
      computation: (now, before) => {
        const shown = before?.value;
        return now && shown?.filters.length ? shown : now;
      },
    },
  );

  protected readonly idOf = ({ data }: CardEntry) => data.workspace._id;
  protected readonly sections = computed(() =>
    SECTIONS.map((key) => ({
      key,
      heading: this.listing.headings()[key],
      entries: this.list.items().filter(({ section }) => section === key),
    })).filter(({ entries }) => entries.length),
  );
  protected readonly nothingFound = computed<NullStateConfig | null>(() => {
    const [first] = this.sections();
    if (first?.key === 'results') {
      return null;
    }
    if (first) {
      return this.kind.noMatchMessage ? { ...NOTHING, ...this.kind.noMatchMessage } : null;
    }
    const isFiltered = Object.keys(this.query.params().filters).length > 0;
    return {
      ...NOTHING,
      heading: 'No search results found',
      description: isFiltered
        ? 'It seems we can’t find any results based on applied filters'
        : 'It seems we can’t find any results based on your search.',
      buttonConfig: isFiltered
        ? {
            ...this.button,
            label: this.kind.viewAllLabel,
            expand: ButtonExpand.BLOCK,
            size: UiSize.LARGE,
          }
        : undefined,
    };
  });

  /** The number of results, or null while it is not known. */
  protected readonly count = computed(() => {
    const { items, state } = this.loaded();
    const isKnown = state() === ListState.CONTENT || state() === ListState.EMPTY;
    return isKnown ? (this.query.isMap() ? items().length : this.listing.count()) : null;
  });

  constructor() {
    handlePhoneBack(
      () => !this.query.isMap(),
      () => {
        this.query.setMap(false);
      },
    );
    this.listing.scrolls.pipe(takeUntilDestroyed()).subscribe((place) => {
      if (place === 'top') {
        void this.content().scrollToTop(100);
      } else {
        this.scrollToResults();
      }
    });
  }

  protected scrollToResults(): void {
    afterNextRender(
      () => {
        this.resultsArea()?.nativeElement.scrollIntoView({ behavior: 'smooth' });
      },
      { injector: this.injector },
    );
  }

  protected showMap(isMap: boolean): void {
    // Also apply the latest changes to the main filters, because the map does not show these filters.
    if (!this.filters.apply(this.filters.selection(), isMap)) {
      this.query.setMap(isMap);
    }
  }

  protected switchFilter(change: FilterValueChange): void {
    this.filters.apply(withChange(this.filters.selection(), change));
  }
}
