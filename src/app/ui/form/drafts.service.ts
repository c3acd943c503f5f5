import { inject, Injectable } from '@angular/core';

import { UserService } from '../../core/session/user.service';

type Texts = Map<string, string>;

/** Keeps typed texts while the app runs, also after the page has closed or the session has ended. */
@Injectable({ providedIn: 'root' })
export class DraftsService {
  private readonly users = inject(UserService);
  private readonly membersTexts = new Map<string, Texts>();
  private guestsTexts: Texts = new Map();
  /** The drafts in use. After a session has ended, forms that are still open save their texts here for the member. */
  private texts = this.guestsTexts;

  constructor() {
    this.users.getUser().subscribe((user) => {
      if (user) {
        // The member who signs in takes over the drafts of the guest.
        this.texts = new Map([...(this.membersTexts.get(user._id) ?? []), ...this.guestsTexts]);
        this.membersTexts.set(user._id, this.texts);
        this.guestsTexts = new Map();
      }
    });
  }

  read(place: string): string {
    if (!this.users.getUserValue()) {
      this.texts = this.guestsTexts;
    }
    return this.texts.get(place) ?? '';
  }

  /** An empty text removes the draft. */
  write(place: string, text: string): void {
    if (text) {
      this.texts.set(place, text);
    } else {
      this.texts.delete(place);
    }
  }
}
