import { inject, Injectable } from '@angular/core';
import type { ContactPayload } from '@capacitor-community/contacts';

import { UtilsService } from '../common/utils.service';
import { logWarning } from '../errors/console';
import { ContactPermissionState, PermissionErrorType } from './permissions';
import { PermissionsService } from './permissions.service';

const ContactErrorMessages = {
  PERMISSION_DENIED: 'Please allow contact permission',
  PLUGIN_WARNING: '[PLUGINS WARNING] Share functionality works on real devices only',
} as const;

/** Lets the member choose one of the phone's contacts. */
@Injectable({ providedIn: 'root' })
export class ContactService {
  private readonly utils = inject(UtilsService);
  private readonly permissions = inject(PermissionsService);

  /** Returns undefined if there is no contact, for example after an alert about a missing permission. */
  async pickContact(): Promise<ContactPayload | undefined> {
    if (!this.utils.isRealMobileDevice()) {
      throw new Error(ContactErrorMessages.PLUGIN_WARNING);
    }
    return this.checkPermissionAndGetContacts();
  }

  private async checkPermissionAndGetContacts(): Promise<ContactPayload | undefined> {
    const { Contacts } = await import('@capacitor-community/contacts');
    const { contacts: state } = await Contacts.checkPermissions();
    if (state === ContactPermissionState.DENIED) {
      await this.permissions.handlePermissionDenied(PermissionErrorType.CONTACT_DENIED);
      return undefined;
    }
    if (state === ContactPermissionState.PROMPT_WITH_RATIONALE) {
      await this.permissions.handlePermissionDenied(PermissionErrorType.CONTACT_PERMISSION_DENIED);
      return undefined;
    }
    if (state === ContactPermissionState.PROMPT) {
      const { contacts: answer } = await Contacts.requestPermissions();
      // "limited": the member has given an iPhone permission for some of the contacts.
      if (answer !== ContactPermissionState.GRANTED && answer !== 'limited') {
        throw new Error(ContactErrorMessages.PERMISSION_DENIED);
      }
    }
    try {
      // Phones never answer when the member closes the picker.
      return (await Contacts.pickContact({ projection: { phones: true } })).contact;
    } catch (failure) {
      logWarning(failure);
      return undefined;
    }
  }
}
