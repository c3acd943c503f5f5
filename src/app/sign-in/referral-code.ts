import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, lastValueFrom, tap } from 'rxjs';

import { AnalyticsService } from '../core/analytics/analytics.service';
import { isGoodReply, replyOf } from '../core/api/reply';
import { GlobalService } from '../core/common/global.service';
import { RequestStatus } from './request-status';
import { toggleLoader } from '../core/errors/handle-api-errors';
import { ReferralService } from '../core/referral/referral.service';

export interface ReferralCodeStatus {
  show: boolean;
  status: RequestStatus | null;
  message: string;
}

/** The referral code of a sign-up. The server may know one for the phone number; otherwise the member can enter one. */
@Injectable()
export class ReferralCode {
  private readonly referrals = inject(ReferralService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly destroyRef = inject(DestroyRef);

  readonly status = signal<ReferralCodeStatus>({ show: false, status: null, message: '' });
  readonly sheetConfig = signal({ autoAppliedReferralCode: '' });
  readonly isSheetOpen = signal(false);
  private isSubmitting = false;

  lookUp(phone: string): void {
    this.referrals
      .getAppliedReferralCode(phone)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (reply) => {
          if (!isGoodReply(reply) || !reply.data.referralCode) {
            return;
          }
          const { referralCode, referredBy, source } = reply.data;
          this.succeed(referralCode, 'Congratulations! Referral code auto-applied');
          this.analytics.track('REFERRAL_CODE_APPLIED', {
            referralCode,
            referredBy: referredBy?.phone,
            source,
          });
        },
        // No message is needed: the member can still enter a code.
        error: () => undefined,
      });
  }

  openSheet(): void {
    if (!this.isSubmitting) {
      this.isSheetOpen.set(true);
      this.analytics.track('REFERRAL_POPUP_VIEWED', {});
    }
  }

  /** Sends the code that was entered in the sheet. A code that was accepted before is never replaced. */
  handleApplyReferralCode(phone: string, data?: { referralCode?: string }): void {
    this.isSheetOpen.set(false);
    const referralCode = data?.referralCode?.trim();
    if (!referralCode || this.status().status === RequestStatus.SUCCESS) {
      return;
    }
    const submission = replyOf(this.referrals.applyReferralCode({ phone, referralCode })).pipe(
      toggleLoader((isLoading) => {
        this.isSubmitting = isLoading;
      }),
      tap((reply) => {
        if (reply.success) {
          this.succeed(referralCode, 'Successfully applied!');
        } else {
          this.fail(reply.reason ?? '');
        }
        this.analytics.track('MANUAL_REFERRAL_CODE_SUBMIT', {
          referralCode,
          referredBy: reply.data?.referredBy?.phone ?? '',
          source: reply.data?.source ?? '',
          success: reply.success,
        });
      }),
      catchError(() => {
        this.fail('Something went wrong, please try again!');
        this.analytics.track('MANUAL_REFERRAL_CODE_SUBMIT', { referralCode, success: false });
        return EMPTY;
      }),
      takeUntilDestroyed(this.destroyRef),
    );
    // Block the screen until the server answers, because a code cannot be applied after the sign-up.
    void this.global.showWhile('', lastValueFrom(submission, { defaultValue: null }));
  }

  private succeed(code: string, message: string): void {
    this.status.set({ show: true, status: RequestStatus.SUCCESS, message });
    this.sheetConfig.set({ autoAppliedReferralCode: code });
  }

  private fail(message: string): void {
    this.status.set({ show: true, status: RequestStatus.FAILURE, message });
  }
}
