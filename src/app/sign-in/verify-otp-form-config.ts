import type { WritableSignal } from '@angular/core';
import type { FormGroup } from '@angular/forms';

import type { FormFieldConfig } from '../ui/form/form.model';

/** What a host tells the one-time-password form. */
export interface VerifyOtpFormConfig {
  /** Where the code was sent. */
  phone: string | null;
  /** One control for each digit. */
  form: FormGroup | null;
  field: FormFieldConfig;
  /** The controls' names in the order of the boxes. */
  formInputs: string[];
  hideTermsConditions?: boolean;
  /** How many codes were refused; after each, the member begins again in the first box. */
  refusals?: WritableSignal<number>;
}
