import { ButtonExpand, ButtonFill, ThemeColor, UiSize } from '../../core/constants/ui';
import type { ButtonConfig } from '../button/button-config.model';

/** Returns the settings of a button at the foot of a page or sheet. All these buttons look alike by default. */
export function getFooterButtonConfig(overrides: ButtonConfig = {}): ButtonConfig {
  const fill = overrides.fill ?? ButtonFill.SOLID;
  return {
    color: ThemeColor.PRIMARY,
    expand: ButtonExpand.BLOCK,
    showLoader: false,
    fill,
    size: UiSize.DEFAULT,
    label: 'Click',
    disabled: false,
    ...overrides,
    cssStyles: {
      '--box-shadow':
        fill === ButtonFill.SOLID ? 'var(--app-shadow-solid)' : 'var(--app-shadow-outline)',
      '--border-radius': '4px',
      ...overrides.cssStyles,
    },
  };
}
