import { inject } from '@angular/core';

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
  give({ status, reason }: Failure): void {
    // With a 403 the sign-in opens over the page.
    if (!this.isGiven && status !== 403 && this.isInSight()) {
      this.isGiven = true;
      void this.global.mention(reason || refreshErrorTextFor(status).description);
    }
  }

  /** The page reads anew. */
  renew(): void {
    this.isGiven = false;
  }
}
