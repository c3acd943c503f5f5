import { inject, type Signal } from '@angular/core';

import { GlobalService } from '../common/global.service';
import { refreshErrorTextFor } from '../constants/connection-error-texts';
import type { Failure } from '../errors/connection-lost';
import { ownPageInSight } from './try-again';

/** Tells the member that a page did not load again. The page keeps its old content, so it does not show the failure. */
export class StaleNotice {
  private readonly global = inject(GlobalService);
  private readonly isInSight = ownPageInSight();
  private isGiven = false;

  /** Shows the message only once, however often the app tries again automatically. */
  async give(failed: Signal<Failure | null>): Promise<void> {
    const { status, reason } = failed() ?? {};
    const isTrue = () => failed() !== null && this.isInSight();
    // Show no message after a 403, because the sign-in opens over the page.
    if (!this.isGiven && isTrue() && status !== 403) {
      const text = reason || refreshErrorTextFor(status).description;
      this.isGiven = true;
      this.isGiven = await this.global.mention(text, isTrue);
    }
  }

  /** Allows the next failure to show a message again. */
  renew(): void {
    this.isGiven = false;
  }
}
