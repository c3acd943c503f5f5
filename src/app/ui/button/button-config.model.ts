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
  /** Primary when there are no `cssStyles` either. */
  color?: ThemeColor;
  fill?: ButtonFill;
  /** Absent: as wide as its content. */
  expand?: ButtonExpand;
  size?: UiSize;
  shape?: ButtonShape;
  strong?: boolean;
  fontWeight?: FontWeight;
  /** `--box-shadow` and `--border-radius` are the button's own. */
  cssStyles?: Record<string, string>;
  cssClass?: string;
  iconPath?: string;
  iconSlot?: IconSlot;
  iconStyle?: Record<string, string>;
  /** Three dots instead of icon and label; a busy button takes no taps. */
  showLoader?: boolean;
  disabled?: boolean;
  /** Tells the buttons of a status modal apart. */
  id?: string;
}
