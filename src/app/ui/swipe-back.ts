import { isPlatform } from '@ionic/core/components';
import { EMPTY, filter, fromEvent, map, scan, switchMap, take, withLatestFrom } from 'rxjs';

/** In pixels: where it begins at the latest, how far it leads at least, and how much a finger may tremble. */
const EDGE = 50;
const LEAST_WAY = 60;
const TREMBLING = 10;

/** A page, or what lies over it. A message is none, and photos are swiped through. */
const SCREEN =
  'ion-app > ion-router-outlet > *, ion-app > :not(ion-router-outlet, ion-toast), body > :not(.pswp)';

/** What a finger moves: the map, or the caret in a text, which a way back might lose. */
const MOVED = 'app-map-view, input:focus, textarea:focus';

/** A swipe from an iPhone's edge is the way back that other phones have as a button. */
export function swipeBack(document: Document): void {
  if (!isPlatform('ios')) {
    return;
  }
  const swipes = touch(document, 'touchstart').pipe(
    switchMap(({ x, y, target, fingers }) => {
      // Two fingers make something larger.
      if (x > EDGE || fingers > 1) {
        return EMPTY;
      }
      // Lying on its side, the phone has its camera between edge and page.
      const pages = document.querySelector('ion-app > ion-router-outlet');
      const inside = Math.max(x, pages?.getBoundingClientRect().left ?? 0);
      const findScreen = () => document.elementFromPoint(inside, y)?.closest(SCREEN);
      const screen = findScreen();
      // A row of pictures or hours, which may lie beneath its arrows, goes back by itself.
      const isMoving = document
        .elementsFromPoint(x, y)
        .some((part) => (part.scrollLeft > 0 || part.matches(MOVED)) && screen?.contains(part));
      // The way back ends with the tabs.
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
          return way >= LEAST_WAY && way > Math.abs(end.y - y) && end.x > most - TREMBLING;
        }),
        // It may have closed by itself meanwhile, or something may have opened over it.
        filter(() => findScreen() === screen),
      );
    }),
  );
  swipes.subscribe(() => {
    document.dispatchEvent(new Event('backbutton'));
  });
}

/** Moves are told to what was touched first, also when a reply has taken it from the page meanwhile. */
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
