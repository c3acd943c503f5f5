import { DestroyRef, ElementRef, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

/** The framework closes an overlay at 100. */
const PRIORITY = 101;

/** The phone's way back leads to the step before, and off the page only from the first one. */
export function stepBackWithPhone(isFirstStep: () => boolean, goBack: () => unknown): void {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const back = inject(Platform).backButton.subscribeWithPriority(PRIORITY, (passOn) => {
    // Another page or a sheet may lie on top.
    if (isFirstStep() || element.closest('.ion-page-hidden') || !isOnTop(element)) {
      passOn();
    } else {
      goBack();
    }
  });
  inject(DestroyRef).onDestroy(() => {
    back.unsubscribe();
  });
}

function isOnTop(element: HTMLElement): boolean {
  const overlay = [...document.querySelectorAll('ion-modal:not(.overlay-hidden)')].at(-1);
  return !overlay || overlay.contains(element);
}
