import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../../core/common/utils.service';
import { logError, logWarning } from '../../core/errors/console';

/** Status bar and splash screen; a phone that refuses a call still starts the app. */
@Injectable({ providedIn: 'root' })
export class CommonPluginsService {
  private readonly utils = inject(UtilsService);

  initializeStatusBar(): Promise<void> {
    // An iPhone forgets all this whenever its camera or the payment sheet has covered the page.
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
