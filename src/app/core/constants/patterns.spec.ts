import { RegexPatterns } from './patterns';

const { regexPhone, regexEmail, regexName, regexGst, regexCredit } = RegexPatterns;

describe('RegexPatterns for form fields', () => {
  it.each([
    [regexPhone, '9876543210', true, 'regexPhone accepts 10 digits'],
    [regexPhone, '09876543210', true, 'regexPhone accepts a 0 before 10 digits'],
    [regexPhone, '5876543210', false, 'regexPhone rejects a first digit below 6'],
    [regexPhone, '009876543210', false, 'regexPhone rejects two leading zeros'],
    [regexPhone, '+919876543210', false, 'regexPhone rejects a country code'],
    [regexEmail, 'asha.rao-k@mail-1.example.co.in', true, 'regexEmail accepts dots and dashes'],
    [regexEmail, 'a@b.museums', true, 'regexEmail accepts a 7-letter ending'],
    [regexEmail, 'a@b.museumss', false, 'regexEmail rejects an 8-letter ending'],
    [regexEmail, 'a@b.c', false, 'regexEmail rejects a 1-letter ending'],
    [regexEmail, 'a@b', false, 'regexEmail rejects a missing ending'],
    [regexEmail, 'asha+desk@example.com', false, 'regexEmail rejects a plus sign'],
    [regexEmail, 'asha..rao@example.com', false, 'regexEmail rejects two dots in a row'],
    [regexEmail, '.asha@example.com', false, 'regexEmail rejects a dot at the start'],
    [regexEmail, 'asha@example.com.', false, 'regexEmail rejects a dot at the end'],
    [regexName, 'Asha Rao', true, 'regexName accepts letters and spaces'],
    [regexName, '   ', true, 'regexName accepts spaces without letters'],
    [regexName, 'Al', false, 'regexName rejects fewer than 3 letters'],
    [regexName, 'Asha 2', false, 'regexName rejects a digit'],
    [regexName, "O'Neil", false, 'regexName rejects an apostrophe'],
    [regexGst, '29ABCDE1234F1Z5', true, 'regexGst accepts a valid GST number'],
    [regexGst, '29abcde1234f1z5', false, 'regexGst rejects small letters'],
    [regexGst, '29ABCDE1234F0Z5', false, 'regexGst rejects a 0 before the Z'],
    [regexCredit, '99999', true, 'regexCredit accepts five digits'],
    [regexCredit, '100000', false, 'regexCredit rejects six digits'],
    [regexCredit, '0', false, 'regexCredit rejects zero'],
    [regexCredit, '05', false, 'regexCredit rejects a 0 at the start'],
  ])('$3: "$1"', (pattern, text, accepted) => {
    expect(pattern.test(text)).toBe(accepted);
  });

  it.each([
    ['a'.repeat(5000), '5000 letters'],
    ['a.'.repeat(2500), '5000 letters and dots'],
    [`a@${'b'.repeat(5000)}`, '5000 letters after "@"'],
    [`a@${'b.'.repeat(2500)}`, '5000 letters and dots after "@"'],
  ])('regexEmail rejects $1 within 200 ms', (text) => {
    // Other processes on a busy machine do not add to this time.
    const start = process.threadCpuUsage();
    expect(regexEmail.test(text)).toBe(false);
    expect(process.threadCpuUsage(start).user / 1000).toBeLessThan(200);
  });
});

describe('RegexPatterns for parts of a text', () => {
  const { regexHashtagConstructor, regexUrlConstructor, regexEmailConstructor } = RegexPatterns;

  it.each([
    [
      regexHashtagConstructor,
      'Join #Work-Life, (#desk_1)!',
      ['#Work-Life', '#desk_1'],
      'hashtags with dashes and underscores',
    ],
    [
      regexHashtagConstructor,
      'Since #2020, room c#sharp',
      [],
      'no hashtag in "#2020" or "c#sharp"',
    ],
    [
      regexHashtagConstructor,
      'A dash ends no tag: #desk-',
      ['#desk'],
      'the hashtag "#desk" in "#desk-"',
    ],
    [
      regexUrlConstructor,
      'See HTTPS://ovra.example/a?b=1. Or ftp://files.example/x, thanks',
      ['HTTPS://ovra.example/a?b=1', 'ftp://files.example/x'],
      'links, but not the "." or "," after them',
    ],
    [regexUrlConstructor, 'www.ovra.example', [], 'no link in "www.ovra.example"'],
    [
      regexEmailConstructor,
      "Write to Priya.Nair+desk@Mail.example.com, mel-d'souza@mail-1.com or hello@studio.co.in.",
      ['Priya.Nair+desk@Mail.example.com', "mel-d'souza@mail-1.com", 'hello@studio.co.in'],
      'email addresses with special characters',
    ],
    [
      regexEmailConstructor,
      'ASHA@MAIL.COM, asha@mail.com.Thanks',
      ['ASHA@MAIL.COM', 'asha@mail.com'],
      'asha@mail.com in "asha@mail.com.Thanks"',
    ],
    [
      regexEmailConstructor,
      '@asha, asha@mail, ask...asha@mail.com',
      ['asha@mail.com'],
      'only complete email addresses',
    ],
  ])('finds $3', (pattern, text, found) => {
    expect([...text.matchAll(pattern)].map(([match]) => match)).toEqual(found);
  });
});
