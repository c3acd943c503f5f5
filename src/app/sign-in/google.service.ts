import { inject, Injectable } from '@angular/core';
import type { SocialLoginErrorCode } from '@capgo/capacitor-social-login';

import { UtilsService } from '../core/common/utils.service';
import { ErrorTrackingService } from '../core/errors/error-tracking.service';
import { GoogleLoginError } from './auth-error-messages';
import type { GoogleProfile } from './google-profile.model';

const PICKER_CLOSED: SocialLoginErrorCode = 'USER_CANCELLED';

@Injectable({ providedIn: 'root' })
export class GoogleService {
  private readonly utils = inject(UtilsService);
  private readonly errorTracking = inject(ErrorTrackingService);

  /** Returns undefined when the member closes the account picker. A failure throws an error with a text to show. */
  async loginGoogle(): Promise<GoogleProfile | undefined> {
    let profile: GoogleProfile | undefined;
    try {
      profile = await this.pickAccount();
    } catch (failure) {
      if ((failure as { code?: unknown }).code === PICKER_CLOSED) {
        return undefined;
      }
      if (navigator.onLine) {
        this.errorTracking.debugError('Signing up with Google failed', { failure });
      }
      throw new Error(GoogleLoginError.PERMISSION_DENIED);
    }
    if (!profile) {
      throw new Error(GoogleLoginError.UNABLE_TO_LOGIN);
    }
    return profile;
  }

  private async pickAccount(): Promise<GoogleProfile | undefined> {
    if (this.utils.isRealMobileDevice()) {
      const { pickPhoneAccount } = await import('./google-on-phone');
      return pickPhoneAccount();
    }
    const { pickTestAccount } = await import('./google-in-browser');
    return pickTestAccount();
  }
}
