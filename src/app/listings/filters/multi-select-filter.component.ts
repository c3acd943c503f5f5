import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { ThemeColor } from '../../core/constants/ui';
import { InputCheckboxComponent } from '../../ui/checkbox/input-checkbox.component';
import type { Filter, FilterValueChange } from './filter.model';
import { optionsOf } from './filter-selection';
import { listOf } from './filter-values';

/** The options of a filter. The member can choose several. */
@Component({
  selector: 'app-multi-select-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputCheckboxComponent],
  template: `
    @for (option of options(); track option.id) {
      <app-input-checkbox [config]="option" (callback)="toggle($event.id)" />
    }
  `,
  styleUrl: './filter-options.css',
  host: { role: 'group', '[attr.aria-label]': 'filter().title' },
})
export class MultiSelectFilterComponent {
  readonly filter = input.required<Filter>();
  readonly updateFilter = output<FilterValueChange>();

  protected readonly options = computed(() => {
    const ticked = listOf(this.filter().selected);
    return optionsOf(this.filter()).map(({ id, title, description }) => ({
      id,
      label: title,
      subLabel: description,
      color: ThemeColor.LIGHT_GREY,
      isChecked: ticked.includes(id),
    }));
  });

  /** Selects or removes an option. Also removes selected ids that are not among the options. */
  protected toggle(id: string): void {
    const ticked = this.options()
      .filter(({ isChecked }) => isChecked)
      .map((option) => option.id);
    this.updateFilter.emit({
      key: this.filter().id,
      value: ticked.includes(id) ? ticked.filter((other) => other !== id) : [...ticked, id],
    });
  }
}
