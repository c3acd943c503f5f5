import type { SafeHtml } from '@angular/platform-browser';

import type { UiSize } from '../../core/constants/ui';

export interface InfoPopoverConfig {
  /** Plain text, or markup that has passed `safeHtml`. */
  popoverConfig: { config: { content: string | SafeHtml } };
  /** The size of the icon. */
  size?: UiSize;
  iconSrc?: string;
  iconStyle?: Record<string, string>;
  /** The tap that opened the popover. The popover points at the tapped element. */
  event?: Event;
}
