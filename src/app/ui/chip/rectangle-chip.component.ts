import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

import { FontWeight, type ThemeColor, UiSize } from '../../core/constants/ui';

export interface RectangleChipConfig {
  color?: ThemeColor;
  size?: UiSize;
  weight?: FontWeight;
  containerStyles?: Record<string, string>;
  iconStyles?: Record<string, string>;
  textAlignCenter?: boolean;
}

export interface RectangleChipData {
  /** May hold markup. */
  text: string;
  icon?: { src?: string };
}

/** A short label on a card: a state, a tag, a day. */
@Component({
  selector: 'app-rectangle-chip',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonIcon],
  template: `
    <span class="chip {{ classes() }}" [style]="chipConfig().containerStyles">
      @if (chipData().icon?.src; as icon) {
        <ion-icon [src]="icon" [style]="chipConfig().iconStyles" aria-hidden="true" />
      }
      <span [innerHTML]="chipData().text"></span>
    </span>
  `,
  styleUrl: './rectangle-chip.component.css',
})
export class RectangleChipComponent {
  readonly chipConfig = input.required<RectangleChipConfig>();
  readonly chipData = input.required<RectangleChipData>();

  protected readonly classes = computed(() => {
    const { color, size, weight, textAlignCenter } = this.chipConfig();
    return [
      color ?? '',
      size === UiSize.LARGE || size === UiSize.SMALL ? size : 'usual',
      weight === FontWeight.BOLD || weight === FontWeight.BOLDER ? weight : '',
      textAlignCenter ? 'centred' : '',
    ].join(' ');
  });
}
