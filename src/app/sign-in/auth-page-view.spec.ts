import { readAuthData } from './auth-page-view';

it.each([
  ['{"authData":{"phone":"9845010001"}}', { phone: '9845010001' }],
  ['{"authData":{"phone":9845010001}}', null],
  ['{"authData":null}', null],
  ['null', null],
  ['{', null],
  [null, null],
])(
  'readAuthData() returns null unless the JSON text contains the phone number as a string: %o gives %o',
  (text, expected) => {
    expect(readAuthData(text)).toEqual(expected);
  },
);
