import { HttpErrorResponse } from '@angular/common/http';

import { maskSecrets } from './mask-secrets';

describe('maskSecrets', () => {
  it.each([
    ['a phone number in a field', { phone: '9876543210' }],
    [
      'a phone number in a deeply nested field',
      { body: { data: [{ user: { phone: 9876543210 } }] } },
    ],
    ['the GST number in tax details', { gst: { gstNumber: '98765ABCDE' } }],
    [
      'a one-time code and a phone number in JSON text',
      { body: '{"otp":987654,"phone":"9876543210"}' },
    ],
    [
      'a one-time code in JSON text inside other JSON text',
      { body: JSON.stringify({ log: '{"otp":987654}' }) },
    ],
    ['a phone number in form data', formOf({ phone: '9876543210' })],
    ['an activation code in a URL', 'https://api/activatewithcode/9876543210?x=1'],
    [
      'an activation code that is the whole request body',
      { url: '/activatewithcode/98', body: '9876543210' },
    ],
    ['a phone number in the path of a URL', { url: 'https://api/acceptedreferral/9876543210' }],
    ['a phone number in the query of a URL', '/x?id=1&phone=9876543210&page=2'],
    [
      'a phone number in URL-encoded JSON',
      '/login?params=%7B%22authData%22:%7B%22phone%22:%229876543210%22%7D%7D',
    ],
    [
      'a phone number in JSON that is URL-encoded twice',
      '/login?to=%252Fx%253Fp%253D%257B%2522phone%2522%253A%25229876543210',
    ],
    ['a one-time code in a text that contains JSON', 'Refused: {"otp":987654}'],
    [
      'an activation code in the URL of an HttpErrorResponse',
      new HttpErrorResponse({ status: 404, url: 'https://api/activatewithcode/9876543210' }),
    ],
    [
      'an activation code in the message of an Error',
      new Error('No answer from /activatewithcode/9876543210'),
    ],
  ])('masks %s', (_, value) => {
    const masked: unknown = maskSecrets(value);
    const seen = JSON.stringify([
      masked,
      masked instanceof Error && [masked.message, masked.stack],
    ]);

    expect(seen).not.toContain('98765');
    expect(seen).toContain('***');
  });

  it('does not change values that are not secret', () => {
    const day = new Date(0);
    const request = {
      phone: null,
      otp: '1234',
      name: 'Asha',
      day,
      text: '{not JSON',
      address: '/x?telephone=1&microphone=on&id=2',
      list: [1, true],
    };

    expect(maskSecrets(request)).toEqual({ ...request, otp: '***' });
    expect(request.otp).toBe('1234');
  });

  it('can mask an object that contains itself', () => {
    const record: Record<string, unknown> = { otp: 1 };
    record['self'] = record;

    expect(maskSecrets(record)['self']).toEqual(expect.objectContaining({ otp: '***' }));
  });
});

function formOf(fields: Record<string, string>): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    form.set(name, value);
  }
  return form;
}
