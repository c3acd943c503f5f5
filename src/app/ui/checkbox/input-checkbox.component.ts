/*
 * Draws a checkbox from a record and hands that same record back when the member taps it. The
 * record passes from `config` through `shown`, which the template, the width and the tap handler
 * all read. Nothing here changes `isChecked`, so the tick appears or goes only when the screen
 * passes in another record.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { type ThemeColor, UiSize } from '../../core/constants/ui';
import { IconComponent } from '../icon/icon.component';
import { lastNonEmpty } from '../last-non-empty';
import { bySize } from '../sizes';

/** A screen can add its own fields, because `callback` emits the whole record. */
export interface InputCheckboxConfig {
  /**
   * Not read by the checkbox, but it comes back with the record in `callback`.
   */
  id?: string;
  /**
   * Becomes the accessible name of the button only if both `label` and `subLabel` are empty.
   */
  name?: string;
  label?: string;
  subLabel?: string;
  color?: ThemeColor;
  size?: UiSize;
  /**
   * When absent, the box is unticked, and `aria-checked` is false.
   */
  isChecked?: boolean;
  /**
   * Sets `aria-disabled` instead of the native attribute, so the button can still get the focus
   * and clicks. `tap` is what refuses them.
   */
  disabled?: boolean;
}

/**
 * A checkbox without state of its own: it reports a tap, and the screen passes in a new record. Content inside the
 * element stands after the texts and is part of the button.
 */
@Component({
  selector: 'app-input-checkbox',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (shown(); as box) {
      <button
        type="button"
        class="thumb-sized"
        role="checkbox"
        [attr.aria-checked]="box.isChecked ?? false"
        [attr.aria-disabled]="box.disabled || null"
        [attr.aria-label]="box.label || box.subLabel ? null : box.name"
        (click)="tap($event)"
      >
        <span class="box" [class.ticked]="box.isChecked" [style.width.rem]="width()">
          @if (box.isChecked) {
            <app-icon [src]="tick" aria-hidden="true" />
          }
        </span>
        @if (box.label || box.subLabel) {
          <span class="texts">
            {{ box.label }}
            @if (box.subLabel) {
              <small>{{ box.subLabel }}</small>
            }
          </span>
        }
        <ng-content />
      </button>
    }
  `,
  styles: `
    :host {
      display: inline-block;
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
      color: var(--app-ink);
    }
    .box {
      display: grid;
      flex: none;
      place-items: center;
      box-sizing: border-box;
      aspect-ratio: 1;
      border: 2px solid var(--app-line-control);
      border-radius: var(--app-corner-read);
      background: var(--app-card);
      color: var(--ion-color-primary-contrast);
    }
    .texts {
      flex: auto;
      min-width: 0;
    }
    .ticked {
      border-color: var(--ion-color-primary);
      background: var(--ion-color-primary);
    }
    [aria-disabled] .box {
      opacity: 0.3;
    }
    [aria-disabled] .box:not(.ticked) {
      background: var(--app-line-control);
    }
    app-icon {
      font-size: 0.75rem;
    }
    small {
      display: block;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
})
export class InputCheckboxComponent<T extends InputCheckboxConfig> {
  /**
   * May be null or absent. The template draws nothing while `shown` is empty.
   */
  readonly config = input<T | null>();
  /** Emits the record of the tapped box, with `isChecked` as it was before the tap. */
  readonly callback = output<T>();

  protected readonly tick = CommonIconsUrls.CHECKBOX_CHECKMARK;
  /**
   * Reading this rather than `config` everywhere keeps the emitted record the same as the drawn
   * one.
   */
  protected readonly shown = lastNonEmpty(this.config);
  /**
   * In rem: 1.125 for a large box and 1 for the default size. The height follows from the aspect
   * ratio of 1.
   */
  protected readonly width = computed(() =>
    bySize({ [UiSize.LARGE]: 1.125, [UiSize.DEFAULT]: 1 }, this.shown()?.size),
  );

  protected tap(event: Event): void {
    // Comes before the check, so that a tap on a disabled box does not reach a click handler of a
    // surrounding element either.
    event.stopPropagation();
    const box = this.shown();
    if (box && !box.disabled) {
      // For an unticked box the screen receives `isChecked` false or absent, and must pass in a
      // copy with true. Changing the emitted object in place is not enough, because a signal input
      // ignores a value with the same reference.
      this.callback.emit(box);
    }
  }
}
