import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../feedback/ui-feedback.directive';

export interface InputStaticConfig {
  placeholder: string;
}

/** Looks like the search field, and leads to the real one. */
@Component({
  selector: 'app-input-static',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonIcon, UiFeedbackDirective],
  template: `
    <button
      type="button"
      class="field"
      appUiFeedback
      [feedbackColor]="feedbackColor"
      (click)="callback.emit()"
    >
      <ion-icon [src]="icon" aria-hidden="true" />
      {{ config().placeholder }}
    </button>
  `,
  styleUrl: './search-field.css',
})
export class InputStaticComponent {
  readonly config = input.required<InputStaticConfig>();
  readonly callback = output();

  protected readonly icon = CommonIconsUrls.SEARCH_ICON_GREY;
  protected readonly feedbackColor = ThemeColorCodes.GREY;
}
