import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../../core/common/utils.service';
import { logError, logWarning } from '../../core/errors/console';

/** Sets up the status bar and hides the splash screen. If the phone refuses, the app starts nevertheless. */
@Injectable({ providedIn: 'root' })
export class CommonPluginsService {
  private readonly utils = inject(UtilsService);

  initializeStatusBar(): Promise<void> {
    // An iPhone loses these settings when the camera or the payment sheet covers the page. Set them again afterwards.
    window.addEventListener('pageReturned', () => void this.initializeStatusBar(), { once: true });
    return this.onPhone(async () => {
      const { StatusBar, Style } = await import('@capacitor/status-bar');
      await StatusBar.setBackgroundColor({ color: '#1e22aa' });
      await StatusBar.setStyle({ style: Style.Dark });
      await StatusBar.setOverlaysWebView({ overlay: false });
      await StatusBar.show();
    });
  }

  hideSplashScreen(): Promise<void> {
    return this.onPhone(async () => (await import('@capacitor/splash-screen')).SplashScreen.hide());
  }

  private async onPhone(call: () => Promise<void>): Promise<void> {
    if (!this.utils.isRealMobileDevice()) {
      logWarning('plugins not supported on browser');
      return;
    }
    await call().catch(logError);
  }
}
