import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../common/utils.service';
import { logInfo } from '../errors/console';

@Injectable({ providedIn: 'root' })
export class AppRatingService {
  private readonly utils = inject(UtilsService);

  /** Asks for a review of the app. The phone decides whether the question is shown. */
  async requestReview(): Promise<void> {
    if (!this.utils.isRealMobileDevice()) {
      logInfo('The phone would ask for a review of the app now');
      return;
    }
    const { InAppReview } = await import('@capacitor-community/in-app-review');
    await InAppReview.requestReview();
  }
}
