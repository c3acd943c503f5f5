/*
 * A page heading that is also a button. The `h1` wraps the button, so the place keeps its role as
 * a heading while the whole block, pin and text, reacts to a tap. Both icons are hidden from
 * screen readers, which leaves the label and the name as the button's text. A long name is cut
 * with an ellipsis, and `min-width: 0` on `.lines` lets the text shrink far enough for that.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';

/** Shows the chosen place as the heading of the page. On a tap, the page lets the member choose another place. */
@Component({
  selector: 'app-place-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, UiFeedbackDirective],
  template: `
    <h1>
      <button type="button" appUiFeedback [feedbackColor]="feedbackColor" (click)="tapped.emit()">
        @if (hasPin()) {
          <span class="pin"><app-icon [src]="icons.LOCATION_ICON_DARK" aria-hidden="true" /></span>
        }
        <span class="lines">
          <small>{{ label() }}</small>
          @if (name()) {
            <strong>
              <span>{{ name() }}</span>
              <app-icon [src]="icons.CHEVRON_DOWN_DARK" aria-hidden="true" />
            </strong>
          }
        </span>
      </button>
    </h1>
  `,
  styles: `
    :host {
      display: block;
    }
    h1 {
      margin: 0;
      font: inherit;
    }
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      max-width: 100%;
      min-height: var(--app-touch);
      padding: 0;
      border: 0;
      background: none;
      text-align: start;
      color: var(--app-ink);
    }
    .pin {
      flex: none;
      display: grid;
      place-items: center;
      width: 40px;
      height: 40px;
      border-radius: var(--app-corner-press);
      background: var(--app-wash-primary);
      font-size: 1.25rem;
      color: var(--ion-color-primary);
    }
    .lines {
      min-width: 0;
    }
    small {
      display: block;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    strong {
      display: flex;
      align-items: center;
      gap: 4px;
      font: var(--app-type-name);
    }
    strong span {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    strong app-icon {
      flex: none;
      font-size: 1rem;
    }
  `,
})
export class PlaceButtonComponent {
  /**
   * The small line above the name. It stays when there is no name, so the button still has a text
   * then.
   */
  readonly label = input.required<string>();
  /** Empty or undefined while no place is chosen. */
  readonly name = input<string>();
  /**
   * The pin is shown unless the parent passes false.
   */
  readonly hasPin = input(true);
  /**
   * Carries no value. The component does not change `name` itself, so the parent has to pass in a
   * new one after the choice.
   */
  readonly tapped = output();

  protected readonly icons = CommonIconsUrls;
  protected readonly feedbackColor = ThemeColorCodes.GREY;
}
