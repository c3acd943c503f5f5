import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';

import type { ApiResponse } from '../../core/api/api-response.model';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { SignupProfileType } from '../signup-profile-type';
import { ThemeColorCodes } from '../../core/constants/ui';
import { AuthService, type SignupRecord } from '../../core/session/auth.service';
import type { AuthSession } from '../../core/session/session.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { FormsComponent } from '../../ui/form/form.component';
import { keepTyped } from '../../ui/form/typed-fields';
import { IconComponent } from '../../ui/icon/icon.component';
import type { GoogleProfile } from '../google-profile.model';
import { GoogleService } from '../google.service';
import { ReferralCode } from '../referral-code';
import { nameProblem, sanitizeData } from '../signup-name';
import { ApplyReferralModalComponent } from './apply-referral.modal';
import { TermsAndConditionComponent } from './terms-and-condition.component';

const AUTHENTICATING = 'Authenticating data...';

export interface SignupFormConfig {
  /** The number that the member has confirmed with a code. */
  phone: string;
}

export interface SignupResult {
  response: ApiResponse<AuthSession>;
  profileType: SignupProfileType;
}

/** The last step for a new member: asks for name and e-mail or a Google account, and for a referral code. */
@Component({
  selector: 'app-signup-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ApplyReferralModalComponent,
    ButtonComponent,
    FormsComponent,
    IconComponent,
    TermsAndConditionComponent,
    UiFeedbackDirective,
  ],
  providers: [ReferralCode],
  templateUrl: './signup-form.component.html',
  styleUrls: ['./sign-in-step.css', './signup-form.component.css'],
})
export class SignupFormComponent implements OnInit {
  readonly config = input.required<SignupFormConfig>();
  readonly signupSuccessEvent = output<SignupResult>();
  readonly signupFailureEvent = output<string>();
  readonly editNumberEvent = output();

  private readonly auth = inject(AuthService);
  private readonly google = inject(GoogleService);
  private readonly global = inject(GlobalService);
  private readonly saver = inject(SaveService);
  private readonly formFields = inject(FormfieldsService);
  protected readonly referral = inject(ReferralCode);

  protected readonly icons = CommonIconsUrls;
  protected readonly feedbackColor = ThemeColorCodes.PRIMARY;
  protected readonly fields = [
    { ...this.formFields.getNameFieldConfig(), label: 'Enter Name', isOwnName: true },
    { ...this.formFields.getEmailFieldConfig(), label: 'Enter Email ID' },
  ];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  protected readonly fillData = signal<Record<string, unknown> | undefined>(undefined);
  protected readonly button = {
    ...this.formFields.getBtnConfig(),
    label: 'Sign Up',
    expand: 'block',
    size: 'default',
  } as const;
  protected readonly isTyping = signal(false);

  constructor() {
    keepTyped(this.form, 'sign-up');
  }

  ngOnInit(): void {
    this.referral.lookUp(this.config().phone);
  }

  protected async onSubmitSignupDetails(): Promise<void> {
    const { name, email } = this.form.getRawValue() as { name: string; email: string };
    await this.global.showWhile(
      AUTHENTICATING,
      this.completeSignup(SignupProfileType.EMAIL, { name, email }),
    );
  }

  protected async getSignupDataFromGoogle(): Promise<void> {
    await this.global.showWhile(AUTHENTICATING, this.signUpWithGoogle());
  }

  private async signUpWithGoogle(): Promise<void> {
    let profile: GoogleProfile | undefined;
    try {
      profile = await this.google.loginGoogle();
    } catch (refusal) {
      void this.global.presentToast((refusal as Error).message, true);
      return;
    }
    if (!profile) {
      return;
    }
    const name = sanitizeData(profile.displayName ?? '');
    const problem = nameProblem(name);
    if (problem) {
      void this.global.presentToast(problem, true);
      this.fillData.set({ name, email: profile.email });
      // The fields show their errors only after a change.
      this.form.markAllAsDirty();
      return;
    }
    await this.completeSignup(SignupProfileType.GOOGLE, {
      name,
      email: profile.email,
      googleId: profile.userId,
      googleAccessToken: profile.accessToken,
      imageURL: profile.imageUrl ?? null,
    });
  }

  private completeSignup(
    profileType: SignupProfileType,
    profile: Omit<SignupRecord['profileData'], 'phone'>,
  ): Promise<void> {
    const profileData = { ...profile, phone: Number(this.config().phone) };
    return this.saver.save(this.auth.completeSignup({ profileType, profileData }), {
      saved: (response) => {
        this.signupSuccessEvent.emit({ response, profileType });
      },
      refused: (response, failure) => {
        const reason = response ? (response.reason ?? '') : String(failure);
        if (response) {
          void this.global.presentToast(reason, true);
        }
        this.signupFailureEvent.emit(reason);
      },
    });
  }
}
