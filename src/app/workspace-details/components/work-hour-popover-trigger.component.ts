import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';

import { countVisibilityChanges } from '../../core/api/when-shown';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColor, ThemeColorCodes } from '../../core/constants/ui';
import { workspaceTime } from '../../core/time/workspace-time';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { getTodaysRange, getWorkspaceStatus, type WorkHoursData } from '../work-hours-line';
import {
  type WorkHoursPopoverConfig,
  WorkspaceWorkHoursComponent,
} from './workspace-work-hours.component';

/** Shows when a workspace is open today, or when it opens next. A tap shows the usual hours of the whole week. */
@Component({
  selector: 'app-work-hour-popover-trigger',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, UiFeedbackDirective, WorkspaceWorkHoursComponent],
  template: `
    @let now = line();
    <button
      type="button"
      aria-haspopup="dialog"
      appUiFeedback
      [feedbackColor]="feedbackColor"
      (click)="showWorkspaceTimingDetails($event)"
    >
      <app-icon [src]="icons.CLOCK" aria-hidden="true" />
      <span
        ><strong [class.open]="now.isOpen">{{ now.status }}</strong
        >{{ now.range && ', ' + now.range }}</span
      >
      <app-icon [src]="icons.CHEVRON_DOWN_DARK" aria-hidden="true" />
    </button>
    @if (popover(); as config) {
      <app-workspace-work-hours
        [config]="config"
        (onPopoverDidDismiss)="onWorkHourPopoverDismiss()"
      />
    }
  `,
  styles: `
    button {
      display: inline-flex;
      align-items: center;
      gap: var(--app-space-2);
      min-height: var(--app-touch);
      margin: -10px 0;
      padding: 0;
      border: 0;
      background: none;
      font: var(--app-type-body);
      text-align: start;
      color: var(--app-ink);
    }
    strong {
      font-weight: 600;
    }
    .open {
      color: var(--app-ink-success);
    }
    app-icon {
      flex: none;
      font-size: 1rem;
      color: var(--app-ink-2);
    }
  `,
})
export class WorkHourPopoverTriggerComponent {
  readonly workHoursData = input.required<WorkHoursData>();

  protected readonly icons = CommonIconsUrls;
  protected readonly feedbackColor = ThemeColorCodes.DARK;
  private readonly visibilityChanges = countVisibilityChanges();
  protected readonly line = computed(() => {
    this.visibilityChanges();
    const now = workspaceTime();
    const { text, color } = getWorkspaceStatus(this.workHoursData(), now);
    return {
      status: text,
      isOpen: color === ThemeColor.SUCCESS,
      range: getTodaysRange(this.workHoursData(), now),
    };
  });
  protected readonly popover = signal<WorkHoursPopoverConfig | null>(null);

  protected showWorkspaceTimingDetails(event: Event): void {
    this.popover.set({ workHours: this.workHoursData().workHours, event });
  }

  protected onWorkHourPopoverDismiss(): void {
    this.popover.set(null);
  }
}
