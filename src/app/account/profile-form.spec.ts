import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { FormService } from '../ui/form/form.service';
import { createProfileForm, fillInProfile, hasChanges, PROFILE_FIELDS } from './profile-form';
import { parseUserEmails } from './profile-emails';

const stored = { name: 'Asha Rao', company: 'Rao Labs', skills: ['Law'] };

it.each([
  ['only a name', { name: 'Asha Rao' }, {}, false],
  ['only a name, and two letters typed', { name: 'Asha Rao' }, { company: 'AB' }, false],
  ['more than a name', stored, {}, true],
  ['more than a name, all of it taken away', stored, { company: '', skills: [] }, true],
])('a profile with %s: %o, %o can be saved: %s', (_, profile, change, expected) => {
  const form = createProfileForm(TestBed.inject(FormService), 'Asha Rao');
  const blank = form.getRawValue() as object;
  fillInProfile(form, profile);
  form.patchValue(change);
  expect(hasChanges(form, [blank, profile])).toBe(expected);
});

it('fills in every field that it shows, or "Update" would empty the others', () => {
  const form = createProfileForm(TestBed.inject(FormService), '');
  const profile = Object.fromEntries(PROFILE_FIELDS.map(({ name }) => [name, `My ${name}`]));
  fillInProfile(form, { name: '', ...profile });
  expect(form.getRawValue()).toMatchObject(profile);
});

it('lets a late profile fill only what the member has not touched, and keeps all skills', () => {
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

it('shows what a stored name lacks, or nobody would know why it cannot be saved', () => {
  const form = createProfileForm(TestBed.inject(FormService), '');
  fillInProfile(form, { name: 'R2 D2' });
  expect(form.get('name')?.dirty).toBe(true);
});

it.each([
  ['I-VERIFIED-a', { individual: 'a', isPending: false, previous: '', corporate: '' }],
  ['I-PENDING-b', { individual: 'b', isPending: true, previous: '', corporate: '' }],
  [
    'I-PENDING-b I-VERIFIED-a I-VERIFIED-c C-PENDING-d',
    { individual: 'b', isPending: true, previous: 'c', corporate: 'd' },
  ],
  ['', { individual: '', isPending: false, previous: '', corporate: '' }],
])('shows the addresses %s as %o', (text, view) => {
  const emails = text
    .split(' ')
    .filter(Boolean)
    .map((entry) => {
      const [account, status, value] = entry.split('-') as [string, 'VERIFIED', string];
      return { accountType: account === 'I' ? 'INDIVIDUAL' : 'CORPORATE', status, value } as const;
    });
  expect(parseUserEmails(emails)).toEqual(view);
});
