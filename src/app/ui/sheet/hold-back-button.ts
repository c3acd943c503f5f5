import { DestroyRef, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

/** Just below that of an overlay that may be dismissed, which then closes as it should. */
const PRIORITY = 99;

/** While the calling component lives, the phone's back button never reaches the page beneath it. */
export function holdBackButton(): void {
  const hold = inject(Platform).backButton.subscribeWithPriority(PRIORITY, () => undefined);
  inject(DestroyRef).onDestroy(() => {
    hold.unsubscribe();
  });
}
