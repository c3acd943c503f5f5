import { FormControl, type FormGroup, Validators } from '@angular/forms';

import { areSame } from '../core/common/records';
import { MIN_NAME_LENGTH } from '../core/constants/app-limits';
import { RegexPatterns } from '../core/constants/patterns';
import type { ProfileFields } from '../core/profile/user-profile.model';
import { AutoCapitalize, type FormFieldConfig, FormFieldType } from '../ui/form/form.model';
import type { FormService } from '../ui/form/form.service';
import { fillUntouched } from '../ui/form/typed-fields';

const field = (
  name: keyof ProfileFields,
  label: string,
  placeholder: string,
  more: Partial<FormFieldConfig> = {},
): FormFieldConfig => ({
  name,
  label,
  placeholder,
  fieldType: FormFieldType.INPUT,
  type: 'text',
  value: '',
  ...more,
});
const atLeastThreeLetters = (what: string) => ({
  validations: [
    {
      name: 'minlength',
      validator: Validators.minLength(MIN_NAME_LENGTH),
      message: `*Please provide a valid ${what}`,
    },
  ],
});
const INVALID_NAME = '*Please provide a valid name';

/** The text fields of the profile. `createProfileForm` adds skills and hobbies. */
export const PROFILE_FIELDS: readonly FormFieldConfig[] = [
  field('name', 'Name', 'Enter your name', {
    autocapitalize: AutoCapitalize.WORDS,
    showsCapitals: true,
    isOwnName: true,
    validations: [
      { name: 'required', validator: Validators.required, message: INVALID_NAME },
      {
        name: 'pattern',
        validator: Validators.pattern(RegexPatterns.regexName),
        message: INVALID_NAME,
      },
    ],
  }),
  field('company', 'Company', 'Company name', atLeastThreeLetters('company name')),
  field('designation', 'Designation', 'Designation', atLeastThreeLetters('designation')),
  field('description', 'About', 'Tell us a little bit about yourself ...', {
    type: 'textarea',
    autocapitalize: AutoCapitalize.SENTENCES,
  }),
];

export function createProfileForm(forms: FormService, name: string): FormGroup {
  const form = forms.createFormGroup(PROFILE_FIELDS);
  form.addControl('skills', new FormControl([]));
  form.addControl('hobbiesInterests', new FormControl([]));
  form.patchValue({ name });
  return form;
}

/** Fills in the stored profile, but keeps texts that the member has changed and chips that they have added. */
export function fillInProfile(form: FormGroup, profile: ProfileFields): void {
  const chips = (key: keyof ProfileFields, stored: readonly string[] = []) => [
    ...new Set([...stored, ...(form.get(key)?.value as string[])]),
  ];
  const texts = Object.fromEntries(
    PROFILE_FIELDS.map(({ name }) => [name, profile[name as keyof ProfileFields] ?? '']),
  );
  fillUntouched(form, texts);
  form.patchValue({
    skills: chips('skills', profile.skills),
    hobbiesInterests: chips('hobbiesInterests', profile.hobbiesInterests),
  });
}

/** Whether a valid field differs from at least one of the `records`. A value that a record lacks counts as empty. */
export function hasChanges(form: FormGroup, records: readonly object[]): boolean {
  return Object.entries(form.controls).some(
    ([key, { valid, value }]) =>
      valid &&
      records.some((record) => {
        const known = (record as Record<string, unknown>)[key];
        return !areSame(known ?? (Array.isArray(value) ? [] : ''), value);
      }),
  );
}
