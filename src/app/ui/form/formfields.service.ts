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

const FIELDS = {
  name: input('name', 'Enter your name', 'text', {
    autocapitalize: AutoCapitalize.WORDS,
    validations: [pattern(RegexPatterns.regexName, 'Enter a valid name.')],
  }),
  phone: input('phone', 'Enter mobile number', 'tel', {
    maxlength: 10,
    validations: [pattern(RegexPatterns.regexPhone, 'Enter a valid number.')],
  }),
  email: input('email', 'Enter your email', 'email', {
    validations: [pattern(RegexPatterns.regexEmail, 'Enter a valid email.')],
  }),
  otp: input('otp', 'Enter OTP', 'tel', {
    maxlength: 4,
    validations: [pattern(RegexPatterns.regexOtp, 'Only numerical value is allowed.')],
  }),
  gst: input('gstNumber', 'Enter GST number', 'text', {
    autocapitalize: AutoCapitalize.CHARACTERS,
    validations: [pattern(RegexPatterns.regexGst, 'Enter a valid GST number.')],
  }),
  gstAddress: input('gstAddress', 'Enter GST address', 'textarea', { rows: 6 }),
  promoCode: input('promocode', 'Enter discount/referral code', 'text'),
  credit: input('credit', 'Enter credit amount', 'number', {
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
  company: input('companyName', 'Enter company name', 'text', {
    autocapitalize: AutoCapitalize.WORDS,
    validations: [pattern(RegexPatterns.regexName, 'Enter a valid company name.')],
  }),
  activationCode: input('activationcode', 'Enter activation code', 'text', {
    autocapitalize: AutoCapitalize.NONE,
  }),
} as const;

interface FieldOptions {
  required?: boolean;
}

/** The fields that many forms ask for. Copy a record before you change it: they are shared. */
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

  getNameFieldConfig({ required = true }: FieldOptions = {}): FormFieldConfig {
    return this.getFieldWithRequiredValidation(FIELDS.name, required, 'Name is required.');
  }

  getPhoneFieldConfig({ required = true }: FieldOptions = {}): FormFieldConfig {
    return this.getFieldWithRequiredValidation(
      FIELDS.phone,
      required,
      'Mobile number is required.',
    );
  }

  getEmailFieldConfig({ required = true }: FieldOptions = {}): FormFieldConfig {
    return this.getFieldWithRequiredValidation(FIELDS.email, required, 'Email is required.');
  }

  getOtpFieldConfig({ required = true }: FieldOptions = {}): FormFieldConfig {
    return this.getFieldWithRequiredValidation(FIELDS.otp, required, 'OTP is required.');
  }

  getGSTFieldConfig({ required = true }: FieldOptions = {}): FormFieldConfig {
    return this.getFieldWithRequiredValidation(FIELDS.gst, required, 'GST number is required.');
  }

  getGSTAddressFieldConfig({ required = true }: FieldOptions = {}): FormFieldConfig {
    return this.getFieldWithRequiredValidation(
      FIELDS.gstAddress,
      required,
      'GST Address is required.',
    );
  }

  getPromoCodeFieldConfig({ required = true }: FieldOptions = {}): FormFieldConfig {
    return this.getFieldWithRequiredValidation(
      FIELDS.promoCode,
      required,
      'Promo Code is required.',
    );
  }

  getCreditFieldConfig({ required = true }: FieldOptions = {}): FormFieldConfig {
    return this.getFieldWithRequiredValidation(FIELDS.credit, required, 'Amount is required.');
  }

  getCompanyFieldConfig({ required = true }: FieldOptions = {}): FormFieldConfig {
    return this.getFieldWithRequiredValidation(FIELDS.company, required, 'Name is required.');
  }

  getActivationCodeFieldConfig({ required = true }: FieldOptions = {}): FormFieldConfig {
    return this.getFieldWithRequiredValidation(
      FIELDS.activationCode,
      required,
      'Activation Code is required.',
    );
  }

  getBtnConfig(): ButtonConfig {
    return this.button;
  }
}
