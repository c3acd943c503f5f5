import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { handlePhoneBack } from '../../core/navigation/step-back';
import { UtilsService } from '../../core/common/utils.service';
import { OtpSubmitMode } from '../otp-submit-mode';
import { AuthService } from '../../core/session/auth.service';
import { LoginAction, type LoginOriginType } from '../../core/session/session.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { keepTyped } from '../../ui/form/typed-fields';
import { ModalHeaderComponent } from '../../ui/modal-header/modal-header.component';
import type { AuthData } from '../auth-page-view';
import { OtpFormFactory } from '../otp-form-factory';
import { OtpSubmission } from '../otp-submission';
import { LoginFormComponent } from './login-form.component';
import { SignupFormComponent, type SignupResult } from './signup-form.component';
import { VerifyOtpFormComponent } from './verify-otp-form.component';

export interface LoginModalConfig {
  /** The feature that opened the sign-in. The modal looks the same for all. */
  type?: LoginOriginType;
}

export const LoginModalStage = {
  MOBILE_NUMBER: 'MOBILE_NUMBER',
  VERIFY_OTP: 'VERIFY_OTP',
  SIGNUP: 'SIGNUP',
} as const;
export type LoginModalStage = (typeof LoginModalStage)[keyof typeof LoginModalStage];

/** All steps of the sign-in in one modal, so that the member stays on the current page. */
@Component({
  selector: 'app-login-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    FooterBodyComponent,
    IonContent,
    IonFooter,
    IonHeader,
    LoginFormComponent,
    ModalHeaderComponent,
    SignupFormComponent,
    VerifyOtpFormComponent,
  ],
  providers: [OtpSubmission],
  templateUrl: './login.modal.html',
  styles: `
    [hidden] {
      display: none;
    }
  `,
})
export class LoginModalComponent {
  readonly config = input<LoginModalConfig>({});

  private readonly auth = inject(AuthService);
  private readonly utils = inject(UtilsService);
  private readonly analytics = inject(AnalyticsService);
  private readonly otpForms = inject(OtpFormFactory);
  private readonly submission = inject(OtpSubmission);

  protected readonly stages = LoginModalStage;
  protected readonly stage = signal<LoginModalStage>(LoginModalStage.MOBILE_NUMBER);
  protected readonly otpConfig = signal(this.otpForms.withoutNumber());
  /** The confirmed number of a new member. Kept when they go back, so that the last step keeps what they typed. */
  protected readonly newMember = signal<AuthData | null>(null);
  /** A number that can sign up without a new code. Undefined after a failed sign-up: it may have an account now. */
  protected readonly verifiedPhone = linkedSignal(() => this.newMember()?.phone);
  private readonly verified = new FormGroup({ phone: new FormControl<string | null>(null) });
  private readonly baseButton = getFooterButtonConfig({ label: 'Continue' });
  protected readonly button = computed(() => ({
    ...this.baseButton,
    showLoader: this.submission.isRunning(),
  }));

  constructor() {
    const actionBefore = this.auth.getLoginAction();
    // Set the action now, because `LoginFormComponent` reads it when it is created.
    this.auth.setLoginAction(LoginAction.UnauthorizedAction);
    inject(DestroyRef).onDestroy(() => {
      // Restore the old action: with `UnauthorizedAction`, the sign-in page would open no page after the next sign-in.
      // If a logout has set another action, keep that one.
      if (this.auth.getLoginAction() === LoginAction.UnauthorizedAction) {
        this.auth.setLoginAction(actionBefore);
      }
    });
    this.enter(LoginModalStage.MOBILE_NUMBER);
    this.keepVerifiedPhone();
    handlePhoneBack(
      () => this.stage() === LoginModalStage.MOBILE_NUMBER,
      () => {
        this.editNumber();
      },
    );
  }

  /** Keeps the confirmed number for the next sign-in if something else closes the modal, for example a notification. */
  private keepVerifiedPhone(): void {
    const { phone } = this.verified.controls;
    keepTyped(this.verified, 'verified number');
    this.newMember.set(phone.value ? { phone: phone.value } : null);
    effect(() => {
      phone.markAsDirty();
      phone.setValue(this.verifiedPhone() ?? null);
    });
  }

  protected enter(stage: LoginModalStage): void {
    this.stage.set(stage);
    if (stage === LoginModalStage.MOBILE_NUMBER) {
      this.analytics.track('LOGIN_PAGE_VIEWED');
    }
  }

  protected skip(): void {
    void this.utils.closeModalDialog();
  }

  protected trackNumber(phone: string): void {
    this.analytics.track('SUBMIT_PHONE', { phone });
  }

  protected handleSubmitMobileSuccess(phone: string): void {
    if (phone === this.verifiedPhone()) {
      this.enter(LoginModalStage.SIGNUP);
      return;
    }
    if (phone !== this.newMember()?.phone) {
      this.newMember.set(null);
    }
    this.otpConfig.set(this.otpForms.forNumber(phone));
    this.enter(LoginModalStage.VERIFY_OTP);
  }

  protected editNumber(): void {
    this.otpConfig.set(this.otpForms.withoutNumber());
    this.enter(LoginModalStage.MOBILE_NUMBER);
  }

  protected onSubmitOtp(mode: OtpSubmitMode = OtpSubmitMode.MANUAL): void {
    const config = this.otpConfig();
    void this.submission.submit(config, mode, () => {
      this.newMember.set(config.phone ? { phone: config.phone } : null);
      this.enter(LoginModalStage.SIGNUP);
    });
  }

  protected finishSignup({ response, profileType }: SignupResult): void {
    if (response.data) {
      void this.auth.postSignUpSuccess(response.data, profileType);
    }
  }

  protected reportFailure(reason: string): void {
    this.auth.postSignupFailure(reason);
    this.verifiedPhone.set(undefined);
  }
}
