import { locationErrorTypeOf } from './error-messages';
import { gstRefusalText } from '../profile/gst-error-messages';
import { cancellationRefusalText } from '../../reservations/reservation-error-messages';
import {
  ActivationCodeResendErrorMessages,
  TeamDeactivationErrorMessages,
  teamErrorText,
} from '../../referral-team/team-error-messages';

const refusal = (errorCode?: string, reason?: string) => ({
  errors: errorCode ? [{ errorCode, errorMessage: '' }] : [],
  reason,
});

describe('what the member reads when the server refuses', () => {
  it.each([
    [refusal('GST_NUMBER_ALREADY_PRESENT', 'Refused'), 'Gst number is already present!'],
    [refusal('GST_NUMBER_INVALID', 'Not a GST number'), 'Not a GST number'],
    [refusal(undefined, 'Try tomorrow'), 'Try tomorrow'],
    [refusal('GST_NUMBER_INVALID'), 'Could not save'],
    [{}, 'Could not save'],
  ])('GST details: %o', (reply, text) => {
    expect(gstRefusalText(reply, 'Could not save')).toBe(text);
  });

  it.each([
    [
      refusal('CANCELLATION_WINDOW_EXPIRED', 'Refused'),
      'Cannot cancel the booking now, cancellation window is expired!',
    ],
    [refusal('SOMETHING_NEW', 'Refused'), 'Refused'],
    [refusal(undefined, 'Refused'), 'Refused'],
    [{}, 'Something went wrong, please try again later'],
  ])('a cancellation: %o', (reply, text) => {
    expect(cancellationRefusalText(reply)).toBe(text);
  });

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
  ])('a team account: %o, %s', (texts, errorCode, text) => {
    expect(teamErrorText(texts, errorCode)).toBe(text);
  });
});

it.each([
  ['Location Unavailable', 'LOCATION_DENIED'],
  ['LOCATION SERVICES ARE NOT ENABLED', 'LOCATION_DISABLED'],
  ['Location services are not enabled.', 'LOCATION_DISABLED'],
  ['Request to enable location was denied.', 'LOCATION_DISABLED'],
  ['no fix', 'PERMISSION_DENIED'],
  [undefined, 'PERMISSION_DENIED'],
])('the phone says "%s": %s', (message, type) => {
  expect(locationErrorTypeOf(message)).toBe(type);
});
