import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable } from 'rxjs';

import { GlobalService } from '../common/global.service';
import { isConnectionLost } from '../errors/connection-lost';
import { ErrorService } from '../errors/error.service';
import { ScreenBlockService } from '../overlays/screen-block.service';
import type { ApiResponse } from './api-response.model';
import { AuthTokenService } from './auth-token.service';
import { isExpiredSession } from './reply';

type SavedReply = Partial<Pick<ApiResponse, 'success' | 'reason'>>;

/** What happens after the call: `saved` or `refused`, or only `signedOut` if the session has ended. */
export interface SaveOutcome<Reply> {
  saved: (reply: Reply) => unknown;
  /**
   * A text is the message for a failed call or a refusal without a reason. A lost connection has its own message.
   * A function is called instead of showing a message. Its `reply` is null if the call has failed. Even then, the
   * server may have saved the change.
   */
  refused?: string | ((reply: Reply | null, failure?: unknown) => unknown);
  /** Whether the message with the server's reason or the text of `refused` has a "Close" button. True by default. */
  closable?: boolean;
  /** The message if the session has ended, so that the member does not think that the change was saved. */
  signedOut?: string;
}

/** Sends a call, for example to save a form. Blocks the screen until `saved` or `refused` has finished. */
@Injectable({ providedIn: 'root' })
export class SaveService {
  private readonly screen = inject(ScreenBlockService);
  private readonly tokens = inject(AuthTokenService);
  private readonly global = inject(GlobalService);
  private readonly errors = inject(ErrorService);

  save<Reply extends SavedReply>(
    call: Observable<Reply>,
    outcome: SaveOutcome<Reply>,
  ): Promise<void> {
    return this.screen.blockDuring(this.send(call, outcome));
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
    // Old endpoints answer without `success`.
    if (reply && reply.success !== false) {
      await saved(reply);
    } else if (typeof refused === 'function') {
      await refused(reply, failure);
    } else if (reply || (refused && !isConnectionLost(failure))) {
      void this.global.presentToast(reply?.reason || refused || '', closable);
    } else if (failure && typeof failure !== 'string') {
      // If the failure is only a text, the member has already seen it.
      void this.global.presentToast(this.errors.getErrorMessage(failure), true);
    }
  }

  /** Whether a call has no reply because the session has ended. There are other reasons, such as a closed sign-in. */
  private async isSessionOver(): Promise<boolean> {
    return !(await firstValueFrom(this.tokens.getAuthToken()));
  }
}
