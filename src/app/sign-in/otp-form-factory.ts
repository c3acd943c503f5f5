import { inject, Injectable, signal } from '@angular/core';
import type { FormGroup } from '@angular/forms';

import { FormService } from '../ui/form/form.service';
import { FormfieldsService } from '../ui/form/formfields.service';
import type { VerifyOtpFormConfig } from './verify-otp-form-config';

@Injectable({ providedIn: 'root' })
export class OtpFormFactory {
  private readonly forms = inject(FormService);
  private readonly field = { ...inject(FormfieldsService).getOtpFieldConfig(), autofocus: true };

  withoutNumber(): VerifyOtpFormConfig {
    return { phone: null, form: null, field: this.field, formInputs: [] };
  }

  /** Creates empty boxes for the code that was sent to this number. */
  forNumber(phone: string): VerifyOtpFormConfig & { form: FormGroup } {
    return {
      phone,
      field: this.field,
      refusals: signal(0),
      ...this.forms.createOTPFormGroup(this.field),
    };
  }
}
