import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { ProductType } from '../../core/constants/product-type';
import { ButtonExpand, ButtonFill, ThemeColor } from '../../core/constants/ui';
import { IMAGE_CONFIG_BASE_FQ, IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { CityFilterComponent } from './city-filter.component';
import { DateDurationTimeFilterComponent } from './date-duration-time-filter.component';
import { DateFilterComponent } from './date-filter.component';
import {
  type Filter,
  type FilterSheetConfig,
  FilterSubType,
  type ListedProduct,
} from './filter.model';
import { FilterItemToggleButtonComponent } from './filter-item-toggle-button.component';
import { withValues } from './filter-selection';
import { FiltersService } from './filters.service';
import { ListingQuery } from './listing-query';
import { LocalityFilterComponent } from './locality-filter.component';
import { MeetingRoomCapacityFilterComponent } from './meeting-room-capacity-filter.component';

export interface HeroFiltersConfig {
  /** While the server's filters are on their way. */
  showShimmers: boolean;
  /** They did not come. */
  hasFailed: boolean;
  product: ListedProduct;
}

const SHEETS: readonly unknown[] = Object.values(FilterSubType);

/** Where, when and for how many: what a listing asks first. Choices count when the button below is tapped. */
@Component({
  selector: 'app-primary-hero-filters',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CityFilterComponent,
    DateDurationTimeFilterComponent,
    DateFilterComponent,
    FilterItemToggleButtonComponent,
    LocalityFilterComponent,
    MeetingRoomCapacityFilterComponent,
  ],
  templateUrl: './primary-hero-filters.component.html',
  styleUrl: './primary-hero-filters.component.css',
})
export class PrimaryHeroFiltersComponent {
  readonly config = input.required<HeroFiltersConfig>();
  /** For a filter without a sheet of its own. */
  readonly openFilterModalEvent = output<string>();
  /** The member wants the filters that did not come. */
  readonly retry = output();
  /** There is nothing new to look for. */
  readonly scrollResultsIntoView = output();

  private readonly filters = inject(FiltersService);
  private readonly query = inject(ListingQuery);

  private readonly product = computed(() => this.config().product);
  private readonly states = toSignal(this.filters.getPrimaryFiltersStateSub(), {
    requireSync: true,
  });
  private readonly primary = computed(() => this.states()[this.product()]);

  protected readonly subTypes = FilterSubType;
  protected readonly buttons = computed<FilterSheetConfig[]>(() => {
    const { filters, selectedFilters } = this.primary();
    return withValues(filters, selectedFilters).map((filterItem) => ({
      filterItem,
      product: this.product(),
    }));
  });
  protected readonly openSheet = signal<FilterSheetConfig | null>(null);

  private readonly isRooms = computed(() => this.product() === ProductType.MEETING_ROOM);
  protected readonly image = computed(
    () =>
      `${IMAGE_URL_BASE}${IMAGE_CONFIG_BASE_FQ}/w_720/app/${this.isRooms() ? 'meeting-room' : 'tavlo'}/hero-image.png`,
  );
  protected readonly applyButton = computed<ButtonConfig>(() => ({
    label: this.isRooms() ? 'View Meeting Rooms' : 'View Workspaces',
    color: ThemeColor.PRIMARY,
    expand: ButtonExpand.BLOCK,
    fill: ButtonFill.SOLID,
  }));

  protected open(filter: Filter): void {
    if (SHEETS.includes(filter.subType)) {
      this.openSheet.set({ filterItem: filter, product: this.product() });
    } else {
      this.openFilterModalEvent.emit(filter.id);
    }
  }

  protected apply(): void {
    const { selectedFilters: chosen } = this.primary();
    const { selectedFilters: applied } = this.filters.getFiltersConfig(this.product());
    const before = Object.fromEntries(Object.keys(chosen).map((key) => [key, applied[key]]));
    if (this.filters.isFilterStateChanged(before, chosen)) {
      this.query.setFilters(this.filters.getEditedSelection(this.product()));
    } else {
      this.scrollResultsIntoView.emit();
    }
  }
}
