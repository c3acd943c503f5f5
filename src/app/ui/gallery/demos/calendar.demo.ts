import { ChangeDetectionStrategy, Component, signal } from '@angular/core';

import { CalendarComponent, type CalendarConfig } from '../../month-calendar/calendar.component';
import { DemoFrameComponent } from '../demo-frame.component';

const today = new Date();
const inTwoMonths = new Date(today.getFullYear(), today.getMonth() + 2, today.getDate());

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CalendarComponent, DemoFrameComponent],
  template: `
    <app-demo-frame title="Calendar">
      <div>
        <app-calendar [config]="config()" (dateSelectedEvent)="pick($event)" />
      </div>
      {{ config().selectedDate.toDateString() }}
    </app-demo-frame>
  `,
  styles: `
    div {
      border: 1px solid var(--app-line);
      background: var(--app-card);
    }
  `,
})
export default class CalendarDemo {
  protected readonly config = signal<CalendarConfig>({
    selectedDate: today,
    minDate: today,
    maxDate: inTwoMonths,
  });

  protected pick(selectedDate: Date): void {
    this.config.update((config) => ({ ...config, selectedDate }));
  }
}
