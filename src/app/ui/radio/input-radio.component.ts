import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import type { UiSize } from '../../core/constants/ui';
import { lastNonEmpty } from '../last-non-empty';
import { RadioCircleComponent } from './radio-circle.component';

/** A screen can add its own fields, because `callback` emits the whole record. */
export interface InputRadioConfig {
  id?: string;
  name?: string;
  label?: string;
  subLabel?: string;
  size?: UiSize;
  isChecked?: boolean;
  disabled?: boolean;
}

/** One option of several. Unlike a checkbox, it lets its taps reach the row around it. */
@Component({
  selector: 'app-input-radio',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RadioCircleComponent],
  template: `
    @if (shown(); as option) {
      <button
        type="button"
        class="thumb-sized"
        role="radio"
        [class.active]="option.isChecked"
        [attr.aria-checked]="option.isChecked ?? false"
        [attr.aria-disabled]="option.disabled || null"
        [attr.aria-label]="option.label || option.subLabel ? null : option.name"
        (click)="tap()"
      >
        <app-radio-circle [active]="option.isChecked ?? false" [config]="option" />
        @if (option.label || option.subLabel) {
          <span>
            {{ option.label }}
            @if (option.subLabel) {
              <small>{{ option.subLabel }}</small>
            }
          </span>
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      width: 100%;
      padding: 0;
      border: 0;
      background: none;
      font: var(--app-type-body);
      text-align: start;
      color: var(--app-ink-2);
    }
    small {
      display: block;
      font: var(--app-type-small);
    }
    .active {
      color: var(--ion-color-primary);
    }
    .active,
    .active small {
      font-weight: 500;
    }
  `,
})
export class InputRadioComponent<T extends InputRadioConfig> {
  readonly config = input<T | null>();
  /** Emits the record of the tapped option, with `isChecked` as it was before the tap. */
  readonly callback = output<T>();

  protected readonly shown = lastNonEmpty(this.config);

  protected tap(): void {
    const option = this.shown();
    if (option && !option.disabled) {
      this.callback.emit(option);
    }
  }
}
