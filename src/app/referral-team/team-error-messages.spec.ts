/*
 * Checks which text teamErrorText picks for a table and an error code. The fourth column serves
 * the test title only and is not passed to the callback.
 */
import {
  ActivationCodeResendErrorMessages,
  TeamDeactivationErrorMessages,
  teamErrorText,
} from './team-error-messages';

// USER_ALREADY_ACTIVATED has a text in the other table, so the second row shows that a lookup
// stays within the table it is given.
it.each<[Parameters<typeof teamErrorText>[0], string | undefined, string, string]>([
  [
    TeamDeactivationErrorMessages,
    'DELETED_USER',
    'User Already Deleted',
    'their user account has been deleted',
  ],
  [
    TeamDeactivationErrorMessages,
    'USER_ALREADY_ACTIVATED',
    'Something went wrong while leaving the team tavlo account',
    'leaving a team fails unexpectedly',
  ],
  [
    ActivationCodeResendErrorMessages,
    undefined,
    'Something went wrong while resending the activation code',
    'the activation code cannot be sent again',
  ],
])('the member reads "$2" if $3', (texts, errorCode, text) => {
  expect(teamErrorText(texts, errorCode)).toBe(text);
});
