import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';

import { workspaceMidnight, workspaceTime } from '../../core/time/workspace-time';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import { CalendarComponent } from '../../ui/month-calendar/calendar.component';
import { monthsLater } from '../../ui/month-calendar/months-later';
import type { FilterSheetConfig } from './filter.model';
import { childrenOf, optionsOf } from './filter-selection';
import { FilterSheetComponent } from './filter-sheet.component';
import { dateOf, listOf } from './filter-values';
import { MultiSelectFilterComponent } from './multi-select-filter.component';

/** For this duration or longer, the member cannot choose time slots: the booking would hardly fit into one slot. */
const HALF_DAY_IN_HOURS = 4;
const MONTHS_AHEAD = 2;

/** The sheet in which the member chooses the date, the duration and the time slots for a meeting room. */
@Component({
  selector: 'app-date-duration-time-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CalendarComponent, FilterSheetComponent, IconComponent, MultiSelectFilterComponent],
  templateUrl: './date-duration-time-filter.component.html',
  styleUrl: './date-duration-time-filter.component.css',
})
export class DateDurationTimeFilterComponent {
  readonly config = input.required<FilterSheetConfig>();
  readonly modalDidDismiss = output();

  protected readonly icons = CommonIconsUrls;
  private readonly now = workspaceTime();
  private readonly last = monthsLater(this.now, MONTHS_AHEAD);

  private readonly children = computed(() => childrenOf(this.config().filterItem));
  protected readonly date = linkedSignal(() => dateOf(this.children()[0]?.selected));
  protected readonly hours = linkedSignal(() => {
    const duration = this.children()[1];
    return Number(duration?.selected) || Number(duration?.defaultValue) || 1;
  });
  /** The chosen time slots. A long duration clears them. They stay cleared after a shorter one is chosen. */
  private readonly slots = linkedSignal<boolean, string[]>({
    source: () => this.hours() < HALF_DAY_IN_HOURS,
    computation: (hasSlots, previous) =>
      hasSlots ? (previous?.value ?? listOf(this.children()[2]?.selected)) : [],
  });

  protected readonly calendar = computed(() => ({
    selectedDate: this.date(),
    minDate: this.now,
    maxDate: this.last,
  }));
  protected readonly slotFilter = computed(() => {
    const filter = this.children()[2];
    return filter && this.hours() < HALF_DAY_IN_HOURS
      ? { ...filter, selected: this.slots() }
      : undefined;
  });
  protected readonly value = computed(() => {
    const [date, duration, slots] = this.children();
    return {
      ...(duration && { [duration.id]: this.hours() }),
      ...(date && { [date.id]: workspaceMidnight(this.date()) }),
      ...(slots && { [slots.id]: this.slots() }),
    };
  });
  protected readonly canShorten = computed(
    () => Number(this.children()[1]?.config?.minLimit) < this.hours(),
  );
  protected readonly canLengthen = computed(
    () => Number(this.children()[1]?.config?.maxLimit) > this.hours(),
  );

  /** Keeps the slots in the order of the options, not in the order of the taps. */
  protected chooseSlots(value: unknown): void {
    const chosen = listOf(value);
    const slots = this.children()[2];
    this.slots.set(
      (slots ? optionsOf(slots) : []).map(({ id }) => id).filter((id) => chosen.includes(id)),
    );
  }
}
