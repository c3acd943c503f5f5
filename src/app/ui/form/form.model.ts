import type { TemplateRef } from '@angular/core';
import type { ValidatorFn } from '@angular/forms';

export const FormFieldType = { INPUT: 'INPUT', DROPDOWN: 'DROPDOWN' } as const;
export type FormFieldType = (typeof FormFieldType)[keyof typeof FormFieldType];

export const AutoCapitalize = {
  WORDS: 'words',
  CHARACTERS: 'characters',
  SENTENCES: 'sentences',
  /** For codes, in which the keyboard corrects nothing either. */
  NONE: 'none',
} as const;
export type AutoCapitalize = (typeof AutoCapitalize)[keyof typeof AutoCapitalize];

/** One check of a field, with what the member reads when it fails. */
export interface FieldValidation {
  /** The key under which the validator reports. */
  name: string;
  validator: ValidatorFn;
  message: string;
}

export interface DropdownOption {
  label: string;
  value: unknown;
}

export interface FormFieldConfig {
  /** The control's name. */
  name: string;
  fieldType: FormFieldType;
  label?: string;
  /** With one, the label stands above the field. */
  placeholder?: string;
  /** "text", "tel" (a mobile number: zeros in front are cut off), "email", "number", or "textarea". */
  type?: string;
  validations?: FieldValidation[];
  maxlength?: number;
  rows?: number;
  autocapitalize?: AutoCapitalize;
  /** Each word is shown with a capital, whatever was typed. */
  showsCapitals?: boolean;
  prefix?: string;
  prefixTemplate?: TemplateRef<unknown>;
  suffixTemplate?: TemplateRef<unknown>;
  autofocus?: boolean;
  value?: unknown;
  /** Shown, but outside the form's value and validity. */
  disabled?: boolean;
  options?: DropdownOption[];
  interface?: 'popover' | 'action-sheet' | 'alert';
  interfaceOptions?: Record<string, unknown>;
  multiple?: boolean;
}
