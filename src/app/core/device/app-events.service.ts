import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../common/utils.service';

/** Reports links that open the app, and moves the app to the background. */
@Injectable({ providedIn: 'root' })
export class AppEventsService {
  private readonly utils = inject(UtilsService);

  /**
   * Calls `callback` for each link that opens the app. In a browser, a developer can send the same event:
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

  /** The app keeps running, so typed text is still there when the member returns. */
  async minimizeApp(): Promise<void> {
    if (this.utils.isRealMobileDevice()) {
      const { App } = await import('@capacitor/app');
      await App.minimizeApp();
    }
  }
}
