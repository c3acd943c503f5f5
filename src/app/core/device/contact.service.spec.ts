import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { UtilsService } from '../common/utils.service';
import { ContactService } from './contact.service';
import { PermissionsService } from './permissions.service';

const phone = vi.hoisted(() => ({
  checkPermissions: vi.fn(),
  requestPermissions: vi.fn(),
  pickContact: vi.fn(),
}));
vi.mock('@capacitor-community/contacts', () => ({ Contacts: phone }));

const contact = { contactId: '1', phones: [{ number: '98765 43210' }] };

describe('ContactService', () => {
  const alerts = vi.fn();
  let service: ContactService;

  beforeEach(() => {
    alerts.mockReset();
    phone.pickContact.mockReset().mockResolvedValue({ contact });
    TestBed.configureTestingModule({
      providers: [
        { provide: PermissionsService, useValue: { handlePermissionDenied: alerts } },
        { provide: UtilsService, useValue: { isRealMobileDevice: () => true } },
      ],
    });
    service = TestBed.inject(ContactService);
  });

  it.each<[string, string | null, object | undefined, string | undefined, string]>([
    ['granted', null, contact, undefined, 'a contact if the app has permission'],
    ['prompt', 'granted', contact, undefined, 'a contact if the member gives permission'],
    ['prompt', 'limited', contact, undefined, 'a contact if the member shares only some contacts'],
    [
      'prompt-with-rationale',
      null,
      undefined,
      'CONTACT_PERMISSION_DENIED',
      'no contact if access was refused earlier',
    ],
    ['denied', null, undefined, 'CONTACT_DENIED', 'no contact if the permission is blocked'],
  ])('returns $4', async (state, answer, expected, alert) => {
    phone.checkPermissions.mockResolvedValue({ contacts: state });
    phone.requestPermissions.mockResolvedValue({ contacts: answer });
    expect(await service.pickContact()).toEqual(expected);
    expect(alerts.mock.calls).toEqual(alert ? [[alert]] : []);
  });

  it('pickContact() fails if the member refuses the permission, but not if the phone reports "cancelled"', async () => {
    phone.checkPermissions.mockResolvedValue({ contacts: 'prompt' });
    phone.requestPermissions.mockResolvedValue({ contacts: 'denied' });
    await expect(service.pickContact()).rejects.toThrow('Please allow contact permission');

    phone.requestPermissions.mockResolvedValue({ contacts: 'granted' });
    phone.pickContact.mockRejectedValue(new Error('cancelled'));
    expect(await service.pickContact()).toBeUndefined();
  });
});
