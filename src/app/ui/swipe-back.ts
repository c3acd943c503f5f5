import { isPlatform } from '@ionic/core/components';
import { EMPTY, filter, fromEvent, map, scan, switchMap, take, withLatestFrom } from 'rxjs';

const EDGE_WIDTH_PX = 50;
const MIN_SWIPE_PX = 60;
const MAX_BACKTRACK_PX = 10;
/** How many times wider than high a swipe must be, so that a slanting scroll does not count. */
const FLATNESS = 1.5;

/** A page or an overlay, except toasts and the photo viewer, where a swipe changes the photo. */
const SCREEN =
  'ion-app > ion-router-outlet > *, ion-app > :not(ion-router-outlet, ion-toast), body > :not(.pswp)';

/** Elements that use the swipe themselves: the map, and a text field in which the member moves the cursor. */
const MOVED = 'app-map-view, input:focus, textarea:focus';

/** Makes a swipe from the left edge of an iPhone work like the back button of other phones. */
export function swipeBack(document: Document): void {
  if (!isPlatform('ios')) {
    return;
  }
  const swipes = touch(document, 'touchstart').pipe(
    switchMap(({ x, y, target, fingers }) => {
      // Ignore two fingers, because they zoom.
      if (x > EDGE_WIDTH_PX || fingers > 1) {
        return EMPTY;
      }
      // When the phone is held sideways, the page begins next to the camera, not at the edge of the screen.
      const pages = document.querySelector('ion-app > ion-router-outlet');
      const inside = Math.max(x, pages?.getBoundingClientRect().left ?? 0);
      const findScreen = () => document.elementFromPoint(inside, y)?.closest(SCREEN);
      const screen = findScreen();
      // Ignore a swipe that moves something else, such as a row of pictures that is scrolled to the right.
      const isMoving = document
        .elementsFromPoint(x, y)
        .some((part) => (part.scrollLeft > 0 || part.matches(MOVED)) && screen?.contains(part));
      // From the page with the tabs, there is no way back.
      if (!screen || isMoving || screen.querySelector('ion-router-outlet')) {
        return EMPTY;
      }
      const furthest = touch(target, 'touchmove').pipe(
        scan((most, move) => Math.max(most, move.x), x),
      );
      return touch(target, 'touchend').pipe(
        take(1),
        withLatestFrom(furthest),
        filter(([end, most]) => {
          const way = end.x - x;
          const isFlat = way > FLATNESS * Math.abs(end.y - y);
          return way >= MIN_SWIPE_PX && isFlat && end.x > most - MAX_BACKTRACK_PX;
        }),
        // During the swipe, the screen may have closed, or another one may have opened over it.
        filter(() => findScreen() === screen),
      );
    }),
  );
  swipes.subscribe(() => {
    document.dispatchEvent(new Event('backbutton'));
  });
}

/** Returns the touch events of an element: all events of a touch that began there, even if the element is removed. */
function touch(on: EventTarget, event: 'touchstart' | 'touchmove' | 'touchend') {
  return fromEvent<TouchEvent>(on, event, { capture: true, passive: true }).pipe(
    map(({ changedTouches: [finger], touches, target }) => ({
      x: finger?.clientX ?? 0,
      y: finger?.clientY ?? 0,
      fingers: touches.length,
      target: target ?? on,
    })),
  );
}
