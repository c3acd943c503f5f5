import { cancellationRefusalText } from './reservation-error-messages';

it.each<[Parameters<typeof cancellationRefusalText>[0], string, string]>([
  [
    { errors: [{ errorCode: 'CANCELLATION_WINDOW_EXPIRED', errorMessage: '' }], reason: 'Refused' },
    'Cannot cancel the booking now, cancellation window is expired!',
    "the app's text for a known error code",
  ],
  [
    { errors: [{ errorCode: 'SOMETHING_NEW', errorMessage: '' }], reason: 'Refused' },
    'Refused',
    "the server's text if the code is unknown",
  ],
  [{ reason: 'Refused' }, 'Refused', "the server's text if there is no code"],
  [{}, 'Something went wrong, please try again later', 'a general text if the reply has no text'],
])('a refused cancellation shows $2', (reply, text) => {
  expect(cancellationRefusalText(reply)).toBe(text);
});
