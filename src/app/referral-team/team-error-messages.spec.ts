import {
  ActivationCodeResendErrorMessages,
  TeamDeactivationErrorMessages,
  teamErrorText,
} from './team-error-messages';

it.each([
  [TeamDeactivationErrorMessages, 'DELETED_USER', 'User Already Deleted'],
  [
    TeamDeactivationErrorMessages,
    'USER_ALREADY_ACTIVATED',
    'Something went wrong while leaving the team tavlo account',
  ],
  [
    ActivationCodeResendErrorMessages,
    undefined,
    'Something went wrong while resending the activation code',
  ],
])('tells why a team account was not changed: %o, %s', (texts, errorCode, text) => {
  expect(teamErrorText(texts, errorCode)).toBe(text);
});
