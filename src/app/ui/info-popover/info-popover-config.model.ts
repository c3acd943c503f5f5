import type { SafeHtml } from '@angular/platform-browser';

import type { UiSize } from '../../core/constants/ui';

export interface InfoPopoverConfig {
  /** Plain text, or markup that has passed `safeHtml`. */
  popoverConfig: { config: { content: string | SafeHtml } };
  /** Of the icon. */
  size?: UiSize;
  iconSrc?: string;
  iconStyle?: Record<string, string>;
  /** The tap that opened it, for the bubble to point at. */
  event?: Event;
}
