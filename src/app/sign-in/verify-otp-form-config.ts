import type { WritableSignal } from '@angular/core';
import type { FormGroup } from '@angular/forms';

import type { FormFieldConfig } from '../ui/form/form.model';

/** What a page or modal passes to `app-verify-otp-form`. */
export interface VerifyOtpFormConfig {
  /** The number to which the code was sent. When null, "Resend OTP" sends no code, but emits `resendOtpEvent`. */
  phone: string | null;
  /** One control for each digit. */
  form: FormGroup | null;
  field: FormFieldConfig;
  /** The controls' names in the order of the boxes. */
  formInputs: string[];
  hideTermsConditions?: boolean;
  /** How many codes the server has refused. After each, the focus returns to the first box. */
  refusals?: WritableSignal<number>;
}
