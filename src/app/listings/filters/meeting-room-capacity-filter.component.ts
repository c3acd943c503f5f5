import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';

import type { FilterSheetConfig } from './filter.model';
import { FilterSheetComponent } from './filter-sheet.component';
import { SingleSelectFilterComponent } from './single-select-filter.component';

/** The sheet in which the member chooses the size of the meeting room. */
@Component({
  selector: 'app-mr-capacity-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FilterSheetComponent, SingleSelectFilterComponent],
  template: `
    <app-filter-sheet
      heading="Select Meeting Room Capacity"
      buttonLabel="Select Capacity"
      [config]="config()"
      [value]="chosen()"
      (closed)="modalDidDismiss.emit()"
    >
      <app-single-select [filter]="filter()" (updateFilter)="chosen.set($event.value)" />
    </app-filter-sheet>
  `,
})
export class MeetingRoomCapacityFilterComponent {
  readonly config = input.required<FilterSheetConfig>();
  readonly modalDidDismiss = output();

  /** Undefined until the member taps an option, even if the filter already has a value. */
  protected readonly chosen = signal<unknown>(undefined);
  protected readonly filter = computed(() => {
    const { filterItem } = this.config();
    return { ...filterItem, selected: this.chosen() ?? filterItem.selected };
  });
}
