import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../common/utils.service';
import { DOUBLE_TAP_TIME } from '../constants/double-tap';

export interface BrowserOptions {
  url: string;
  /** Ignored. All callers pass "_system", the phone's own browser. */
  windowName?: string;
}

/** Opens links outside the app, for example in the phone's browser. */
@Injectable({ providedIn: 'root' })
export class BrowserService {
  private readonly utils = inject(UtilsService);
  private openedAt = -DOUBLE_TAP_TIME;

  /** Does not open script or data addresses, because the address may come from a link or a partner. */
  async open({ url }: BrowserOptions): Promise<void> {
    const { protocol, href } = new URL(url, document.baseURI);
    // Ignore the second tap of a double tap, because it would open the link twice.
    const isSecondTap = performance.now() - this.openedAt < DOUBLE_TAP_TIME;
    if (isSecondTap || protocol === 'javascript:' || protocol === 'data:') {
      return;
    }
    this.openedAt = performance.now();
    if (this.utils.isRealMobileDevice()) {
      const { AppLauncher } = await import('@capacitor/app-launcher');
      await AppLauncher.openUrl({ url: href });
    } else {
      window.open(url, '_blank', 'noopener');
    }
  }
}
