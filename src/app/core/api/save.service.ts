import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';

import { GlobalService } from '../common/global.service';
import { ScreenHoldService } from '../common/screen-hold.service';
import { AuthTokenService } from './auth-token.service';
import { isExpiredSession } from './reply';

/** What follows a change that was sent: one of the two, or nothing once the session has ended. */
export interface SaveOutcome<Reply> {
  saved: (reply: Reply) => unknown;
  /** Without a reply the call itself failed, and nobody knows whether the server did its work. */
  refused: (reply: Reply | null, failure?: unknown) => unknown;
  /** For a member who would count on it: that the session has ended, and nothing was saved. */
  signedOut?: string;
}

/** Sends what a member has changed, and holds the screen until what follows has begun. */
@Injectable({ providedIn: 'root' })
export class SaveService {
  private readonly screen = inject(ScreenHoldService);
  private readonly tokens = inject(AuthTokenService);
  private readonly global = inject(GlobalService);

  save<Reply extends { success?: boolean }>(
    call: Observable<Reply>,
    outcome: SaveOutcome<Reply>,
  ): Promise<void> {
    return this.screen.during(this.send(call, outcome));
  }

  private async send<Reply extends { success?: boolean }>(
    call: Observable<Reply>,
    { saved, refused, signedOut }: SaveOutcome<Reply>,
  ): Promise<void> {
    let reply: Reply | null = null;
    let failure: unknown;
    try {
      reply = await firstValueFrom(call, { defaultValue: null });
    } catch (cause) {
      failure = cause;
    }
    const answer: unknown = reply ?? failure;
    if (isExpiredSession(answer) || (!answer && (await this.isSessionOver()))) {
      if (signedOut) {
        void this.global.presentToast(signedOut, true);
      }
      return;
    }
    // Old endpoints answer without the word.
    await (reply && reply.success !== false ? saved(reply) : refused(reply, failure));
  }

  /** Calls end without a word when the session has, or after a failure that the member has read already. */
  private async isSessionOver(): Promise<boolean> {
    return !(await firstValueFrom(this.tokens.getAuthToken()));
  }
}
