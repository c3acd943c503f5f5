import { mobileNumber } from './mobile-number';

it.each([
  ['98450 10001', '9845010001', 'removes the space'],
  ['09845010001', '9845010001', 'removes the first 0'],
  ['+91 98450 10001', '9845010001', 'removes +91'],
  ['+91-98450-10001', '9845010001', 'removes +91 and the hyphens'],
  ['+91 (0) 98450 10001', '9845010001', 'removes +91 and the 0'],
  ['0091 98450 10001', '9845010001', 'removes 0091'],
  ['919845010001', '9845010001', 'removes the country code 91'],
  // A number that begins like the country code.
  ['9198450100', '9198450100', 'keeps 91 in a number of ten digits'],
  ['९८४५० १०००१', '9845010001', 'turns Hindi digits into plain ones'],
  ['۹۸۴۵۰۱۰۰۰۱', '9845010001', 'turns Urdu digits into plain ones'],
  ['৯৮৪৫০১০০০১', '9845010001', 'turns Bengali digits into plain ones'],
  // The plus sign stays, so that a foreign number is not taken for an Indian one.
  ['+65 9123 4567', '+6591234567', 'keeps a foreign country code'],
])('reads %s as %s ($2)', (text, number) => {
  expect(mobileNumber(text)).toBe(number);
});
