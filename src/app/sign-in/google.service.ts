import { inject, Injectable } from '@angular/core';

import { UtilsService } from '../core/common/utils.service';
import { GoogleLoginError } from './auth-error-messages';
import type { GoogleProfile } from './google-profile.model';

@Injectable({ providedIn: 'root' })
export class GoogleService {
  private readonly utils = inject(UtilsService);

  /** Refuses with the text that the member is to read. */
  async loginGoogle(): Promise<GoogleProfile> {
    let profile: GoogleProfile | undefined;
    try {
      profile = await this.pickAccount();
    } catch {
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
    const { pickPlayedAccount } = await import('./google-in-browser');
    return pickPlayedAccount();
  }
}
