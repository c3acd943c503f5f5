import { inject, Injectable } from '@angular/core';

import { UserService } from '../session/user.service';

/** What members have begun to write: neither a way back nor the end of a session costs their text. */
@Injectable({ providedIn: 'root' })
export class DraftsService {
  private readonly allTexts = new Map<string, Map<string, string>>();
  /** Of the last member, who may still be typing when the session has ended. */
  private texts = new Map<string, string>();

  constructor() {
    inject(UserService)
      .getUser()
      .subscribe((user) => {
        if (user) {
          // What a guest has begun goes over to whoever signs in.
          const begun = this.allTexts.size ? new Map<string, string>() : this.texts;
          this.texts = this.allTexts.get(user._id) ?? begun;
          this.allTexts.set(user._id, this.texts);
        }
      });
  }

  read(place: string): string {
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
