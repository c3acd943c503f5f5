import { inject, Injectable } from '@angular/core';

import { UserService } from '../session/user.service';

type Texts = Map<string, string>;

/** What members have begun to write: neither a way back nor the end of a session costs their text. */
@Injectable({ providedIn: 'root' })
export class DraftsService {
  private readonly users = inject(UserService);
  private readonly membersTexts = new Map<string, Texts>();
  private guestsTexts: Texts = new Map();
  /** Stays that of the last member until somebody opens another form: they may still be typing when theirs ends. */
  private texts = this.guestsTexts;

  constructor() {
    this.users.getUser().subscribe((user) => {
      if (user) {
        // What a guest has begun goes over to whoever signs in.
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

  /** Without a text the draft is done with. */
  write(place: string, text: string): void {
    if (text) {
      this.texts.set(place, text);
    } else {
      this.texts.delete(place);
    }
  }
}
