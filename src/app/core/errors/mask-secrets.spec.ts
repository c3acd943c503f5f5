import { HttpErrorResponse } from '@angular/common/http';

import { maskSecrets } from './mask-secrets';

describe('masking secrets', () => {
  it.each([
    ['a field', { phone: '9876543210' }],
    ['a field of a reply, deep down', { body: { data: [{ user: { phone: 9876543210 } }] } }],
    ['tax details', { gst: { gstNumber: '98765ABCDE' } }],
    ['JSON text', { body: '{"otp":987654,"phone":"9876543210"}' }],
    ['JSON text inside JSON text', { body: JSON.stringify({ log: '{"otp":987654}' }) }],
    ['a form', formOf({ phone: '9876543210' })],
    ['an activation code in a path', 'https://api/activatewithcode/9876543210?x=1'],
    ['an activation code as plain body', { url: '/activatewithcode/98', body: '9876543210' }],
    ['a number in a path', { url: 'https://api/acceptedreferral/9876543210' }],
    ['a query', '/x?id=1&phone=9876543210&page=2'],
    [
      'a record in a query',
      '/login?params=%7B%22authData%22:%7B%22phone%22:%229876543210%22%7D%7D',
    ],
    [
      'a redirect with a record',
      '/login?to=%252Fx%253Fp%253D%257B%2522phone%2522%253A%25229876543210',
    ],
    ['JSON inside other text', 'Refused: {"otp":987654}'],
    [
      'a failure',
      new HttpErrorResponse({ status: 404, url: 'https://api/activatewithcode/9876543210' }),
    ],
    ['an error', new Error('No answer from /activatewithcode/9876543210')],
  ])('finds it in %s', (_, value) => {
    const masked: unknown = maskSecrets(value);
    const seen = JSON.stringify([
      masked,
      masked instanceof Error && [masked.message, masked.stack],
    ]);

    expect(seen).not.toContain('98765');
    expect(seen).toContain('***');
  });

  it('keeps every field, and everything that is no secret', () => {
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

  it('ends for records that hold themselves', () => {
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
