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
  /** When absent, the button is primary, or has no theme colour if `cssStyles` is set. */
  color?: ThemeColor;
  fill?: ButtonFill;
  /** When absent, the button is as wide as its content, unless a style of the screen sets its width. */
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
  /** Whether the button shows three dots instead of icon and label. It then ignores taps. */
  showLoader?: boolean;
  disabled?: boolean;
  /** Tells which button of a status modal the member chose. */
  id?: string;
}
