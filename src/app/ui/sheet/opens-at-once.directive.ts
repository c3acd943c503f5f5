import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { announceOpening } from '../../core/common/overlays';

/** Just below that of an overlay that may be dismissed, which then closes as it should. */
const PRIORITY = 99;

/**
 * A modal or bubble that opens when a screen places it, and goes when the screen takes it away. The phone's
 * back button never reaches the page beneath it.
 */
@Directive({ selector: '[appOpensAtOnce]' })
export class OpensAtOnceDirective {
  private readonly modal =
    inject<ElementRef<HTMLIonModalElement | HTMLIonPopoverElement>>(ElementRef).nativeElement;
  private readonly opened = new Promise((resolve) => {
    this.modal.addEventListener('willPresent', resolve, { once: true });
  });

  constructor() {
    const back = inject(Platform).backButton.subscribeWithPriority(PRIORITY, () => undefined);
    const destroyRef = inject(DestroyRef);
    announceOpening(
      new Promise<unknown>((resolve) => {
        // Whose screen has gone meanwhile opens all the same, and then closes.
        this.modal.addEventListener('didPresent', (event) => {
          if (!destroyRef.destroyed) {
            resolve(event);
          }
        });
        this.modal.addEventListener('didDismiss', resolve);
      }),
    );
    // A page that is covered by then is not redrawn, and keeps a modal that has gone.
    this.modal.addEventListener('didDismiss', () => {
      back.unsubscribe();
    });
    destroyRef.onDestroy(() => {
      back.unsubscribe();
      void this.close();
    });
  }

  async close(data?: unknown, role?: string): Promise<void> {
    // A modal that is still to open ignores a dismissal, and then stays.
    await this.opened;
    await this.modal.dismiss(data, role);
  }
}
