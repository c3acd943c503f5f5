import { mobileNumber } from './mobile-number';

it.each([
  ['98450 10001', '9845010001'],
  ['09845010001', '9845010001'],
  ['+91 98450 10001', '9845010001'],
  ['+91-98450-10001', '9845010001'],
  ['+91 (0) 98450 10001', '9845010001'],
  ['0091 98450 10001', '9845010001'],
  ['919845010001', '9845010001'],
  // A number that begins like the country code.
  ['9198450100', '9198450100'],
  // The plus sign stays, so that a foreign number is not taken for an Indian one.
  ['+65 9123 4567', '+6591234567'],
])('reads %s as %s', (text, number) => {
  expect(mobileNumber(text)).toBe(number);
});
