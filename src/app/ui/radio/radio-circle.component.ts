import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { UiSize } from '../../core/constants/ui';
import { bySize } from '../sizes';

/** The outer width, and the gap between ring and disc. In rem, so that the circle grows with the text next to it. */
const MEASURES = {
  [UiSize.LARGE]: [1.25, 0.25],
  [UiSize.DEFAULT]: [1.125, 0.1875],
  [UiSize.SMALL]: [1, 0.1875],
  [UiSize.X_SMALL]: [0.875, 0.125],
} as const;

/** Draws only the circle. The element around it handles taps and tells screen readers what is chosen. */
@Component({
  selector: 'app-radio-circle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  styles: `
    :host {
      display: block;
      flex: none;
      box-sizing: border-box;
      border: 2px solid var(--app-line-control);
      border-radius: 50%;
      background: var(--app-card);
    }
    :host(.active) {
      border-color: var(--ion-color-primary);
      background: var(--ion-color-primary) content-box;
    }
  `,
  host: {
    '[class.active]': 'active()',
    '[style.width.rem]': 'measures()[0]',
    '[style.height.rem]': 'measures()[0]',
    '[style.padding.rem]': 'measures()[1]',
  },
})
export class RadioCircleComponent {
  readonly active = input(false);
  readonly config = input<{ size?: UiSize } | null>();

  protected readonly measures = computed(() =>
    bySize<readonly [number, number]>(MEASURES, this.config()?.size),
  );
}
