import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';

import { GlobalService } from '../common/global.service';
import { ScreenHoldService } from '../common/screen-hold.service';
import { isConnectionLost } from '../errors/connection-lost';
import { ErrorService } from '../errors/error.service';
import type { ApiResponse } from './api-response.model';
import { AuthTokenService } from './auth-token.service';
import { isExpiredSession } from './reply';

type SavedReply = Partial<Pick<ApiResponse, 'success' | 'reason'>>;

/** What follows a change that was sent: one of the two, or nothing once the session has ended. */
export interface SaveOutcome<Reply> {
  saved: (reply: Reply) => unknown;
  /**
   * What the member reads when the server gives no reason, also of a failed call; a lost connection is told as such.
   * A function takes over where more happens than a message: without a reply the call itself failed, and nobody knows
   * whether the server did its work.
   */
  refused?: string | ((reply: Reply | null, failure?: unknown) => unknown);
  /** Whether that message has a "Close", as nearly all have. */
  closable?: boolean;
  /** For a member who would count on it: that the session has ended, and nothing was saved. */
  signedOut?: string;
}

/** Sends what a member has changed, and holds the screen until what follows has begun. */
@Injectable({ providedIn: 'root' })
export class SaveService {
  private readonly screen = inject(ScreenHoldService);
  private readonly tokens = inject(AuthTokenService);
  private readonly global = inject(GlobalService);
  private readonly errors = inject(ErrorService);

  save<Reply extends SavedReply>(
    call: Observable<Reply>,
    outcome: SaveOutcome<Reply>,
  ): Promise<void> {
    return this.screen.during(this.send(call, outcome));
  }

  private async send<Reply extends SavedReply>(
    call: Observable<Reply>,
    { saved, refused, closable = true, signedOut }: SaveOutcome<Reply>,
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
    if (reply && reply.success !== false) {
      await saved(reply);
    } else if (typeof refused === 'function') {
      await refused(reply, failure);
    } else if (reply || (refused && !isConnectionLost(failure))) {
      void this.global.presentToast(reply?.reason || refused || '', closable);
    } else if (failure && typeof failure !== 'string') {
      // Of a failure that comes as a text the member has read already.
      void this.global.presentToast(this.errors.getErrorMessage(failure), true);
    }
  }

  /** Calls end without a word when the session has, or after a failure that the member has read already. */
  private async isSessionOver(): Promise<boolean> {
    return !(await firstValueFrom(this.tokens.getAuthToken()));
  }
}
