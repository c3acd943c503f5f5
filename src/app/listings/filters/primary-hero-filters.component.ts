import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';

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
import { filtersWithValues, isPrimary } from './filter-selection';
import { FiltersService } from './filters.service';
import { LocalityFilterComponent } from './locality-filter.component';
import { MeetingRoomCapacityFilterComponent } from './meeting-room-capacity-filter.component';

export interface HeroFiltersConfig {
  /** Whether the filters are loading. */
  showShimmers: boolean;
  /** Whether there are no filters to show, because they could not be loaded. */
  hasFailed: boolean;
  product: ListedProduct;
}

const TEXTS: Record<ListedProduct, { imageFolder: string; buttonLabel: string }> = {
  [ProductType.INDIVIDUAL]: { imageFolder: 'tavlo', buttonLabel: 'View Workspaces' },
  [ProductType.MEETING_ROOM]: { imageFolder: 'meeting-room', buttonLabel: 'View Meeting Rooms' },
};
const SHEETS: readonly unknown[] = Object.values(FilterSubType);

/** The main filters above a listing, such as city and date, with a button that applies them. */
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
  /** Emits the id of a tapped filter that has no sheet of its own. */
  readonly openFilterModalEvent = output<string>();
  /** Emits when the member wants to load the filters again after a failure. */
  readonly retry = output();
  /** Emits when the member taps the button below the filters, but has not changed any filter. */
  readonly scrollResultsIntoView = output();

  private readonly filters = inject(FiltersService);

  protected readonly subTypes = FilterSubType;
  protected readonly buttons = computed<FilterSheetConfig[]>(() => {
    const { product } = this.config();
    const filters = filtersWithValues(
      this.filters.filters().filter(isPrimary),
      this.filters.selection(),
    );
    return filters.map((filterItem) => ({ filterItem, product }));
  });
  protected readonly openSheet = signal<FilterSheetConfig | null>(null);

  private readonly texts = computed(() => TEXTS[this.config().product]);
  protected readonly image = computed(
    () =>
      `${IMAGE_URL_BASE}${IMAGE_CONFIG_BASE_FQ}/w_720/app/${this.texts().imageFolder}/hero-image.png`,
  );
  protected readonly applyButton = computed<ButtonConfig>(() => ({
    label: this.texts().buttonLabel,
    color: ThemeColor.PRIMARY,
    expand: ButtonExpand.BLOCK,
    fill: ButtonFill.SOLID,
  }));

  protected open(filterItem: Filter): void {
    if (SHEETS.includes(filterItem.subType)) {
      this.openSheet.set({ filterItem, product: this.config().product });
    } else {
      this.openFilterModalEvent.emit(filterItem.id);
    }
  }

  protected apply(): void {
    if (!this.filters.apply(this.filters.selection())) {
      this.scrollResultsIntoView.emit();
    }
  }
}
