import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../feedback/ui-feedback.directive';

/** Looks like a search field, and leads to the real one. */
@Component({
  selector: 'app-input-static',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonIcon, UiFeedbackDirective],
  template: `
    <button type="button" appUiFeedback [feedbackColor]="feedbackColor" (click)="callback.emit()">
      <ion-icon [src]="icon" aria-hidden="true" />
      {{ config().placeholder }}
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-3);
      width: 100%;
      min-height: var(--app-touch);
      padding: 0 var(--app-space-3);
      border: 0;
      border-radius: var(--app-corner-press);
      background: var(--ion-color-light);
      font: var(--app-type-label);
      text-align: start;
      color: var(--app-ink-3);
    }
    ion-icon {
      font-size: 18px;
    }
  `,
})
export class InputStaticComponent {
  readonly config = input.required<{ placeholder: string }>();
  readonly callback = output();

  protected readonly icon = CommonIconsUrls.SEARCH_ICON_GREY;
  protected readonly feedbackColor = ThemeColorCodes.GREY;
}
