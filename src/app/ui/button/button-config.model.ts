import type {
  ButtonExpand,
  ButtonFill,
  ButtonShape,
  FontWeight,
  IconSlot,
  ThemeColor,
  UiSize,
} from '../../core/constants/ui';

export interface ButtonConfig {
  label?: string;
  /** When absent, the button is primary, unless it has `cssStyles`. */
  color?: ThemeColor;
  fill?: ButtonFill;
  /** When absent, the button is as wide as its content. */
  expand?: ButtonExpand;
  size?: UiSize;
  shape?: ButtonShape;
  strong?: boolean;
  fontWeight?: FontWeight;
  /** May also set `--box-shadow` and `--border-radius`. */
  cssStyles?: Record<string, string>;
  cssClass?: string;
  iconPath?: string;
  iconSlot?: IconSlot;
  iconStyle?: Record<string, string>;
  /** Shows three dots instead of icon and label. The button then ignores taps. */
  showLoader?: boolean;
  disabled?: boolean;
  /** Tells which button of a status modal was tapped. */
  id?: string;
}
