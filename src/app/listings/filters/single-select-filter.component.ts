import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { UiSize } from '../../core/constants/ui';
import { InputRadioComponent } from '../../ui/radio/input-radio.component';
import type { Filter, FilterValueChange } from './filter.model';
import { optionsOf } from './filter-selection';

/** The options of a filter. The member can choose one. */
@Component({
  selector: 'app-single-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InputRadioComponent],
  template: `
    @for (option of options(); track option.id) {
      <app-input-radio
        [config]="option"
        (callback)="updateFilter.emit({ key: filter().id, value: $event.id })"
      />
    }
  `,
  styleUrl: './filter-options.css',
  host: { role: 'radiogroup', '[attr.aria-label]': 'filter().title' },
})
export class SingleSelectFilterComponent {
  readonly filter = input.required<Filter>();
  readonly updateFilter = output<FilterValueChange>();

  protected readonly options = computed(() =>
    optionsOf(this.filter()).map(({ id, title, description }) => ({
      id,
      label: title,
      subLabel: description,
      size: UiSize.LARGE,
      isChecked: id === this.filter().selected,
    })),
  );
}
