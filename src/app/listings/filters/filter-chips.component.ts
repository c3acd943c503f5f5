import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { areSame } from '../../core/common/records';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import { type Filter, FilterType, type FilterValueChange } from './filter.model';
import { optionsOf } from './filter-selection';
import { listOf } from './filter-values';

/** The further filters in one row: what is on shows its value, and one tap leads to each. */
@Component({
  selector: 'app-filter-chips',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @for (chip of chips(); track chip.id) {
      <button
        type="button"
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
  styles: `
    :host {
      display: flex;
      gap: var(--app-space-2);
      padding: var(--app-space-1) var(--app-space-4);
      overflow-x: auto;
      scrollbar-width: none;
      background: var(--app-card);
      box-shadow: 0 1px 0 var(--app-line);
    }
    button {
      display: flex;
      flex: none;
      align-items: center;
      gap: var(--app-space-1);
      height: 36px;
      margin-block: 4px;
      padding: 0 var(--app-space-3);
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-press);
      background: none;
      font: var(--app-type-label);
      white-space: nowrap;
      color: var(--app-ink);
    }
    .on {
      border-color: var(--ion-color-primary);
      background: var(--app-wash-primary);
      color: var(--ion-color-primary);
    }
    app-icon {
      font-size: 16px;
    }
  `,
})
export class FilterChipsComponent {
  readonly filters = input.required<readonly Filter[]>();
  /** The id of a filter with more than one option. */
  readonly opened = output<string>();
  readonly switched = output<FilterValueChange>();

  protected readonly chevron = CommonIconsUrls.CHEVRON_DOWN_DARK;
  protected readonly chips = computed(() =>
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
}
