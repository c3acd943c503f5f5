import { expect, it } from 'vitest';

import { emailResendErrorText, emailUpdateErrorText } from './account-messages';

it.each<[typeof emailUpdateErrorText, string | undefined, string, string]>([
  [
    emailUpdateErrorText,
    'EMAIL_ALREADY_EXISTS',
    'The email address is same as before.',
    'the new email address is the old one',
  ],
  [
    emailUpdateErrorText,
    'EMAIL_ALREADY_VERIFIED',
    'The email address is already verified.',
    'the new address is already verified',
  ],
  [
    emailUpdateErrorText,
    undefined,
    'Error occurred while updating the email. Please try again.',
    'the email address cannot be changed',
  ],
  [
    emailResendErrorText,
    'EMAIL_ALREADY_VERIFIED',
    'The email address is already verified.',
    'no verification email is needed',
  ],
  [
    emailResendErrorText,
    'EMAIL_ALREADY_EXISTS',
    'Something went wrong sending the email. Please try again.',
    'the verification email cannot be sent',
  ],
])('the member reads "$2" if $3', (textOf, errorCode, text) => {
  expect(textOf(errorCode)).toBe(text);
});
