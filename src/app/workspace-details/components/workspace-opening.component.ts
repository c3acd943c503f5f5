import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { ThemeColor, UiSize } from '../../core/constants/ui';
import {
  type RectangleChipConfig,
  RectangleChipComponent,
} from '../../ui/chip/rectangle-chip.component';
import type { WorkHoursData } from '../work-hours-line';
import type { WorkspaceView } from '../workspace-view';
import { WorkHourPopoverTriggerComponent } from './work-hour-popover-trigger.component';

/** Shows when a workspace is open, and the next date on which it is available. */
@Component({
  selector: 'app-workspace-opening',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RectangleChipComponent, WorkHourPopoverTriggerComponent],
  template: `
    <h3>Working hours</h3>
    <app-work-hour-popover-trigger [workHoursData]="hours()" />
    @if (nextAvailable(); as data) {
      <app-rectangle-chip [chipConfig]="chip" [chipData]="data" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    h3 {
      margin: 0 0 var(--app-space-1);
      font: var(--app-type-label);
      font-weight: 600;
    }
    app-rectangle-chip {
      display: block;
      width: fit-content;
      margin-top: var(--app-space-2);
    }
  `,
})
export class WorkspaceOpeningComponent {
  readonly workspace = input.required<WorkspaceView>();
  /** While the page loads, the next available date is hidden, because it may be out of date. */
  readonly isLoading = input.required<boolean>();

  protected readonly chip: RectangleChipConfig = {
    color: ThemeColor.GREY,
    size: UiSize.DEFAULT,
  };
  protected readonly hours = computed<WorkHoursData>(() => {
    const { workHours, isTemporarilyClosed, unavailable, unavailableTimeSlot } = this.workspace();
    return {
      workHours,
      isWorkspaceTemporarilyClosed: isTemporarilyClosed,
      unavailable,
      unavailableTimeSlot,
    };
  });
  protected readonly nextAvailable = computed(() => {
    const { nextAvailableDate } = this.workspace();
    return nextAvailableDate && !this.isLoading()
      ? { text: `Space available next on ${nextAvailableDate}` }
      : null;
  });
}
