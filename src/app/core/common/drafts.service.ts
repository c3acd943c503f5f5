import { inject, Injectable } from '@angular/core';

import { UserService } from '../session/user.service';

/** What members have begun to write: neither a way back nor the end of a session costs their text. */
@Injectable({ providedIn: 'root' })
export class DraftsService {
  private readonly users = inject(UserService);
  private readonly texts = new Map<string, string>();

  /** What a guest has begun goes over to whoever signs in. */
  read(place: string): string {
    return this.texts.get(this.ownKey(place)) ?? this.texts.get(place) ?? '';
  }

  /** Without a text the draft is done with. */
  write(place: string, text: string): void {
    this.texts.delete(place);
    if (text) {
      this.texts.set(this.ownKey(place), text);
    } else {
      this.texts.delete(this.ownKey(place));
    }
  }

  private ownKey(place: string): string {
    const member = this.users.getUserValue();
    return member ? `${place} of ${member._id}` : place;
  }
}
