import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { UiSize } from '../../core/constants/ui';
import { bySize } from '../sizes';

/** Outer width, and the gap between the ring and the disc inside it. */
const MEASURES = {
  [UiSize.LARGE]: [20, 4],
  [UiSize.DEFAULT]: [18, 3],
  [UiSize.SMALL]: [16, 3],
  [UiSize.X_SMALL]: [14, 2],
} as const;

/** Only the mark: what is chosen, and how to say so aloud, is up to the row around it. */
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
    '[style.width.px]': 'measures()[0]',
    '[style.height.px]': 'measures()[0]',
    '[style.padding.px]': 'measures()[1]',
  },
})
export class RadioCircleComponent {
  readonly active = input(false);
  readonly config = input<{ size?: UiSize } | null>();

  protected readonly measures = computed(() =>
    bySize<readonly [number, number]>(MEASURES, this.config()?.size),
  );
}
