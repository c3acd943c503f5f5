import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { workspaceMidnight, workspaceTime } from '../../core/time/workspace-time';
import { ButtonComponent } from '../../ui/button/button.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { CalendarComponent, type CalendarConfig } from '../../ui/month-calendar/calendar.component';
import { monthsLater } from '../../ui/month-calendar/months-later';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';

export interface CalendarModalConfig {
  selectedDate: string;
}

const MONTHS_AHEAD = 2;

/** Lets the member choose the day of a booking. */
@Component({
  selector: 'app-calendar-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CalendarComponent,
    FooterBodyComponent,
    FullScreenModalComponent,
    IonContent,
    IonFooter,
  ],
  template: `
    <app-full-screen-modal
      #modal
      heading="Date"
      (closed)="modalDismissEvent.emit($any($event.data) ?? undefined)"
    >
      <ion-content>
        <app-calendar [config]="calendarConfig()" (dateSelectedEvent)="chosen.set($event)" />
      </ion-content>
      <ion-footer class="ion-no-border">
        <app-footer-body>
          <app-button [field]="button" (btnClick)="modal.close(date())" />
        </app-footer-body>
      </ion-footer>
    </app-full-screen-modal>
  `,
  styles: `
    app-calendar {
      margin: var(--app-space-4);
    }
  `,
})
export class CalendarModalComponent {
  readonly config = input.required<CalendarModalConfig>();
  /** The chosen day as ISO text. Undefined when the member closes the calendar without "Apply". */
  readonly modalDismissEvent = output<string | undefined>();

  protected readonly button = getFooterButtonConfig({ label: 'Apply' });
  protected readonly chosen = linkedSignal(() => workspaceTime(this.config().selectedDate));
  protected readonly date = computed(() => workspaceMidnight(this.chosen()));
  protected readonly calendarConfig = computed<CalendarConfig>(() => {
    const minDate = workspaceTime();
    return { selectedDate: this.chosen(), minDate, maxDate: monthsLater(minDate, MONTHS_AHEAD) };
  });
}
