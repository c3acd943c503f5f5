import { gstRefusalText } from './gst-error-messages';

it.each([
  [
    { errors: [{ errorCode: 'GST_NUMBER_ALREADY_PRESENT', errorMessage: '' }], reason: 'Refused' },
    'Gst number is already present!',
  ],
  [
    { errors: [{ errorCode: 'GST_NUMBER_INVALID', errorMessage: '' }], reason: 'Not a GST number' },
    'Not a GST number',
  ],
  [{ reason: 'Try tomorrow' }, 'Try tomorrow'],
  [{ errors: [{ errorCode: 'GST_NUMBER_INVALID', errorMessage: '' }] }, 'Could not save'],
  [{}, 'Could not save'],
])('tells of GST details why they were refused: %o', (reply, text) => {
  expect(gstRefusalText(reply, 'Could not save')).toBe(text);
});
