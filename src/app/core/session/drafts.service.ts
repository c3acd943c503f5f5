import { inject, Injectable } from '@angular/core';

import { StorageKeys } from '../constants/storage-keys';
import { StorageService } from '../device/storage.service';
import { UserService } from './user.service';

type Texts = Map<string, string>;

interface StoredDrafts {
  memberId: string;
  texts: [place: string, text: string][];
}

/** Keeps typed texts while the app runs, also after the page has closed or the session has ended. */
@Injectable({ providedIn: 'root' })
export class DraftsService {
  private readonly storage = inject(StorageService);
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

  /** Stores the member's drafts on the phone while `work` runs, because Android may end the app behind the camera. */
  async storeDuring<T>(work: () => Promise<T>): Promise<T> {
    const memberId = this.users.getUserValue()?._id;
    if (memberId) {
      const drafts: StoredDrafts = { memberId, texts: [...this.texts] };
      await this.storage.setItem(StorageKeys.drafts, drafts);
    }
    try {
      return await work();
    } finally {
      await this.storage.removeItem(StorageKeys.drafts);
    }
  }

  /** Takes over the drafts that are still stored because the phone has ended the app. */
  async restore(): Promise<void> {
    const stored = await this.storage.getItemAsPromise<StoredDrafts>(StorageKeys.drafts);
    if (stored) {
      await this.storage.removeItem(StorageKeys.drafts);
      const texts = this.membersTexts.get(stored.memberId) ?? new Map<string, string>();
      this.membersTexts.set(stored.memberId, texts);
      for (const [place, text] of stored.texts) {
        texts.set(place, text);
      }
    }
  }
}
