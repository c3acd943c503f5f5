import { cleanHtml } from './clean-html';

it.each([
  ['a class and a style', '<b class="font-size-12" style="color: red">20%</b> off'],
  ['a link of the app', '<a href="/account">Account</a>'],
])('keeps %s', (_, markup) => {
  expect(cleanHtml(markup)).toBe(markup);
});

it.each([
  ['a script', 'Hi<script>alert(1)</script>', 'Hi'],
  ['an event handler', '<img src="x" onerror="alert(1)">', '<img src="x">'],
  ['a script address', '<a href=" java\nscript:alert(1)">Hi</a>', '<a>Hi</a>'],
  ['a frame', 'Hi<iframe srcdoc="<script>alert(1)</script>"></iframe>', 'Hi'],
  ['a style sheet', '<style>ion-app { display: none }</style>Hi', 'Hi'],
  [
    'a form',
    '<form action="/x">Code: <input name="otp"><button>Send</button></form>',
    'Code: Send',
  ],
])('drops %s', (_, markup, clean) => {
  expect(cleanHtml(markup)).toBe(clean);
});

it('gives a web page no hold of the app', () => {
  expect(cleanHtml('<a href="https://example.com/" target="app">Offer</a>')).toBe(
    '<a href="https://example.com/" target="_blank" rel="noopener">Offer</a>',
  );
});
