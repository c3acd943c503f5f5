import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { FormService } from '../ui/form/form.service';
import { createProfileForm, fillInProfile, hasChanges, PROFILE_FIELDS } from './profile-form';
import { parseUserEmails } from './profile-emails';

const stored = { name: 'Asha Rao', company: 'Rao Labs', skills: ['Law'] };

it.each([
  [
    'with only a name cannot be saved if the member has changed nothing',
    { name: 'Asha Rao' },
    {},
    false,
  ],
  [
    'with only a name cannot be saved if the only change is a company name that is too short',
    { name: 'Asha Rao' },
    { company: 'AB' },
    false,
  ],
  ['with more than a name can be saved, even if the member has changed nothing', stored, {}, true],
  [
    'can be saved after the member has deleted the company and the skill',
    stored,
    { company: '', skills: [] },
    true,
  ],
])('a profile %s', (_, profile, change, expected) => {
  const form = createProfileForm(TestBed.inject(FormService), 'Asha Rao');
  const blank = form.getRawValue() as object;
  fillInProfile(form, profile);
  form.patchValue(change);
  expect(hasChanges(form, [blank, profile])).toBe(expected);
});

it('fillInProfile() fills every text field of the form with the stored value', () => {
  const form = createProfileForm(TestBed.inject(FormService), '');
  const profile = Object.fromEntries(PROFILE_FIELDS.map(({ name }) => [name, `My ${name}`]));
  fillInProfile(form, { name: '', ...profile });
  expect(form.getRawValue()).toMatchObject(profile);
});

it('typed text and added skills stay in the form after the stored profile has loaded', () => {
  const form = createProfileForm(TestBed.inject(FormService), 'Asha Rao');
  form.patchValue({ company: 'My own' });
  form.get('company')?.markAsDirty();
  form.patchValue({ skills: ['Sales', 'Law'] });
  fillInProfile(form, stored);
  expect(form.getRawValue()).toEqual({
    name: 'Asha Rao',
    company: 'My own',
    designation: '',
    description: '',
    skills: ['Law', 'Sales'],
    hobbiesInterests: [],
  });
});

it('fillInProfile() marks the name field as changed if the stored name is invalid, so that the field shows an error', () => {
  const form = createProfileForm(TestBed.inject(FormService), '');
  fillInProfile(form, { name: 'R2 D2' });
  expect(form.get('name')?.dirty).toBe(true);
});

it.each([
  [
    'I-VERIFIED-a',
    { individual: 'a', isPending: false, previous: '', corporate: '' },
    'a verified address',
  ],
  [
    'I-PENDING-b',
    { individual: 'b', isPending: true, previous: '', corporate: '' },
    'an address that is not verified yet',
  ],
  [
    'I-PENDING-b I-VERIFIED-a I-VERIFIED-c C-PENDING-d',
    { individual: 'b', isPending: true, previous: 'c', corporate: 'd' },
    'the new, old and company addresses',
  ],
  [
    '',
    { individual: '', isPending: false, previous: '', corporate: '' },
    'no address in an empty list',
  ],
])('parseUserEmails() finds $2', (text, view) => {
  const emails = text
    .split(' ')
    .filter(Boolean)
    .map((entry) => {
      const [account, status, value] = entry.split('-') as [string, 'VERIFIED', string];
      return { accountType: account === 'I' ? 'INDIVIDUAL' : 'CORPORATE', status, value } as const;
    });
  expect(parseUserEmails(emails)).toEqual(view);
});
