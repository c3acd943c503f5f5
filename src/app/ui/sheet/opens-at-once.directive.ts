import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { registerOpeningOverlay } from '../../core/overlays/overlays';

/** Just below the priority of Ionic (100), so that the back button still closes a modal that can be dismissed. */
const PRIORITY = 99;

/**
 * For a modal or popover that opens when a template creates it. Closes it when the template removes it, and keeps the
 * phone's back button from closing the page under it.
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
    registerOpeningOverlay(
      new Promise<unknown>((resolve) => {
        // If the screen closes before the modal has appeared, the modal closes, too: then wait for `didDismiss`.
        this.modal.addEventListener('didPresent', (event) => {
          if (!destroyRef.destroyed) {
            resolve(event);
          }
        });
        this.modal.addEventListener('didDismiss', resolve);
      }),
    );
    // Do not wait for `onDestroy`: a page under another one is not redrawn, and keeps the closed modal in its template.
    this.modal.addEventListener('didDismiss', () => {
      back.unsubscribe();
    });
    destroyRef.onDestroy(() => {
      back.unsubscribe();
      void this.close();
    });
  }

  async close(data?: unknown, role?: string): Promise<void> {
    // Wait until the modal opens: dismissed earlier, it would stay on the screen.
    await this.opened;
    await this.modal.dismiss(data, role);
  }
}
