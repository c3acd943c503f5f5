import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { formatDate, startOfDay } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import { IconComponent } from '../icon/icon.component';

export interface CalendarConfig {
  selectedDate: Date;
  minDate: Date;
  maxDate: Date;
}

/** Shows one month to choose a day from. The screen keeps the chosen day and passes it in as `selectedDate`. */
@Component({
  selector: 'app-calendar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  templateUrl: './calendar.component.html',
  styleUrl: './calendar.component.css',
})
export class CalendarComponent {
  readonly config = input.required<CalendarConfig>();
  readonly dateSelectedEvent = output<Date>();

  protected readonly chevron = CommonIconsUrls.CHEVRON_RIGHT;
  protected readonly weekdays = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

  /** The first day of the visible month. The month does not change when the screen passes in a new `config`. */
  private readonly month = linkedSignal<CalendarConfig, Date>({
    source: this.config,
    computation: ({ selectedDate }, previous) => previous?.value ?? firstOfMonth(selectedDate),
  });
  protected readonly label = computed(() => formatDate(this.month(), 'MMM YYYY'));
  protected readonly hasPrevious = computed(() => this.month() > this.config().minDate);
  protected readonly hasNext = computed(
    () => firstOfMonth(this.month(), 1) <= this.config().maxDate,
  );

  protected readonly days = computed(() => {
    const { selectedDate, minDate, maxDate } = this.config();
    const first = startOfDay(minDate);
    const selected = startOfDay(selectedDate).getTime();
    const today = startOfDay(workspaceTime()).getTime();
    return daysOf(this.month()).map((date) => ({
      date,
      name: formatDate(date, 'dddd, D MMMM'),
      isOpen: date >= first && date <= maxDate,
      isSelected: date.getTime() === selected,
      isToday: date.getTime() === today,
    }));
  });

  protected turn(months: 1 | -1): void {
    this.month.update((month) => firstOfMonth(month, months));
  }
}

function firstOfMonth(date: Date, monthsLater = 0): Date {
  return new Date(date.getFullYear(), date.getMonth() + monthsLater, 1);
}

function daysOf(month: Date): Date[] {
  const year = month.getFullYear();
  const count = new Date(year, month.getMonth() + 1, 0).getDate();
  return Array.from({ length: count }, (_, day) => new Date(year, month.getMonth(), day + 1));
}
