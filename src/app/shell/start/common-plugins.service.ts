import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../../core/common/utils.service';
import { logError, logWarning } from '../../core/errors/console';
import { SplashScreenService } from './splash-screen.service';
import { StatusBarService } from './status-bar.service';

/** Status bar and splash screen; a phone that refuses a call still starts the app. */
@Injectable({ providedIn: 'root' })
export class CommonPluginsService {
  private readonly utils = inject(UtilsService);
  private readonly statusBar = inject(StatusBarService);
  private readonly splashScreen = inject(SplashScreenService);

  initializeStatusBar(): Promise<void> {
    return this.onPhone(async () => {
      await this.statusBar.setBackgroundColor('#1e22aa');
      await this.statusBar.setStyle('Dark');
      await this.statusBar.setOverlaysWebView(false);
    });
  }

  showStatusBar(): Promise<void> {
    return this.onPhone(() => this.statusBar.show());
  }

  hideStatusBar(): Promise<void> {
    return this.onPhone(() => this.statusBar.hide());
  }

  hideSplashScreen(): Promise<void> {
    return this.onPhone(() => this.splashScreen.hide());
  }

  private async onPhone(call: () => Promise<void>): Promise<void> {
    if (!this.utils.isRealMobileDevice()) {
      logWarning('plugins not supported on browser');
      return;
    }
    await call().catch((failure: unknown) => {
      logError(failure);
    });
  }
}
