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
  ['is ignored if the first tap has opened another page', 100, {}, 1],
  ['is ignored 0.31 seconds after a tap that has opened another page', 310, {}, 1],
  ['is ignored if the first tap has opened a modal', 100, { url: '/', opensModal: true }, 1],
  [
    'is ignored if the first tap has removed the tapped button',
    100,
    { url: '/', removes: true },
    1,
  ],
  ['counts 0.4 seconds after a tap that has opened another page', 400, {}, 2],
  ['counts if it is in another place on the screen', 100, { reach: 100 }, 2],
  ['counts if the first tap has not changed the screen', 100, { url: '/' }, 2],
  ['counts if it is a click with a mouse', 100, { pointerType: 'mouse' }, 2],
])('a second tap %s', (_case, pause, how, taps) => {
  expect(tapTwice(pause, how)).toBe(taps);
});
