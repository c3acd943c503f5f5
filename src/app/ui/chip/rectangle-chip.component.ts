/*
 * Draws a label with an optional icon in front of it. `chipConfig` holds the look and `chipData`
 * the content, and `classes` turns the look into CSS classes. The text is bound to `innerHTML`, so
 * Angular sanitizes its markup before showing it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { FontWeight, type ThemeColor, UiSize } from '../../core/constants/ui';
import { IconComponent } from '../icon/icon.component';

export interface RectangleChipConfig {
  color?: ThemeColor;
  size?: UiSize;
  /**
   * Only the two bold weights add a class. Other values look the same as no weight.
   */
  weight?: FontWeight;
  containerStyles?: Record<string, string>;
  iconStyles?: Record<string, string>;
  textAlignCenter?: boolean;
}

export interface RectangleChipData {
  /** May hold markup. */
  text: string;
  /**
   * Without a non-empty `src`, no icon is drawn.
   */
  icon?: { src?: string };
}

/** A short label, for example a state, a tag or a day. */
@Component({
  selector: 'app-rectangle-chip',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <span class="chip {{ classes() }}" [style]="chipConfig().containerStyles">
      @if (chipData().icon?.src; as icon) {
        <app-icon [src]="icon" [style]="chipConfig().iconStyles" aria-hidden="true" />
      }
      <span [innerHTML]="chipData().text"></span>
    </span>
  `,
  styleUrl: './rectangle-chip.component.css',
})
export class RectangleChipComponent {
  readonly chipConfig = input.required<RectangleChipConfig>();
  readonly chipData = input.required<RectangleChipData>();

  /**
   * Empty entries stay in the list and leave only extra spaces, which a class attribute ignores.
   * For example, an empty config gives the single class `usual`.
   */
  protected readonly classes = computed(() => {
    const { color, size, weight, textAlignCenter } = this.chipConfig();
    return [
      color ? `${color} ion-color-${color}` : '',
      size === UiSize.LARGE || size === UiSize.SMALL ? size : 'usual',
      weight === FontWeight.BOLD || weight === FontWeight.BOLDER ? weight : '',
      textAlignCenter ? 'centred' : '',
    ].join(' ');
  });
}
