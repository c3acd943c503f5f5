import type { TemplateRef } from '@angular/core';
import type { ValidatorFn } from '@angular/forms';

export const FormFieldType = { INPUT: 'INPUT', DROPDOWN: 'DROPDOWN' } as const;
export type FormFieldType = (typeof FormFieldType)[keyof typeof FormFieldType];

export const AutoCapitalize = {
  WORDS: 'words',
  CHARACTERS: 'characters',
  SENTENCES: 'sentences',
  /** For codes. This also switches off the corrections of the phone's keyboard. */
  NONE: 'none',
} as const;
export type AutoCapitalize = (typeof AutoCapitalize)[keyof typeof AutoCapitalize];

/** One check of a field, and the message that the member sees when it fails. */
export interface FieldValidation {
  /** The key of the error that the validator returns, for example `required`. */
  name: string;
  validator: ValidatorFn;
  message: string;
}

export interface DropdownOption {
  label: string;
  value: unknown;
}

export interface FormFieldConfig {
  /** The name of the control in the form. */
  name: string;
  fieldType: FormFieldType;
  label?: string;
  /** With a placeholder, the label stands above the field. */
  placeholder?: string;
  /** "text", "email", "number", "textarea" or "tel". In `app-input`, "tel" is only for mobile numbers. */
  type?: string;
  validations?: FieldValidation[];
  maxlength?: number;
  rows?: number;
  autocapitalize?: AutoCapitalize;
  /** Whether the field asks for the member's own name, which the phone or browser may then suggest. */
  isOwnName?: boolean;
  /** Whether each word is shown with a capital letter. The value stays as it was typed. */
  showsCapitals?: boolean;
  prefix?: string;
  prefixTemplate?: TemplateRef<unknown>;
  suffixTemplate?: TemplateRef<unknown>;
  autofocus?: boolean;
  value?: unknown;
  /** A disabled field is visible, but the form's value and validity ignore it. */
  disabled?: boolean;
  options?: DropdownOption[];
  interface?: 'popover' | 'action-sheet' | 'alert';
  interfaceOptions?: Record<string, unknown>;
  multiple?: boolean;
}
