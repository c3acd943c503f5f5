import { inject, Injectable, signal } from '@angular/core';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { SaveService } from '../core/api/save.service';
import { GlobalService } from '../core/common/global.service';
import { OtpService } from '../core/device/otp.service';
import { AuthService } from '../core/session/auth.service';
import type { AuthSession } from '../core/session/session.model';
import type { OtpSubmitMode } from './otp-submit-mode';
import type { VerifyOtpFormConfig } from './verify-otp-form-config';

/**
 * Sends an entered one-time password. If it is right, signs the member in or starts the sign-up. Each sign-in component
 * provides its own instance.
 */
@Injectable()
export class OtpSubmission {
  private readonly auth = inject(AuthService);
  private readonly otp = inject(OtpService);
  private readonly saver = inject(SaveService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);

  readonly isRunning = signal(false);

  /** Sends the entered code. Does nothing if the code is incomplete, or while another one is being checked. */
  async submit(
    { phone, form, formInputs, refusals }: VerifyOtpFormConfig,
    mode: OtpSubmitMode,
    onNewMember: () => unknown,
  ): Promise<void> {
    if (!phone || !form?.valid || this.isRunning()) {
      return;
    }
    const digits = formInputs.map((name) => String(form.get(name)?.value ?? '')).join('');
    this.isRunning.set(true);
    // Forget the code from the SMS: otherwise it would be sent again, or filled in for another number.
    this.otp.setOtp('');
    await this.saver.save(this.auth.verifyOtp(phone, Number.parseInt(digits, 10)), {
      saved: async ({ data }) => {
        this.analytics.track('VERIFY_OTP', { success: true, mode });
        await this.goOn(data, onNewMember);
      },
      refused: (reply) => {
        this.analytics.track('VERIFY_OTP', { success: false, mode });
        if (reply) {
          refusals?.update((count) => count + 1);
          void this.global.presentToast(reply.reason ?? '', true);
        }
      },
    });
    this.isRunning.set(false);
  }

  private async goOn(session: AuthSession | undefined, onNewMember: () => unknown): Promise<void> {
    if (session?.isNew) {
      await onNewMember();
    } else if (session?.user) {
      await this.auth.postLoginSuccess(session);
    }
  }
}
