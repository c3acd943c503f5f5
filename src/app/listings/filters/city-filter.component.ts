import {
  ChangeDetectionStrategy,
  Component,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';

import { cityOf } from '../../core/location/city-of';
import { CityListComponent } from '../../sign-in/components/city-list.component';
import {
  type UnsupportedCityProductModalConfig,
  UnsupportedCityProductModalComponent,
} from '../../sign-in/components/unsupported-city-product.modal';
import type { FilterSheetConfig } from './filter.model';
import { FilterSheetComponent } from './filter-sheet.component';
import { textOf } from './filter-values';

/** The sheet in which the member chooses a city. A city that the phone has found is chosen without another tap. */
@Component({
  selector: 'app-city-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CityListComponent, FilterSheetComponent, UnsupportedCityProductModalComponent],
  template: `
    <app-filter-sheet
      #sheet
      heading="Select City"
      buttonLabel="Select City"
      [config]="config()"
      [value]="slug()"
      (closed)="modalDidDismiss.emit()"
    >
      <app-city-list
        [config]="{ selectedCity: { slug: slug() }, product: config().product }"
        (citySelectionEvent)="slug.set($event.slug)"
        (autoDetectLocationEvent)="sheet.keep(cityOf($event).slug)"
        (cityNotSupportedEvent)="unsupported.set($event)"
      />
    </app-filter-sheet>
    @if (unsupported(); as place) {
      <app-unsupported-city-product-modal
        [config]="place"
        (onDismissModal)="unsupported.set(null)"
      />
    }
  `,
})
export class CityFilterComponent {
  readonly config = input.required<FilterSheetConfig>();
  readonly modalDidDismiss = output();

  protected readonly cityOf = cityOf;
  protected readonly slug = linkedSignal(() => textOf(this.config().filterItem.selected));
  protected readonly unsupported = signal<UnsupportedCityProductModalConfig | null>(null);
}
