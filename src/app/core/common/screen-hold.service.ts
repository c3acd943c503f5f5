import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

/** Above everything that listens to the phone's back button. */
const PRIORITY = 1000;
const OVERLAYS = ['ion-modal', 'ion-popover', 'ion-alert', 'ion-action-sheet'];
export const OPEN_OVERLAYS = OVERLAYS.map((tag) => `${tag}:not(.overlay-hidden)`).join();
/** Gestures start with the middle three: the edge swipe, too, comes to nothing. */
const INPUTS = ['click', 'touchstart', 'mousedown', 'pointerdown', 'keydown'];

/**
 * Holds the screen as a whole while something is saved, sent or paid: taps, keys, the arrow, the phone's back
 * button and the edge swipe. What opens above it meanwhile, such as a sign-in, can be used.
 */
@Injectable({ providedIn: 'root' })
export class ScreenHoldService {
  private readonly backButton = inject(Platform).backButton;
  /** For each work the overlays that were open when it began. */
  private readonly held = signal<Element[][]>([]);
  readonly isHeld = computed(() => this.held().length > 0);
  private letGo: () => void = () => undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.letGo();
    });
  }

  /** Lets go when the work ends, however it ends and whatever page is on top by then. */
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
        // Not for touches, or the page would not scroll. A press would open a field to the phone's keyboard.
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
      // The work may outlive the service, which has let go by then.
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
