import { RegexPatterns } from './patterns';

const { regexPhone, regexEmail, regexName, regexGst, regexCredit } = RegexPatterns;

describe('what a field accepts', () => {
  it.each([
    [regexPhone, '9876543210', true],
    [regexPhone, '09876543210', true],
    [regexPhone, '5876543210', false],
    [regexPhone, '009876543210', false],
    [regexPhone, '+919876543210', false],
    [regexEmail, 'asha.rao-k@mail-1.example.co.in', true],
    [regexEmail, 'a@b.museums', true],
    [regexEmail, 'a@b.museumss', false],
    [regexEmail, 'a@b.c', false],
    [regexEmail, 'a@b', false],
    [regexEmail, 'asha+desk@example.com', false],
    [regexEmail, 'asha..rao@example.com', false],
    [regexEmail, '.asha@example.com', false],
    [regexEmail, 'asha@example.com.', false],
    [regexName, 'Asha Rao', true],
    [regexName, '   ', true],
    [regexName, 'Al', false],
    [regexName, 'Asha 2', false],
    [regexName, "O'Neil", false],
    [regexGst, '29ABCDE1234F1Z5', true],
    [regexGst, '29abcde1234f1z5', false],
    [regexGst, '29ABCDE1234F0Z5', false],
    [regexCredit, '99999', true],
    [regexCredit, '100000', false],
    [regexCredit, '0', false],
    [regexCredit, '05', false],
  ])('%s, "%s": %s', (pattern, text, accepted) => {
    expect(pattern.test(text)).toBe(accepted);
  });

  it.each(['a'.repeat(5000), 'a.'.repeat(2500), `a@${'b'.repeat(5000)}`, `a@${'b.'.repeat(2500)}`])(
    'answers at once while a long e-mail address is typed',
    (text) => {
      const start = performance.now();
      expect(regexEmail.test(text)).toBe(false);
      expect(performance.now() - start).toBeLessThan(200);
    },
  );
});

describe('what is found inside a text', () => {
  const { regexHashtagConstructor, regexUrlConstructor, regexEmailConstructor } = RegexPatterns;

  it.each([
    [regexHashtagConstructor, 'Join #Work-Life, (#desk_1)!', ['#Work-Life', '#desk_1']],
    [regexHashtagConstructor, 'Since #2020, room c#sharp', []],
    [regexHashtagConstructor, 'A dash ends no tag: #desk-', ['#desk']],
    [
      regexUrlConstructor,
      'See HTTPS://ovra.example/a?b=1. Or ftp://files.example/x, thanks',
      ['HTTPS://ovra.example/a?b=1', 'ftp://files.example/x'],
    ],
    [regexUrlConstructor, 'www.ovra.example', []],
    [
      regexEmailConstructor,
      "Write to Priya.Nair+desk@Mail.example.com, mel-d'souza@mail-1.com or hello@studio.co.in.",
      ['Priya.Nair+desk@Mail.example.com', "mel-d'souza@mail-1.com", 'hello@studio.co.in'],
    ],
    [
      regexEmailConstructor,
      'ASHA@MAIL.COM, asha@mail.com.Thanks',
      ['ASHA@MAIL.COM', 'asha@mail.com'],
    ],
    [regexEmailConstructor, '@asha, asha@mail, ask...asha@mail.com', ['asha@mail.com']],
  ])('%s in "%s"', (pattern, text, found) => {
    expect([...text.matchAll(pattern)].map(([match]) => match)).toEqual(found);
  });
});
