import type { Router } from '@angular/router';

import { DOUBLE_TAP_TIME } from '../../core/constants/double-tap';

const LONGEST_DISTANCE_PX = 32;

/**
 * Ignores the second tap of a double tap if the first one has changed the page or modal, or removed its own button.
 * Otherwise the second tap would hit what is now in the same place, for example the button that pays.
 */
export function ignoreLateDoubleTaps(router: Router, signal?: AbortSignal): void {
  let last = {
    time: -DOUBLE_TAP_TIME,
    x: 0,
    y: 0,
    url: '',
    screen: null as Element | null,
    button: null as Element | null,
  };
  window.addEventListener(
    'click',
    (event: Partial<PointerEvent> & Event) => {
      // Clicks with a mouse always count, because they rarely hit the next page by accident.
      if (event.pointerType === 'mouse') {
        return;
      }
      const { timeStamp: time, clientX: x = 0, clientY: y = 0 } = event;
      const target = event.target as Partial<Element>;
      const screen = target.closest?.('.ion-page') ?? null;
      const button = target.closest?.('button') ?? null;
      const isSecond =
        time - last.time < DOUBLE_TAP_TIME &&
        Math.hypot(x - last.x, y - last.y) < LONGEST_DISTANCE_PX;
      const isElsewhere =
        router.currentNavigation() ??
        (router.url !== last.url || screen !== last.screen || last.button?.isConnected === false);
      if (isSecond && isElsewhere) {
        event.stopImmediatePropagation();
        event.preventDefault();
      } else {
        last = { time, x, y, url: router.url, screen, button };
      }
    },
    { capture: true, signal },
  );
}
