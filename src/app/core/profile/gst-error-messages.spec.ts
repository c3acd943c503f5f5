import { gstRefusalText } from './gst-error-messages';

it.each<[Parameters<typeof gstRefusalText>[0], string, string]>([
  [
    { errors: [{ errorCode: 'GST_NUMBER_ALREADY_PRESENT', errorMessage: '' }], reason: 'Refused' },
    'Gst number is already present!',
    'for a GST number that is already stored',
  ],
  [
    { errors: [{ errorCode: 'GST_NUMBER_INVALID', errorMessage: '' }], reason: 'Not a GST number' },
    'Not a GST number',
    'if the server gives this reason',
  ],
  [{ reason: 'Try tomorrow' }, 'Try tomorrow', 'if the server sends only this reason'],
  [
    { errors: [{ errorCode: 'GST_NUMBER_INVALID', errorMessage: '' }] },
    'Could not save',
    'if an error code comes without a reason',
  ],
  [{}, 'Could not save', 'if the reply is empty'],
])('gstRefusalText returns "$1" $2', (reply, text) => {
  expect(gstRefusalText(reply, 'Could not save')).toBe(text);
});
