import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../icon/icon.component';

export interface RatingInputConfig {
  /** Number of stars; 5 when absent. */
  max?: number;
  size?: 'small' | 'medium';
  readonly?: boolean;
}

/** Rates a past visit. The screen keeps the rating and passes it back in. */
@Component({
  selector: 'app-rating-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @for (star of stars(); track star) {
      <button
        type="button"
        role="radio"
        [class.small]="config()?.size === 'small'"
        [attr.aria-checked]="star === chosen()"
        [attr.aria-label]="star === 1 ? '1 star' : star + ' stars'"
        (click)="rate(star)"
      >
        <app-icon [src]="star <= chosen() ? filled : empty" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      gap: var(--app-space-3);
      width: 100%;
    }
    button {
      position: relative;
      display: flex;
      padding: 0;
      border: 0;
      background: none;
      font-size: 32px;
      cursor: pointer;
    }
    .small {
      font-size: 24px;
    }
    /* Makes each star easier to tap: its area reaches up to that of the next star, and is as high as a thumb. */
    button::after {
      content: '';
      position: absolute;
      inset: 50% -6px auto;
      height: var(--app-touch);
      transform: translateY(-50%);
    }
  `,
  host: {
    role: 'radiogroup',
    'aria-label': 'Rating',
    '[attr.aria-readonly]': 'config()?.readonly || null',
  },
})
export class RatingInputComponent {
  readonly config = input<RatingInputConfig | null>();
  readonly value = input<number | null>();
  readonly valueChange = output<number>();
  /** The same events as `valueChange`. */
  readonly onChange = output<number>();

  protected readonly filled = CommonIconsUrls.STAR_FILLED;
  protected readonly empty = CommonIconsUrls.STAR_EMPTY;
  protected readonly chosen = computed(() => Math.floor(this.value() ?? 0));
  protected readonly stars = computed(() =>
    Array.from({ length: this.config()?.max ?? 5 }, (_, index) => index + 1),
  );

  protected rate(star: number): void {
    if (!this.config()?.readonly) {
      this.valueChange.emit(star);
      this.onChange.emit(star);
    }
  }
}
