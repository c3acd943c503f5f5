/*
 * Talks to the server about saved guests, and also supplies the form fields and the picked phone
 * number for a new one. Adding and deleting go through one shared `OnceOnly`, which gets a key for
 * the action, the request, and a check for when the answer is lost. That check loads the list
 * again with `findSaved` and concludes from it whether the action took effect.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { apiUrl } from '../../core/api/api-url';
import { asMember } from '../../core/api/as-member';
import { isSameText, OnceOnly, successIf } from '../../core/api/once-only';
import { dataOf } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { ContactService } from '../../core/device/contact.service';
import type { FormFieldConfig } from '../../ui/form/form.model';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { mobileNumber } from '../../ui/form/mobile-number';
import type { Guest, GuestsList, NewGuest } from './guest.model';

/** Loads, adds and deletes the member's saved guests. */
@Injectable({ providedIn: 'root' })
export class GuestsService {
  private readonly http = inject(HttpClient);
  private readonly global = inject(GlobalService);
  private readonly contacts = inject(ContactService);
  private readonly formFields = inject(FormfieldsService);
  /**
   * Shared by adding and deleting, so the keys begin with "add" or "delete" to keep the two apart.
   */
  private readonly onceOnly = new OnceOnly();

  /** With a `deskPrebookingId`, each guest's `eligibility` says whether the guest can join that booking. */
  getGuestsList(deskPrebookingId?: string): Observable<ApiResponse<GuestsList>> {
    const url = deskPrebookingId
      ? apiUrl`/guests/app/v2/?deskPrebookingId=${deskPrebookingId}`
      : apiUrl`/guests/app/v2/`;
    return this.http.get<ApiResponse<GuestsList>>(url, asMember);
  }

  addGuest(guest: NewGuest): Observable<ApiResponse<{ guest: Guest }>> {
    const { name, email, phone } = guest;
    const add = this.http.post<ApiResponse<{ guest: Guest }>>(apiUrl`/guests/app/v2/`, guest);
    return this.onceOnly.send(`add ${phone} ${name} ${email}`, add, () =>
      this.findSaved(
        (saved) =>
          saved.phone === phone && isSameText(name, saved.name) && isSameText(email, saved.email),
      ).pipe(map((saved) => saved && { success: true, data: { guest: saved } })),
    );
  }

  deleteGuest(id: string): Observable<ApiResponse> {
    const remove = this.http.delete<ApiResponse>(apiUrl`/guests/app/v2/${id}`);
    // The reverse of the check in `addGuest`: here it is the absence of the guest that proves
    // success.
    return this.onceOnly.send(`delete ${id}`, remove, () =>
      this.findSaved(({ _id }) => _id === id).pipe(map((saved) => successIf(!saved))),
    );
  }

  /**
   * Yields undefined when no guest fits, and also when the server sends null instead of a list.
   * For a deletion, a null list therefore means that the guest is gone.
   */
  private findSaved(isMeant: (guest: Guest) => boolean): Observable<Guest | undefined> {
    const list = this.http.get<ApiResponse<GuestsList>>(apiUrl`/guests/app/v2/`);
    return dataOf(list).pipe(map(({ guests }) => guests?.find(isMeant)));
  }

  /**
   * The order is part of the contract, because `AddGuestModalComponent` takes the fields by
   * position. The tuple type lets it do so without checking for undefined.
   */
  getGuestsFormFields(): [FormFieldConfig, FormFieldConfig, FormFieldConfig] {
    return [
      { ...this.formFields.getNameFieldConfig(), label: 'Enter Guest Name' },
      { ...this.formFields.getEmailFieldConfig(), label: 'Enter Guest Email' },
      { ...this.formFields.getPhoneFieldConfig(), label: 'Enter Guest Mobile No.', prefix: '+91 ' },
    ];
  }

  /** Lets the member pick a contact, and returns its mobile number. Empty when there is none. */
  async getPickedContact(): Promise<string> {
    try {
      const contact = await this.contacts.pickContact();
      // Looks only at the contact's first number. If that one is unsuitable, a second number is
      // not tried.
      return mobileNumber(contact?.phones?.[0]?.number ?? '');
    } catch (failure) {
      // A failure ends here as a toast and an empty result, so callers need no `catch` of their
      // own.
      void this.global.presentToast((failure as Error).message, true);
      return '';
    }
  }
}
