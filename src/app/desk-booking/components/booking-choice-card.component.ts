import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';

/** Shows the chosen dates or members of a booking. After a tap, the page can let the member change them. */
@Component({
  selector: 'app-booking-choice-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, UiFeedbackDirective],
  template: `
    <button
      type="button"
      class="raised"
      appUiFeedback
      [feedbackColor]="feedbackColor"
      [class.off]="isOff()"
      [attr.aria-disabled]="isOff() || null"
      (click)="open.emit()"
    >
      <app-icon class="kind" [src]="icon()" aria-hidden="true" />
      <span class="lines">
        <strong>
          {{ heading() }} <app-icon [src]="icons.CHEVRON_RIGHT_DARK" aria-hidden="true" />
        </strong>
        @if (description()) {
          <small>{{ description() }}</small>
        }
        <span class="chosen"><ng-content /></span>
      </span>
    </button>
  `,
  styles: `
    button {
      display: flex;
      gap: 12px;
      width: 100%;
      padding: var(--app-space-4);
      text-align: start;
      color: var(--app-ink);
    }
    .off {
      opacity: 0.6;
    }
    .kind {
      flex: none;
      font-size: 24px;
      color: var(--ion-color-primary);
    }
    .lines {
      flex: 1;
      min-width: 0;
    }
    strong {
      display: flex;
      align-items: center;
      justify-content: space-between;
      font: var(--app-type-name);
    }
    small {
      display: block;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    .chosen {
      display: block;
      margin-top: var(--app-space-2);
      font: var(--app-type-label);
      text-wrap: pretty;
    }
  `,
})
export class BookingChoiceCardComponent {
  readonly icon = input.required<string>();
  readonly heading = input.required<string>();
  readonly description = input('');
  readonly isOff = input(false);
  readonly open = output();

  protected readonly icons = CommonIconsUrls;
  protected readonly feedbackColor = ThemeColorCodes.GREY;
}
