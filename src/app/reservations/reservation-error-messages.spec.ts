import { cancellationRefusalText } from './reservation-error-messages';

it.each([
  [
    { errors: [{ errorCode: 'CANCELLATION_WINDOW_EXPIRED', errorMessage: '' }], reason: 'Refused' },
    'Cannot cancel the booking now, cancellation window is expired!',
  ],
  [{ errors: [{ errorCode: 'SOMETHING_NEW', errorMessage: '' }], reason: 'Refused' }, 'Refused'],
  [{ reason: 'Refused' }, 'Refused'],
  [{}, 'Something went wrong, please try again later'],
])('tells why a cancellation was refused: %o', (reply, text) => {
  expect(cancellationRefusalText(reply)).toBe(text);
});
