import type { Router } from '@angular/router';

import { LONGEST_PAUSE } from '../../core/common/double-tap';

/** In pixels: how far apart its two taps may be. */
const REACH = 32;

/**
 * The second tap of a double tap is meant for what the first has hit. Without this it would reach whatever is in
 * that place by then: another arrow, the button that pays, or the bin of the next entry.
 */
export function ignoreLateDoubleTaps(router: Router, signal?: AbortSignal): void {
  let last = {
    time: -LONGEST_PAUSE,
    x: 0,
    y: 0,
    url: '',
    screen: null as Element | null,
    button: null as Element | null,
  };
  window.addEventListener(
    'click',
    (event: Partial<PointerEvent> & Event) => {
      // With a mouse nobody hits the next page by accident.
      if (event.pointerType === 'mouse') {
        return;
      }
      const { timeStamp: time, clientX: x = 0, clientY: y = 0 } = event;
      const target = event.target as Partial<Element>;
      const screen = target.closest?.('.ion-page') ?? null;
      const button = target.closest?.('button') ?? null;
      const isSecond =
        time - last.time < LONGEST_PAUSE && Math.hypot(x - last.x, y - last.y) < REACH;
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
