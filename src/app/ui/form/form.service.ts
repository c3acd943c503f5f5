import { Injectable } from '@angular/core';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  type ValidatorFn,
  Validators,
} from '@angular/forms';

import type { FieldValidation, FormFieldConfig } from './form.model';

/** Creates Angular's form controls, with their checks, from the app's field configurations. */
@Injectable({ providedIn: 'root' })
export class FormService {
  appendControl(form: FormGroup, { name, value, disabled, validations }: FormFieldConfig): void {
    form.addControl(
      name,
      new FormControl(
        { value: value ?? null, disabled: disabled ?? false },
        this.bindValidations(validations),
      ),
    );
  }

  createFormGroup(fields: readonly FormFieldConfig[]): FormGroup {
    const form = new FormGroup({});
    for (const field of fields) {
      this.appendControl(form, field);
    }
    return form;
  }

  /** Creates a form with one control for each character of a code. */
  createOTPFormGroup(field: FormFieldConfig): { form: FormGroup; formInputs: string[] } {
    const formInputs = Array.from(
      { length: field.maxlength ?? 0 },
      (_, index) => `input${index + 1}`,
    );
    const form = this.createFormGroup(
      formInputs.map((name) => ({ ...field, name, value: '', disabled: false })),
    );
    return { form, formInputs };
  }

  bindValidations(validations: readonly FieldValidation[] = []): ValidatorFn | null {
    return Validators.compose(validations.map(({ validator }) => validator));
  }

  /** Returns for each check whether it fails. Empty until the field was changed or left. */
  getValidationErrors(
    control: AbstractControl,
    validations: readonly FieldValidation[] = [],
  ): boolean[] {
    return control.dirty || control.touched
      ? validations.map(({ name }) => control.hasError(name))
      : [];
  }
}
