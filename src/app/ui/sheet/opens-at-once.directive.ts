import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/** A modal or bubble that opens when a screen places it, and goes when the screen takes it away. */
@Directive({ selector: '[appOpensAtOnce]' })
export class OpensAtOnceDirective {
  private readonly modal =
    inject<ElementRef<HTMLIonModalElement | HTMLIonPopoverElement>>(ElementRef).nativeElement;
  private readonly opened = new Promise((resolve) => {
    this.modal.addEventListener('willPresent', resolve, { once: true });
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      void this.close();
    });
  }

  async close(data?: unknown, role?: string): Promise<void> {
    // A modal that is still to open ignores a dismissal, and then stays.
    await this.opened;
    await this.modal.dismiss(data, role);
  }
}
