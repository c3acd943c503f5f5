import type { Router } from '@angular/router';

import { ignoreLateDoubleTaps } from './double-taps';

/** Taps twice and returns how many taps the app receives. By default, the first tap opens another page. */
function tapTwice(
  pause: number,
  { url = '/next', reach = 0, pointerType = 'touch', opensModal = false, removes = false },
): number {
  const router = { url: '/', currentNavigation: () => null };
  const events = new AbortController();
  ignoreLateDoubleTaps(router as unknown as Router, events.signal);
  let taps = 0;
  window.addEventListener('click', () => (taps += 1), { signal: events.signal });
  const [page, modal] = ['ion-page', 'ion-page'].map((className) =>
    document.body.appendChild(Object.assign(document.createElement('div'), { className })),
  );
  const tap = (screen: Element | undefined, timeStamp: number, clientX: number) => {
    const click = new MouseEvent('click', { clientX, bubbles: true });
    Object.defineProperties(click, {
      timeStamp: { value: timeStamp },
      pointerType: { value: pointerType },
    });
    screen?.dispatchEvent(click);
  };
  const button = page!.appendChild(document.createElement('button'));
  tap(button, 1000, 20);
  router.url = url;
  if (removes) button.remove();
  tap(opensModal ? modal : page, 1000 + pause, 20 + reach);
  events.abort();
  return taps;
}

it.each([
  ['keeps the second tap of a double tap from the next page', 100, {}, 1],
  ['also when it comes late', 310, {}, 1],
  ['keeps it from a modal too', 100, { url: '/', opensModal: true }, 1],
  ['keeps it from the next entry when the first is gone', 100, { url: '/', removes: true }, 1],
  ['lets a member tap on after a moment', 400, {}, 2],
  ['lets them tap elsewhere', 100, { reach: 100 }, 2],
  ['lets them tap twice on the same page', 100, { url: '/' }, 2],
  ['lets a mouse click where it will', 100, { pointerType: 'mouse' }, 2],
])('%s', (_case, pause, how, taps) => {
  expect(tapTwice(pause, how)).toBe(taps);
});
