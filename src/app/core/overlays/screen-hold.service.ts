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
export class ScreenHoldService {
  private readonly backButton = inject(Platform).backButton;
  /** One entry for each running work: the overlays that were open when it began. */
  private readonly held = signal<Element[][]>([]);
  readonly isHeld = computed(() => this.held().length > 0);
  private letGo: () => void = () => undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.letGo();
    });
  }

  /** Blocks the screen until the work has succeeded or failed, even if another page opens in between. */
  async during<T>(work: Promise<T>): Promise<T> {
    const overlays = [...document.querySelectorAll(OPEN_OVERLAYS)];
    if (!this.isHeld()) {
      this.hold();
    }
    this.held.update((all) => [...all, overlays]);
    try {
      return await work;
    } finally {
      this.held.update((all) => all.filter((one) => one !== overlays));
      if (!this.isHeld()) {
        this.letGo();
      }
    }
  }

  private hold(): void {
    const ignore = (event: Event) => {
      if (this.isBeneath((event.target as Partial<Element>).closest?.(OVERLAYS.join()))) {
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
      if (!this.isBeneath(top) && top?.backdropDismiss) {
        passOn();
      }
    });
    this.letGo = () => {
      // This function is called again if the service is destroyed before the work ends. Do nothing then.
      this.letGo = () => undefined;
      for (const input of INPUTS) {
        window.removeEventListener(input, ignore, { capture: true });
      }
      back.unsubscribe();
    };
  }

  private isBeneath(overlay: Element | null | undefined): boolean {
    return !overlay || this.held().some((overlays) => overlays.includes(overlay));
  }
}
