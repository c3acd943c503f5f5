import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { ThemeColor } from '../../core/constants/ui';
import { InputCheckboxComponent } from '../../ui/checkbox/input-checkbox.component';
import type { Filter, FilterValueChange } from './filter.model';
import { optionsOf } from './filter-selection';

/** A filter that is on or off. */
@Component({
  selector: 'app-boolean-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputCheckboxComponent],
  template: `
    @if (option(); as option) {
      <app-input-checkbox
        [config]="option"
        (callback)="
          updateFilter.emit({ key: filter().id, value: option.isChecked ? '' : option.id })
        "
      />
    }
  `,
  styleUrl: './filter-options.css',
})
export class BooleanFilterComponent {
  readonly filter = input.required<Filter>();
  readonly updateFilter = output<FilterValueChange>();

  protected readonly option = computed(() => {
    const [option] = optionsOf(this.filter());
    return (
      option && {
        id: option.id,
        label: option.title,
        subLabel: option.description,
        color: ThemeColor.LIGHT_GREY,
        isChecked: Boolean(this.filter().selected),
      }
    );
  });
}
