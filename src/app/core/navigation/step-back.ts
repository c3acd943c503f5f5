import { DestroyRef, ElementRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular/platform';
import { map, merge } from 'rxjs';

import { pageEvent } from '../api/try-again';

/** Higher than 100, the priority with which Ionic closes overlays. */
const PRIORITY = 101;

/** Makes the phone's back button go to the previous step. At the first step, the button works as usual. */
export function handlePhoneBack(isFirstStep: () => boolean, goBack: () => unknown): void {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  // Ionic hides and removes a page only some time after the member has left it.
  const isLeft = toSignal(
    merge(
      pageEvent('ionViewWillLeave').pipe(map(() => true)),
      pageEvent('ionViewWillEnter').pipe(map(() => false)),
    ),
    { initialValue: false },
  );
  const back = inject(Platform).backButton.subscribeWithPriority(PRIORITY, (passOn) => {
    // When the member returns to the tabs, `isLeft` also becomes false for the pages of the hidden tabs.
    const isHidden = isLeft() || element.closest('.ion-page-hidden');
    // If another page or a sheet is on top, the back button is meant for that.
    if (isFirstStep() || isHidden || !isOnTop(element)) {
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
