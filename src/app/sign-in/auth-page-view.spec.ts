import { readAuthData } from './auth-page-view';

it.each([
  ['{"authData":{"phone":"9845010001"}}', { phone: '9845010001' }],
  ['{"authData":{"phone":9845010001}}', null],
  ['{"authData":null}', null],
  ['null', null],
  ['{', null],
  [null, null],
])('a link with %s opens the later steps only with a number', (text, expected) => {
  expect(readAuthData(text)).toEqual(expected);
});
