import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';

import { areSame } from '../../core/common/records';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import { type Filter, FilterType, type FilterValueChange } from './filter.model';
import { optionsOf } from './filter-selection';
import { listOf } from './filter-values';

/** A row of buttons for filters. A tap switches a filter on or off, or opens the page of filters. */
@Component({
  selector: 'app-filter-chips',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @for (chip of inOrder(); track chip.id) {
      <button
        type="button"
        class="chip"
        [class.on]="chip.isOn"
        [attr.aria-pressed]="chip.isSwitch ? chip.isOn : null"
        (click)="
          chip.isSwitch
            ? switched.emit({ key: chip.id, value: chip.isOn ? '' : chip.optionId })
            : opened.emit(chip.id)
        "
      >
        {{ chip.text }}
        @if (!chip.isSwitch) {
          <app-icon [src]="chevron" aria-hidden="true" />
        }
      </button>
    }
  `,
  styleUrls: ['./chip.css', './filter-chips.component.css'],
})
export class FilterChipsComponent {
  readonly filters = input.required<readonly Filter[]>();
  /** Emits the id of a tapped filter with options to choose from. */
  readonly opened = output<string>();
  readonly switched = output<FilterValueChange>();

  protected readonly chevron = CommonIconsUrls.CHEVRON_DOWN_DARK;
  private readonly chips = computed(() =>
    this.filters()
      .filter(({ type }) => type !== FilterType.GROUP && type !== FilterType.NUMBER)
      .map((filter) => {
        const chosen = optionsOf(filter).filter(({ id }) =>
          filter.type === FilterType.MULTI_SELECT
            ? listOf(filter.selected).includes(id)
            : id === filter.selected,
        );
        const isOn = chosen.length > 0 && !areSame(filter.selected, filter.defaultValue);
        const [first, ...more] = chosen;
        return {
          id: filter.id,
          optionId: optionsOf(filter)[0]?.id,
          isSwitch: filter.type === FilterType.BOOLEAN,
          isOn,
          text:
            isOn && first && filter.type !== FilterType.BOOLEAN
              ? `${first.title}${more.length ? ` + ${more.length}` : ''}`
              : filter.title,
        };
      }),
  );
  /** The filters that were on when the row appeared. They stay in front, so that no button moves after a tap. */
  private readonly first = linkedSignal<string[], string[]>({
    source: () => this.chips().flatMap(({ id, isOn }) => (isOn ? id : [])),
    computation: (ids, previous) => previous?.value ?? ids,
  });
  protected readonly inOrder = computed(() => {
    const isFirst = ({ id }: { id: string }) => Number(this.first().includes(id));
    return this.chips().toSorted((a, b) => isFirst(b) - isFirst(a));
  });
}
