import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { FormGroup } from '@angular/forms';

import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { OtpService } from '../../core/device/otp.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { AuthErrorMessages } from '../../sign-in/auth-error-messages';
import { VerifyOtpFormComponent } from '../../sign-in/components/verify-otp-form.component';
import { OtpFormFactory } from '../../sign-in/otp-form-factory';
import type { VerifyOtpFormConfig } from '../../sign-in/verify-otp-form-config';
import { FormPageComponent } from '../../ui/form-page/form-page.component';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { keepTyped } from '../../ui/form/typed-fields';

/** A one-time password that was sent, and the form to type it in. */
interface SentCode {
  phone: string;
  hashedOtp: string;
  boxes: VerifyOtpFormConfig & { form: FormGroup };
}

/** Changes the mobile number: the member enters a new one, then the code that is sent to it. */
@Component({
  selector: 'app-update-phone',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormPageComponent, VerifyOtpFormComponent],
  template: `
    <app-form-page
      #page
      [heading]="sentCode() ? '' : 'Enter mobile number'"
      [fields]="sentCode() ? [] : fields"
      [form]="sentCode()?.boxes?.form ?? numberForm"
      [buttonLabel]="buttonLabel()"
      [action]="sentCode() ? verify : sendCode"
    >
      @if (sentCode(); as code) {
        <app-verify-otp-form
          [config]="code.boxes"
          (enterClickEvent)="page.submit()"
          (editNumberEvent)="editNumber()"
          (resendOtpEvent)="resend(code)"
        />
      }
    </app-form-page>
  `,
  styles: `
    /* This form has its own padding: the negative margin cancels that of the page. */
    app-verify-otp-form {
      margin: 0 calc(-1 * var(--app-space-4));
    }
  `,
})
export default class UpdatePhoneComponent {
  private readonly profile = inject(UserProfileService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly otp = inject(OtpService);
  private readonly otpForms = inject(OtpFormFactory);
  private readonly leave = leaveOnce();

  protected readonly fields = [
    { ...inject(FormfieldsService).getPhoneFieldConfig(), prefix: '+91 ', autofocus: true },
  ];
  protected readonly numberForm = inject(FormService).createFormGroup(this.fields);
  private readonly endDraft = keepTyped(this.numberForm, 'new number');
  protected readonly sentCode = signal<SentCode | null>(null);
  private readonly isEditing = signal(false);
  protected readonly buttonLabel = computed(() =>
    this.sentCode() ? 'Verify phone number' : this.isEditing() ? 'Continue' : 'Update',
  );

  protected readonly sendCode = (): Promise<void> => {
    const { phone } = this.numberForm.value as { phone: string };
    return this.askForCode(phone, (hashedOtp) => {
      // Leave out `phone`: with it, "Resend OTP" would send a code for signing in.
      const boxes = { ...this.otpForms.forNumber(phone), phone: null, hideTermsConditions: true };
      this.sentCode.set({ phone, hashedOtp, boxes });
    });
  };

  protected readonly verify = async (): Promise<void> => {
    const code = this.sentCode();
    if (!code) {
      return;
    }
    const { phone, hashedOtp, boxes } = code;
    const digits = boxes.formInputs.map((name) => String(boxes.form.get(name)?.value)).join('');
    await this.saver.save(
      this.profile.verifyUpdatePhoneOTP({ phone, hashedOtp, otp: Number.parseInt(digits, 10) }),
      {
        saved: () => {
          this.endDraft();
          void this.global.presentToast('Mobile number updated successfully!', true);
          this.leave();
        },
        refused: (reply) => {
          void this.global.presentToast(reply?.reason || AuthErrorMessages.VERIFY_OTP, true);
          boxes.refusals?.update((count) => count + 1);
        },
      },
    );
  };

  protected resend(code: SentCode): Promise<void> {
    return this.askForCode(code.phone, (hashedOtp) => {
      this.sentCode.set({ ...code, hashedOtp });
      void this.global.presentToast('OTP resent successfully', true);
    });
  }

  protected editNumber(): void {
    this.isEditing.set(true);
    this.sentCode.set(null);
  }

  private askForCode(phone: string, onSent: (hashedOtp: string) => void): Promise<void> {
    return this.saver.save(this.profile.updatePhoneAndSendOTP(phone), {
      saved: ({ data }) => {
        this.otp.startWatchingForOtp();
        onSent(data?.hashedOtp ?? '');
      },
      refused: AuthErrorMessages.SEND_OTP,
    });
  }
}
