import { ElementRef, inject, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, merge, type Observable, switchMap, timer } from 'rxjs';

import type { Failure } from '../errors/connection-lost';

/** Milliseconds to wait before another try: the page may load on its own, or the connection may break again. */
const RETRY_DELAY = 500;

/**
 * After a failure, calls `tryAgain` when the member comes back to the page or the app, or when the lost connection is
 * back. A page under another page waits until it is shown again.
 */
export function tryAgainWhenBack(failure: Signal<Failure | null>, tryAgain: () => void): void {
  const isInSight = createVisibilityCheck();
  const returns = pageEvent('ionViewWillEnter');
  merge(
    fromEvent(window, 'online').pipe(filter(() => failure()?.status === 0)),
    fromEvent(document, 'visibilitychange'),
    pageEvent('ionViewWillLeave').pipe(switchMap(() => returns)),
  )
    .pipe(
      switchMap(() => {
        const before = failure();
        return timer(RETRY_DELAY).pipe(filter(() => before !== null && before === failure()));
      }),
      filter(isInSight),
      takeUntilDestroyed(),
    )
    .subscribe(tryAgain);
}

/** Emits when a page that contains the calling component sends the event `name`. */
export function pageEvent(name: 'ionViewWillEnter' | 'ionViewWillLeave'): Observable<Event> {
  const element = ownElement();
  // Listen in the capture phase, because these events do not bubble.
  return fromEvent(document, name, { capture: true }).pipe(
    filter(({ target }) => (target as Node).contains(element)),
  );
}

/** Returns a function that tells whether the member sees the page that contains the calling component. */
export function createVisibilityCheck(): () => boolean {
  const element = ownElement();
  return () =>
    !document.hidden && element?.isConnected !== false && !element?.closest('.ion-page-hidden');
}

function ownElement(): HTMLElement | null {
  return inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement ?? null;
}
