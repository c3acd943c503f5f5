import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import {
  combineLatest,
  delay,
  EMPTY,
  finalize,
  type Subscription,
  switchMap,
  tap,
  timer,
} from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { replyOf } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { resendCountdown } from '../../core/time/resend-countdown';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { OtpSubmitMode } from '../otp-submit-mode';
import { OtpService } from '../../core/device/otp.service';
import { AuthService } from '../../core/session/auth.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { IconComponent } from '../../ui/icon/icon.component';
import type { VerifyOtpFormConfig } from '../verify-otp-form-config';
import { OtpFormComponent } from './otp-form.component';
import { TermsAndConditionComponent } from './terms-and-condition.component';

/** Milliseconds. Lets the member see the code from the SMS before it is sent. */
const AUTO_SUBMIT_DELAY = 1000;

/** Asks for a one-time password and can send a new one. The parent component checks the code. */
@Component({
  selector: 'app-verify-otp-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IconComponent, OtpFormComponent, TermsAndConditionComponent],
  templateUrl: './verify-otp-form.component.html',
  styleUrls: ['./sign-in-step.css', './verify-otp-form.component.css'],
})
export class VerifyOtpFormComponent {
  readonly config = input.required<VerifyOtpFormConfig>();
  readonly enterClickEvent = output<{ mode: OtpSubmitMode }>();
  readonly editNumberEvent = output();
  /** Emits after a tap on "Resend OTP" if `config` has no phone number. The parent component then sends the code. */
  readonly resendOtpEvent = output();

  private readonly auth = inject(AuthService);
  private readonly otp = inject(OtpService);
  private readonly global = inject(GlobalService);
  private readonly analytics = inject(AnalyticsService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly editIcon = CommonIconsUrls.EDIT_PRIMARY;
  protected readonly sentTo = computed(() => {
    const phone = this.config().phone;
    return `We've sent you an SMS with a 4-digit verification code on ${phone ?? 'your mobile'}.`;
  });
  protected readonly resendButton = {
    ...inject(FormfieldsService).getBtnConfig(),
    label: 'Resend OTP',
    fill: 'clear',
    expand: 'block',
    size: 'default',
  } as const;

  /** Null during the first second, when no countdown is shown yet. */
  protected readonly secondsLeft = signal<number | null>(null);
  protected readonly canResend = computed(() => (this.secondsLeft() ?? 1) < 1);
  protected readonly isTyping = signal(false);
  protected readonly codeFromSms = signal<{ otp: string } | undefined>(undefined);
  private countdown?: Subscription;
  private readonly boxes = viewChild.required(OtpFormComponent);

  constructor() {
    this.startTimer();
    const codes = this.otp.getOtp().pipe(
      tap((otp) => {
        this.codeFromSms.set({ otp });
      }),
    );
    // Wait for the boxes, too: they appear after the server's answer, and the SMS may arrive before it.
    const hasBoxes = toObservable(computed(() => this.config().form !== null));
    combineLatest([codes, hasBoxes])
      .pipe(
        switchMap(([otp, isShown]) => (otp && isShown ? timer(AUTO_SUBMIT_DELAY) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.enterClickEvent.emit({ mode: OtpSubmitMode.AUTO });
      });
    this.destroyRef.onDestroy(() => {
      this.otp.cleanOtp();
    });
  }

  protected submitByHand(): void {
    this.enterClickEvent.emit({ mode: OtpSubmitMode.MANUAL });
  }

  protected editNumber(): void {
    // Forget a code from the SMS: it belongs to the old number.
    this.otp.cleanOtp();
    this.editNumberEvent.emit();
    this.analytics.track('OTP_MODIFY_PHONE');
  }

  protected onResendOtp(): void {
    const { phone } = this.config();
    this.boxes().clear();
    this.startTimer();
    if (!phone) {
      this.resendOtpEvent.emit();
      return;
    }
    this.otp.startWatchingForOtp();
    replyOf(this.auth.sendOtp(phone))
      .pipe(
        finalize(() => {
          this.analytics.track('OTP_RESEND');
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (reply) => {
          const message = reply.success ? 'OTP resent successfully' : (reply.reason ?? '');
          void this.global.presentToast(message, true);
        },
        // If the call fails, the service has already shown a message.
        error: () => undefined,
      });
  }

  private startTimer(): void {
    this.countdown?.unsubscribe();
    this.secondsLeft.set(null);
    this.countdown = resendCountdown()
      .pipe(delay(1000), takeUntilDestroyed(this.destroyRef))
      .subscribe((seconds) => {
        this.secondsLeft.set(seconds);
      });
  }
}
