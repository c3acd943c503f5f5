import type { BackButtonEvent } from '@ionic/core';

import type { StorageKeys } from '../../core/constants/storage-keys';
import { loadStyles } from '../../core/device/lazy-styles';
import type { StorageService } from '../../core/device/storage.service';

export interface Guide {
  /** The storage key that is set when the guide closes. */
  closedFlag: StorageKeys;
  title: string;
  description: string;
  /** How much the rest of the screen is dimmed. */
  overlayOpacity?: number;
}

/** Higher than the priority of pages and overlays, so that the phone's back button closes the guide first. */
const PRIORITY = 200;

let isOpen = false;

/** Shows an explanation next to `element`, unless it has already been shown and closed on this device. */
export async function showGuideOnce(
  element: Element,
  storage: StorageService,
  { closedFlag, title, description, overlayOpacity = 0 }: Guide,
): Promise<void> {
  if (await storage.getItemAsPromise(closedFlag)) {
    return;
  }
  const [{ driver }] = await Promise.all([import('driver.js'), loadStyles('guide')]);
  // While the code loaded, another guide may have opened, or the member may have left the page.
  if (isOpen || !element.getClientRects().length) {
    return;
  }
  isOpen = true;
  const listening = new AbortController();
  const { signal } = listening;
  let isVisible = false;
  /** Closes the guide when `element` has been scrolled away. A screen reader scrolls without a press. */
  const visibility = new IntersectionObserver((entries) => {
    const wasVisible = isVisible;
    isVisible = entries.at(-1)?.isIntersecting === true;
    if (wasVisible && !isVisible) {
      close();
    }
  });
  const close = () => {
    isOpen = false;
    listening.abort();
    visibility.disconnect();
    void storage.setItem(closedFlag, true);
    tour.destroy();
  };
  const closeFirst = (event: Event) => {
    (event as BackButtonEvent).detail.register(PRIORITY, close);
  };
  /** Closes the guide when the member leaves the page of `element`. Other pages and sheets send the same events. */
  const leaveWithPage = ({ target }: Event) => {
    if ((target as Element).contains(element)) {
      close();
    }
  };
  /** Closes the guide as soon as the member presses outside it, so that the same tap still reaches its target. */
  const giveWay = ({ target }: Event) => {
    if (!(target as Element).closest('.driver-popover')) {
      close();
    }
  };
  const tour = driver({
    overlayOpacity,
    stagePadding: 0,
    stageRadius: 0,
    popoverOffset: 3,
    // Unlike `onDestroyed`, this is also called while the guide is still fading in.
    onDestroyStarted: close,
  });
  tour.highlight({
    element,
    popover: {
      title,
      description,
      side: 'bottom',
      align: 'start',
      showButtons: ['next'],
      nextBtnText: 'OK',
      onNextClick: close,
      onPopoverRender: ({ wrapper }) => {
        // With large type, the explanation may fit on the screen only when `element` is at the top.
        if (element.getBoundingClientRect().bottom + wrapper.offsetHeight > innerHeight) {
          element.scrollIntoView();
        }
      },
    },
  });
  visibility.observe(element);
  // Turning the phone can move `element` below the screen. That must not close the guide.
  addEventListener(
    'resize',
    () => {
      element.scrollIntoView({ block: 'nearest' });
    },
    { signal },
  );
  document.addEventListener('ionBackButton', closeFirst, { signal });
  if (!overlayOpacity) {
    document.addEventListener('pointerdown', giveWay, { capture: true, signal });
  }
  // A modal can open without a tap, for example about a payment, and would lie under the guide.
  document.addEventListener('ionModalWillPresent', close, { capture: true, signal });
  // The guide would stay over the next page. Page events do not bubble, so only a capturing listener receives them.
  document.addEventListener('ionViewWillLeave', leaveWithPage, { capture: true, signal });
  // If the member started to leave the page before the guide opened, only this event still follows.
  document.addEventListener('ionViewDidLeave', leaveWithPage, { capture: true, signal });
}
