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

describe('the contacts of the phone', () => {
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

  it.each([
    ['granted', null, contact, undefined],
    ['prompt', 'granted', contact, undefined],
    ['prompt-with-rationale', null, undefined, 'CONTACT_PERMISSION_DENIED'],
    ['denied', null, undefined, 'CONTACT_DENIED'],
  ])('with permission "%s" (then %s) gives %o', async (state, answer, expected, alert) => {
    phone.checkPermissions.mockResolvedValue({ contacts: state });
    phone.requestPermissions.mockResolvedValue({ contacts: answer });
    expect(await service.pickContact()).toEqual(expected);
    expect(alerts.mock.calls).toEqual(alert ? [[alert]] : []);
  });

  it('says what is missing when the member refuses, and nothing when they change their mind', async () => {
    phone.checkPermissions.mockResolvedValue({ contacts: 'prompt' });
    phone.requestPermissions.mockResolvedValue({ contacts: 'denied' });
    await expect(service.pickContact()).rejects.toThrow('Please allow contact permission');

    phone.requestPermissions.mockResolvedValue({ contacts: 'granted' });
    phone.pickContact.mockRejectedValue(new Error('cancelled'));
    expect(await service.pickContact()).toBeUndefined();
  });
});
