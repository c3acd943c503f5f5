import { Injectable } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';

import { isExpiredSession } from './reply';

/** What follows a change that was sent: always one of them, or nothing once the session has ended. */
export interface SaveOutcome<Reply> {
  saved: (reply: Reply) => unknown;
  /** Without a reply the call itself failed, and nobody knows whether the server did its work. */
  refused: (reply: Reply | null, failure?: unknown) => unknown;
}

/** Sends what a member has changed or typed. */
@Injectable({ providedIn: 'root' })
export class SaveService {
  /** Ends when what follows has ended too, so that a button is busy until its page has gone. */
  async save<Reply extends { success?: boolean }>(
    call: Observable<Reply>,
    { saved, refused }: SaveOutcome<Reply>,
  ): Promise<void> {
    let reply: Reply;
    try {
      reply = await firstValueFrom(call);
    } catch (failure) {
      if (!isExpiredSession(failure)) {
        await refused(null, failure);
      }
      return;
    }
    if (!isExpiredSession(reply)) {
      // Old endpoints answer without the word.
      await (reply.success === false ? refused(reply) : saved(reply));
    }
  }
}
