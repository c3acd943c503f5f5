import { expect, it } from 'vitest';

import { emailResendErrorText, emailUpdateErrorText } from './account-messages';

it.each([
  [emailUpdateErrorText, 'EMAIL_ALREADY_EXISTS', 'The email address is same as before.'],
  [emailUpdateErrorText, 'EMAIL_ALREADY_VERIFIED', 'The email address is already verified.'],
  [emailUpdateErrorText, undefined, 'Error occurred while updating the email. Please try again.'],
  [emailResendErrorText, 'EMAIL_ALREADY_VERIFIED', 'The email address is already verified.'],
  [
    emailResendErrorText,
    'EMAIL_ALREADY_EXISTS',
    'Something went wrong sending the email. Please try again.',
  ],
])('an e-mail address: %o, %s', (textOf, errorCode, text) => {
  expect(textOf(errorCode)).toBe(text);
});
