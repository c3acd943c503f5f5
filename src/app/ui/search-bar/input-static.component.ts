import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../feedback/ui-feedback.directive';
import { IconComponent } from '../icon/icon.component';

export interface InputStaticConfig {
  placeholder: string;
}

/** A button that looks like a search field. On a tap, the screen opens the real search field. */
@Component({
  selector: 'app-input-static',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, UiFeedbackDirective],
  template: `
    <button
      type="button"
      class="field"
      appUiFeedback
      [feedbackColor]="feedbackColor"
      (click)="callback.emit()"
    >
      <app-icon [src]="icon" aria-hidden="true" />
      <span class="text-ellipsis">{{ config().placeholder }}</span>
    </button>
  `,
  styles: `
    :host {
      display: block;
      container-type: inline-size;
    }
    /* In a narrow field, or with large text, a smaller font and a second line show more of the text. */
    @container (width < 14rem) {
      button.field {
        gap: var(--app-space-2);
        padding-inline: var(--app-space-2);
        font: var(--app-type-small-label);
      }
      span {
        display: -webkit-box;
        -webkit-box-orient: vertical;
        -webkit-line-clamp: 2;
        white-space: normal;
      }
    }
  `,
  styleUrl: './search-field.css',
})
export class InputStaticComponent {
  readonly config = input.required<InputStaticConfig>();
  readonly callback = output();

  protected readonly icon = CommonIconsUrls.SEARCH_ICON_GREY;
  protected readonly feedbackColor = ThemeColorCodes.GREY;
}
