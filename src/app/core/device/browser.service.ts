import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../common/utils.service';

export interface BrowserOptions {
  url: string;
  /** Every caller passes "_system": the phone's own browser. */
  windowName?: string;
}

@Injectable({ providedIn: 'root' })
export class BrowserService {
  private readonly utils = inject(UtilsService);

  /** Addresses come from the server, from links and from partners: a script or data address opens nothing. */
  async open({ url, windowName = '_system' }: BrowserOptions): Promise<void> {
    const { protocol } = new URL(url, document.baseURI);
    if (protocol === 'javascript:' || protocol === 'data:') {
      return;
    }
    if (this.utils.isRealMobileDevice()) {
      const { Browser } = await import('@capacitor/browser');
      await Browser.open({ url, windowName });
    } else {
      window.open(url, '_blank', 'noopener');
    }
  }
}
