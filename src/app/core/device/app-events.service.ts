import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../common/utils.service';

/** What the phone tells the app about itself. */
@Injectable({ providedIn: 'root' })
export class AppEventsService {
  private readonly utils = inject(UtilsService);

  /**
   * Calls back for each link that opens the app. In a browser a page event of the same name stands in:
   * `dispatchEvent(new CustomEvent('appUrlOpen', { detail: { url: '…' } }))`.
   */
  onUrlOpen(callback: (url: string | undefined) => void): void {
    if (this.utils.isRealMobileDevice()) {
      void import('@capacitor/app').then(({ App }) =>
        App.addListener('appUrlOpen', (notice) => {
          callback(notice.url);
        }),
      );
      return;
    }
    window.addEventListener('appUrlOpen', (event) => {
      callback((event as CustomEvent<{ url?: string } | null>).detail?.url);
    });
  }

  async exitApp(): Promise<void> {
    if (this.utils.isRealMobileDevice()) {
      const { App } = await import('@capacitor/app');
      await App.exitApp();
    }
  }
}
