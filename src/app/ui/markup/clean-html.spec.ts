import { cleanHtml } from './clean-html';

it.each([
  [
    'the class and the style of an element',
    '<b class="font-size-12" style="color: red">20%</b> off',
  ],
  ['a link to a page of the app', '<a href="/account">Account</a>'],
])('keeps %s', (_, markup) => {
  expect(cleanHtml(markup)).toBe(markup);
});

it.each([
  ['a script', 'Hi<script>alert(1)</script>', 'Hi'],
  ['an event handler', '<img src="x" onerror="alert(1)">', '<img src="x">'],
  ['a script in the address of a link', '<a href=" java\nscript:alert(1)">Hi</a>', '<a>Hi</a>'],
  ['an `<iframe>`', 'Hi<iframe srcdoc="<script>alert(1)</script>"></iframe>', 'Hi'],
  ['a style sheet', '<style>ion-app { display: none }</style>Hi', 'Hi'],
  [
    'a form, but keeps its text',
    '<form action="/x">Code: <input name="otp"><button>Send</button></form>',
    'Code: Send',
  ],
])('removes %s', (_, markup, clean) => {
  expect(cleanHtml(markup)).toBe(clean);
});

it('makes a link to another website open in a new window that cannot access the app', () => {
  expect(cleanHtml('<a href="https://example.com/" target="app">Offer</a>')).toBe(
    '<a href="https://example.com/" target="_blank" rel="noopener">Offer</a>',
  );
});
