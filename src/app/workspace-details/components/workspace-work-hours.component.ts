import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonPopover } from '@ionic/angular/ion-popover';

import type { WorkHours } from '../../catalogue/workspace.model';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { getWorkDayRows } from '../work-hours-line';

export interface WorkHoursPopoverConfig {
  workHours?: WorkHours;
  /** The tap that opened the popover. The popover points to the tapped element. */
  event: Event;
}

/** A popover with the usual opening hours of the week. It opens as soon as the component is created. */
@Component({
  selector: 'app-workspace-work-hours',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonPopover],
  template: `
    <ion-popover
      mode="ios"
      aria-label="Working hours"
      [isOpen]="true"
      [event]="config().event"
      (didDismiss)="onPopoverDidDismiss.emit($event.detail)"
    >
      <ng-template>
        <dl>
          @for (row of rows(); track row.dayName) {
            <dt>{{ row.dayName }}</dt>
            <dd [class.unavailable]="row.isClosed">{{ row.timingString }}</dd>
          }
        </dl>
      </ng-template>
    </ion-popover>
  `,
  styles: `
    ion-popover {
      --width: max-content;
      --max-width: calc(100vw - 32px);
      --backdrop-opacity: 0.08;
      --box-shadow: var(--app-shadow-over);
    }
    ion-popover::part(content) {
      border-radius: var(--app-corner-read);
    }
    dl {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: var(--app-space-2) clamp(var(--app-space-2), 6vw, var(--app-space-6));
      margin: 0;
      padding: var(--app-space-4);
      font: var(--app-type-body);
    }
    dt {
      font-weight: 500;
    }
    dd {
      margin: 0;
      color: var(--app-ink-2);
    }
    .unavailable {
      color: var(--app-ink-danger);
    }
  `,
})
export class WorkspaceWorkHoursComponent {
  readonly config = input.required<WorkHoursPopoverConfig>();
  readonly onPopoverDidDismiss = output<ModalClosing>();

  protected readonly rows = computed(() => getWorkDayRows(this.config().workHours));
}
