import { inject, type Signal } from '@angular/core';

import { GlobalService } from '../common/global.service';
import { refreshErrorTextFor } from '../constants/connection-error-texts';
import type { Failure } from '../errors/connection-lost';
import { createVisibilityCheck } from './try-again';

/** Tells the member that a page did not load again. The page keeps its old content, so it does not show the failure. */
export class StaleNotice {
  private readonly global = inject(GlobalService);
  private readonly isInSight = createVisibilityCheck();
  private wasShown = false;

  /** Shows the message only once, however often the app tries again automatically. */
  async show(failed: Signal<Failure | null>): Promise<void> {
    const { status, reason } = failed() ?? {};
    const isTrue = () => failed() !== null && this.isInSight();
    // Show no message after a 403, because the sign-in opens over the page.
    if (!this.wasShown && isTrue() && status !== 403) {
      const text = reason || refreshErrorTextFor(status).description;
      this.wasShown = true;
      this.wasShown = await this.global.queueToast(text, isTrue);
    }
  }

  /** Allows the next failure to show a message again. */
  reset(): void {
    this.wasShown = false;
  }
}
