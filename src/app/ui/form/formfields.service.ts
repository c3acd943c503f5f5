import { Injectable } from '@angular/core';
import { Validators } from '@angular/forms';

import { RegexPatterns } from '../../core/constants/patterns';
import { ButtonExpand, ButtonFill, ThemeColor, UiSize } from '../../core/constants/ui';
import type { ButtonConfig } from '../button/button-config.model';
import {
  AutoCapitalize,
  type FieldValidation,
  type FormFieldConfig,
  FormFieldType,
} from './form.model';

const pattern = (expression: RegExp, message: string): FieldValidation => ({
  name: 'pattern',
  validator: Validators.pattern(expression),
  message,
});

const input = (
  name: string,
  label: string,
  type: string,
  more: Partial<FormFieldConfig> = {},
): FormFieldConfig => ({ name, label, type, fieldType: FormFieldType.INPUT, ...more });

interface FieldOptions {
  required?: boolean;
}

/** Ready-made fields for forms. Copy a record before you change it, because several forms may share it. */
@Injectable({ providedIn: 'root' })
export class FormfieldsService {
  private readonly button: ButtonConfig = {
    color: ThemeColor.PRIMARY,
    label: 'Submit',
    expand: ButtonExpand.FULL,
    fill: ButtonFill.SOLID,
    size: UiSize.DEFAULT,
    showLoader: false,
  };

  readonly getNameFieldConfig = this.createFieldFactory(
    input('name', 'Enter your name', 'text', {
      autocapitalize: AutoCapitalize.WORDS,
      validations: [pattern(RegexPatterns.regexName, 'Enter a valid name.')],
    }),
    'Name is required.',
  );
  readonly getPhoneFieldConfig = this.createFieldFactory(
    input('phone', 'Enter mobile number', 'tel', {
      maxlength: 10,
      validations: [pattern(RegexPatterns.regexPhone, 'Enter a valid number.')],
    }),
    'Mobile number is required.',
  );
  readonly getEmailFieldConfig = this.createFieldFactory(
    input('email', 'Enter your email', 'email', {
      validations: [pattern(RegexPatterns.regexEmail, 'Enter a valid email.')],
    }),
    'Email is required.',
  );
  readonly getOtpFieldConfig = this.createFieldFactory(
    input('otp', 'Enter OTP', 'tel', {
      maxlength: 4,
      validations: [pattern(RegexPatterns.regexOtp, 'Only numerical value is allowed.')],
    }),
    'OTP is required.',
  );
  readonly getGSTFieldConfig = this.createFieldFactory(
    input('gstNumber', 'Enter GST number', 'text', {
      autocapitalize: AutoCapitalize.CHARACTERS,
      validations: [pattern(RegexPatterns.regexGst, 'Enter a valid GST number.')],
    }),
    'GST number is required.',
  );
  readonly getGSTAddressFieldConfig = this.createFieldFactory(
    input('gstAddress', 'Enter GST address', 'textarea', { rows: 6 }),
    'GST Address is required.',
  );
  readonly getPromoCodeFieldConfig = this.createFieldFactory(
    input('promocode', 'Enter discount/referral code', 'text'),
    'Promo Code is required.',
  );
  readonly getCreditFieldConfig = this.createFieldFactory(
    input('credit', 'Enter credit amount', 'number', {
      validations: [
        { name: 'min', validator: Validators.min(1), message: 'Amount cannot be less than 1' },
        {
          name: 'max',
          validator: Validators.max(49999),
          message: 'Amount cannot be greater than 49999',
        },
        pattern(RegexPatterns.regexCredit, 'Only numerical value is allowed.'),
      ],
    }),
    'Amount is required.',
  );
  readonly getCompanyFieldConfig = this.createFieldFactory(
    input('companyName', 'Enter company name', 'text', {
      autocapitalize: AutoCapitalize.WORDS,
      validations: [pattern(RegexPatterns.regexName, 'Enter a valid company name.')],
    }),
    'Name is required.',
  );
  readonly getActivationCodeFieldConfig = this.createFieldFactory(
    input('activationcode', 'Enter activation code', 'text', {
      autocapitalize: AutoCapitalize.NONE,
    }),
    'Activation Code is required.',
  );

  getRequiredValidator(message = 'Field is required.'): FieldValidation {
    return { name: 'required', validator: Validators.required, message };
  }

  getMinLengthValidator(length: number, message = 'Please enter a valid value'): FieldValidation {
    return { name: 'minlength', validator: Validators.minLength(length), message };
  }

  getMaxLengthValidator(length: number, message = 'Please enter a valid value'): FieldValidation {
    return { name: 'maxlength', validator: Validators.maxLength(length), message };
  }

  getFieldWithRequiredValidation(
    field: FormFieldConfig,
    isRequired: boolean,
    message: string,
  ): FormFieldConfig {
    return isRequired
      ? {
          ...field,
          validations: [...(field.validations ?? []), this.getRequiredValidator(message)],
        }
      : field;
  }

  getBtnConfig(): ButtonConfig {
    return this.button;
  }

  private createFieldFactory(field: FormFieldConfig, message: string) {
    return ({ required = true }: FieldOptions = {}): FormFieldConfig =>
      this.getFieldWithRequiredValidation(field, required, message);
  }
}
