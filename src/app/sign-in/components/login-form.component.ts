import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  type OnInit,
} from '@angular/core';

import { SaveService } from '../../core/api/save.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { OtpService } from '../../core/device/otp.service';
import { AuthService } from '../../core/session/auth.service';
import { LoginAction } from '../../core/session/session.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { FormsComponent } from '../../ui/form/form.component';
import { keepTyped } from '../../ui/form/typed-fields';
import { IconComponent } from '../../ui/icon/icon.component';
import { LoginCarouselComponent } from './login-carousel.component';
import { TermsAndConditionComponent } from './terms-and-condition.component';

export interface LoginFormConfig {
  /** Fills the field once, when the form is created. */
  phone?: string;
}

/** The first step of every sign-in: asks for the mobile number. Sends a code to it, unless it is `verifiedPhone`. */
@Component({
  selector: 'app-login-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    FormsComponent,
    IconComponent,
    LoginCarouselComponent,
    TermsAndConditionComponent,
  ],
  templateUrl: './login-form.component.html',
  styleUrl: './login-form.component.css',
})
export class LoginFormComponent implements OnInit {
  readonly config = input<LoginFormConfig>({});
  /** A number that the member has already confirmed with a code. It needs no second code. */
  readonly verifiedPhone = input<string>();
  readonly skipEvent = output();
  readonly mobileSubmitEvent = output<string>();
  readonly mobileSubmitSuccessEvent = output<string>();

  private readonly auth = inject(AuthService);
  private readonly otp = inject(OtpService);
  private readonly saver = inject(SaveService);

  protected readonly logo = CommonIconsUrls.OVRA_LOGO;
  protected readonly fields = [
    {
      ...inject(FormfieldsService).getPhoneFieldConfig(),
      label: 'Enter Mobile No.',
      prefix: '+91',
    },
  ];
  protected readonly form = inject(FormService).createFormGroup(this.fields);
  protected prefilled?: LoginFormConfig;
  /** Whether "Skip" is shown. After a session has ended, there is no page that "Skip" could open. */
  protected readonly canSkip = this.auth.getLoginAction() !== LoginAction.LogoutAction;

  private readonly baseButton = getFooterButtonConfig({ label: 'Continue' });
  private readonly isSending = signal(false);
  protected readonly button = computed(() => ({
    ...this.baseButton,
    showLoader: this.isSending(),
  }));
  /** Whether the card fills the whole screen, to make room for the keyboard. */
  protected readonly isTyping = signal(false);
  private wasFooterTapped = false;

  constructor() {
    keepTyped(this.form, 'sign-in');
  }

  ngOnInit(): void {
    const { phone } = this.config();
    if (phone) {
      this.prefilled = { phone };
    }
  }

  protected async submit(): Promise<void> {
    const phone = String(this.form.get('phone')?.value ?? '');
    if (!phone || !this.form.valid || this.isSending()) {
      return;
    }
    if (phone === this.verifiedPhone()) {
      this.mobileSubmitSuccessEvent.emit(phone);
      return;
    }
    // Forget a code from an earlier SMS: it is no longer valid.
    this.otp.cleanOtp();
    this.otp.startWatchingForOtp();
    this.mobileSubmitEvent.emit(phone);
    this.isSending.set(true);
    await this.saver.save(this.auth.sendOtp(phone), {
      saved: () => {
        this.isTyping.set(false);
        this.mobileSubmitSuccessEvent.emit(phone);
      },
    });
    this.isSending.set(false);
  }

  protected startTyping(): void {
    setTimeout(() => {
      this.isTyping.set(true);
    });
  }

  protected markFooter(): void {
    this.wasFooterTapped = this.isTyping();
  }

  /** Makes the card small again, except when the member taps "Continue": the button would move during the tap. */
  protected stopTyping(): void {
    setTimeout(() => {
      if (!this.wasFooterTapped) {
        this.isTyping.set(false);
      }
      this.wasFooterTapped = false;
    });
  }
}
