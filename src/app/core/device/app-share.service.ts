import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../common/utils.service';
import { logWarning } from '../errors/console';
import { ErrorTrackingService } from '../errors/error-tracking.service';

export interface ShareOptions {
  title?: string;
  text?: string;
  url?: string;
  dialogTitle?: string;
}

/** The error message of the phone when the member closes the share sheet. */
export const ShareError = { SHARE_CANCELLED: 'Share canceled' } as const;

@Injectable({ providedIn: 'root' })
export class AppShareService {
  private readonly utils = inject(UtilsService);
  private readonly errorTracking = inject(ErrorTrackingService);

  /** Never rejects, because it reports failures itself. */
  async share(options: ShareOptions): Promise<void> {
    if (!this.utils.isRealMobileDevice()) {
      logWarning('[PLUGINS WARNING] Share functionality works on real devices only');
      return;
    }
    try {
      const { Share } = await import('@capacitor/share');
      await Share.share(options);
    } catch (error) {
      if ((error as Partial<Error>).message !== ShareError.SHARE_CANCELLED) {
        this.errorTracking.debugError('Error occurred while sharing the message', { error });
      }
    }
  }
}
