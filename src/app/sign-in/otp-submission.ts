import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { AnalyticsService } from '../core/analytics/analytics.service';
import type { ApiResponse } from '../core/api/api-response.model';
import { isExpiredSession, isGoodReply } from '../core/api/reply';
import { GlobalService } from '../core/common/global.service';
import type { OtpSubmitMode } from './otp-submit-mode';
import { AuthService } from '../core/session/auth.service';
import type { AuthSession } from '../core/session/session.model';
import type { VerifyOtpFormConfig } from './verify-otp-form-config';

/** Checks an entered code and signs its member in; one for each place where codes are entered. */
@Injectable()
export class OtpSubmission {
  private readonly auth = inject(AuthService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly destroyRef = inject(DestroyRef);

  readonly isRunning = signal(false);

  /** Only a complete code goes out, and never two at a time. */
  submit(
    { phone, form, formInputs, refusals }: VerifyOtpFormConfig,
    mode: OtpSubmitMode,
    onNewMember: () => unknown,
  ): void {
    if (!phone || !form?.valid || this.isRunning()) {
      return;
    }
    const digits = formInputs.map((name) => String(form.get(name)?.value ?? '')).join('');
    this.isRunning.set(true);
    this.auth
      .verifyOtp(phone, Number.parseInt(digits, 10))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (reply) => {
          if (isExpiredSession(reply)) {
            this.isRunning.set(false);
            return;
          }
          this.analytics.track('VERIFY_OTP', { success: reply.success, mode });
          if (!reply.success) {
            refusals?.update((count) => count + 1);
          }
          void this.goOn(reply, onNewMember);
        },
        error: () => {
          this.isRunning.set(false);
          this.analytics.track('VERIFY_OTP', { success: false, mode });
        },
      });
  }

  private async goOn(reply: ApiResponse<AuthSession>, onNewMember: () => unknown): Promise<void> {
    if (isGoodReply(reply) && !reply.data.isNew && reply.data.user) {
      // The screen is about to leave: a second code would lead back one page too many.
      await this.auth.postLoginSuccess(reply.data);
      return;
    }
    if (!reply.success) {
      void this.global.presentToast(reply.reason ?? '', true);
    } else if (reply.data?.isNew) {
      await onNewMember();
    }
    this.isRunning.set(false);
  }
}
