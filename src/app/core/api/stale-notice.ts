import { inject, type Signal } from '@angular/core';

import { GlobalService } from '../common/global.service';
import { refreshErrorTextFor } from '../constants/connection-error-texts';
import type { Failure } from '../errors/connection-lost';
import { ownPageInSight } from './try-again';

/** What is on the screen stays there when it cannot be read again, so the failure needs words of its own. */
export class StaleNotice {
  private readonly global = inject(GlobalService);
  private readonly isInSight = ownPageInSight();
  private isGiven = false;

  /** Once, however often the app tries again by itself. */
  async give(failed: Signal<Failure | null>): Promise<void> {
    const { status, reason } = failed() ?? {};
    const isTrue = () => failed() !== null && this.isInSight();
    // With a 403 the sign-in opens over the page.
    if (!this.isGiven && isTrue() && status !== 403) {
      const text = reason || refreshErrorTextFor(status).description;
      this.isGiven = true;
      this.isGiven = await this.global.mention(text, isTrue);
    }
  }

  /** The page reads anew. */
  renew(): void {
    this.isGiven = false;
  }
}
