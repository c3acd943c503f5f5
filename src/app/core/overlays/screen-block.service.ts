import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

/** Higher than the priority of all other handlers of the phone's back button. */
const PRIORITY = 1000;
const OVERLAYS = ['ion-modal', 'ion-popover', 'ion-alert', 'ion-action-sheet'];
export const OPEN_OVERLAYS = OVERLAYS.map((tag) => `${tag}:not(.overlay-hidden)`).join();
/** Gestures start with a touch, mouse or pointer event, so this also blocks the swipe from the edge that goes back. */
const INPUTS = ['click', 'touchstart', 'mousedown', 'pointerdown', 'keydown'];

/**
 * Blocks the whole screen for a while, for example during a payment: taps, keys, the phone's back button and the swipe
 * from the edge. An overlay that opens during that time, such as a sign-in, can be used.
 */
@Injectable({ providedIn: 'root' })
export class ScreenBlockService {
  private readonly backButton = inject(Platform).backButton;
  /** One entry for each running work: the overlays that were open when it began. */
  private readonly blockedOverlays = signal<Element[][]>([]);
  readonly isBlocked = computed(() => this.blockedOverlays().length > 0);
  private unblock: () => void = () => undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.unblock();
    });
  }

  /** Blocks the screen until the work has succeeded or failed, even if another page opens in between. */
  async blockDuring<T>(work: Promise<T>): Promise<T> {
    const overlays = [...document.querySelectorAll(OPEN_OVERLAYS)];
    if (!this.isBlocked()) {
      this.block();
    }
    this.blockedOverlays.update((all) => [...all, overlays]);
    try {
      return await work;
    } finally {
      this.blockedOverlays.update((all) => all.filter((one) => one !== overlays));
      if (!this.isBlocked()) {
        this.unblock();
      }
    }
  }

  private block(): void {
    const ignore = (event: Event) => {
      if (this.isInputBlocked((event.target as Partial<Element>).closest?.(OVERLAYS.join()))) {
        event.stopImmediatePropagation();
        // Prevent `mousedown`, because it would open the keyboard. Do not prevent touches: the page must still scroll.
        if (['click', 'mousedown', 'keydown'].includes(event.type)) {
          event.preventDefault();
        }
      }
    };
    for (const input of INPUTS) {
      window.addEventListener(input, ignore, { capture: true });
    }
    const back = this.backButton.subscribeWithPriority(PRIORITY, (passOn) => {
      const top = [...document.querySelectorAll<HTMLIonModalElement>(OPEN_OVERLAYS)].at(-1);
      if (!this.isInputBlocked(top) && top?.backdropDismiss) {
        passOn();
      }
    });
    this.unblock = () => {
      // This function is called again if the service is destroyed before the work ends. Do nothing then.
      this.unblock = () => undefined;
      for (const input of INPUTS) {
        window.removeEventListener(input, ignore, { capture: true });
      }
      back.unsubscribe();
    };
  }

  private isInputBlocked(overlay: Element | null | undefined): boolean {
    return !overlay || this.blockedOverlays().some((overlays) => overlays.includes(overlay));
  }
}
