import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { BooleanFilterComponent } from './boolean-filter.component';
import { type Filter, FilterType, type FilterValueChange } from './filter.model';
import { MultiSelectFilterComponent } from './multi-select-filter.component';
import { SingleSelectFilterComponent } from './single-select-filter.component';

/** Shows the options of one filter, depending on its type. Shows nothing for numbers and groups. */
@Component({
  selector: 'app-selected-filter-cont',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BooleanFilterComponent, MultiSelectFilterComponent, SingleSelectFilterComponent],
  template: `
    @switch (filter().type) {
      @case (types.MULTI_SELECT) {
        <app-multi-select-filter [filter]="filter()" (updateFilter)="selectFilter.emit($event)" />
      }
      @case (types.SINGLE_SELECT) {
        <app-single-select [filter]="filter()" (updateFilter)="selectFilter.emit($event)" />
      }
      @case (types.BOOLEAN) {
        <app-boolean-filter [filter]="filter()" (updateFilter)="selectFilter.emit($event)" />
      }
    }
  `,
})
export class SelectedFilterContainerComponent {
  readonly filter = input.required<Filter>();
  readonly selectFilter = output<FilterValueChange>();

  protected readonly types = FilterType;
}
