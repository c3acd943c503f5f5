import type { BackButtonEvent } from '@ionic/core';

import type { StorageKeys } from '../../core/constants/storage-keys';
import { loadStyles } from '../../core/device/lazy-styles';
import type { StorageService } from '../../core/device/storage.service';

export interface Guide {
  /** Kept on the phone once the member has closed the guide. */
  closedFlag: StorageKeys;
  title: string;
  description: string;
  /** How much the rest of the screen is dimmed. */
  overlayOpacity?: number;
}

/** Above pages and what opens over them. */
const PRIORITY = 200;

let isOpen = false;

/** Explains something new beside it, until the member has closed that once on this phone. */
export async function showGuideOnce(
  element: Element,
  storage: StorageService,
  { closedFlag, title, description, overlayOpacity = 0 }: Guide,
): Promise<void> {
  if (await storage.getItemAsPromise(closedFlag)) {
    return;
  }
  const [{ driver }] = await Promise.all([import('driver.js'), loadStyles('guide')]);
  // Meanwhile another one may have opened, or the member gone elsewhere.
  if (isOpen || !element.getClientRects().length) {
    return;
  }
  isOpen = true;
  const listening = new AbortController();
  const { signal } = listening;
  const close = () => {
    isOpen = false;
    listening.abort();
    void storage.setItem(closedFlag, true);
    tour.destroy();
  };
  const closeFirst = (event: Event) => {
    (event as BackButtonEvent).detail.register(PRIORITY, close);
  };
  /** Sheets leave, too, also one that the page before was just opening. */
  const leaveWithPage = ({ target }: Event) => {
    if ((target as Element).contains(element)) {
      close();
    }
  };
  /** Before the finger is lifted, so that its tap reaches what it aims at. */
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
    // Unlike `onDestroyed`, also called while it is still fading in.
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
        // Large type may leave room below it only when it stands at the top.
        if (element.getBoundingClientRect().bottom + wrapper.offsetHeight > innerHeight) {
          element.scrollIntoView();
        }
      },
    },
  });
  document.addEventListener('ionBackButton', closeFirst, { signal });
  if (!overlayOpacity) {
    document.addEventListener('pointerdown', giveWay, { capture: true, signal });
  }
  // News of a payment may come by itself, and would lie under it.
  document.addEventListener('ionModalWillPresent', close, { capture: true, signal });
  // It lies over all pages, also over the one that comes next. Of a page's events only a capturing listener hears.
  document.addEventListener('ionViewWillLeave', leaveWithPage, { capture: true, signal });
  // Its page may have been leaving already.
  document.addEventListener('ionViewDidLeave', leaveWithPage, { capture: true, signal });
}
