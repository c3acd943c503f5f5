import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';

import { workspaceMidnight, workspaceTime } from '../../core/time/workspace-time';
import { CalendarComponent } from '../../ui/month-calendar/calendar.component';
import type { FilterSheetConfig } from './filter.model';
import { dateOf } from './filter-values';
import { FilterSheetComponent } from './filter-sheet.component';

const DAYS_AHEAD = 14;

/** The sheet in which the member chooses the date for a desk. */
@Component({
  selector: 'app-date-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CalendarComponent, FilterSheetComponent],
  template: `
    <app-filter-sheet
      heading="Select Date"
      buttonLabel="Select Date"
      [config]="config()"
      [value]="value()"
      (closed)="modalDidDismiss.emit()"
    >
      <app-calendar [config]="calendar()" (dateSelectedEvent)="chosen.set($event)" />
    </app-filter-sheet>
  `,
  styles: `
    app-calendar {
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-read);
    }
  `,
})
export class DateFilterComponent {
  readonly config = input.required<FilterSheetConfig>();
  readonly modalDidDismiss = output();

  private readonly now = workspaceTime();
  private readonly last = new Date(workspaceTime().setDate(this.now.getDate() + DAYS_AHEAD));
  protected readonly chosen = linkedSignal(() => dateOf(this.config().filterItem.selected));
  protected readonly value = computed(() => workspaceMidnight(this.chosen()));
  protected readonly calendar = computed(() => ({
    selectedDate: this.chosen(),
    minDate: this.now,
    maxDate: this.last,
  }));
}
