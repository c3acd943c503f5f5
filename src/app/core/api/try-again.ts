import { ElementRef, inject, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, merge, type Observable, switchMap, timer } from 'rxjs';

import type { Failure } from '../errors/connection-lost';

/** Milliseconds. A page that is shown again may load by itself, and a connection may come and go. */
const SETTLING = 500;

/**
 * What failed is tried again when the member comes back to it and, after a lost connection, when that is back.
 * A page beneath others waits until it is shown again.
 */
export function tryAgainWhenBack(failure: Signal<Failure | null>, tryAgain: () => void): void {
  const isInSight = ownPageInSight();
  const returns = pageEvent('ionViewWillEnter');
  merge(
    fromEvent(window, 'online').pipe(filter(() => failure()?.status === 0)),
    fromEvent(document, 'visibilitychange'),
    pageEvent('ionViewWillLeave').pipe(switchMap(() => returns)),
  )
    .pipe(
      switchMap(() => {
        const before = failure();
        return timer(SETTLING).pipe(filter(() => before !== null && before === failure()));
      }),
      filter(isInSight),
      takeUntilDestroyed(),
    )
    .subscribe(tryAgain);
}

/** Of the page around a component or its services; without one none comes. */
export function pageEvent(name: 'ionViewWillEnter' | 'ionViewWillLeave'): Observable<Event> {
  const element = ownElement();
  // They do not bubble.
  return fromEvent(document, name, { capture: true }).pipe(
    filter(({ target }) => (target as Node).contains(element)),
  );
}

/** Whether the member sees the page around a component or its services. */
export function ownPageInSight(): () => boolean {
  const element = ownElement();
  return () =>
    !document.hidden && element?.isConnected !== false && !element?.closest('.ion-page-hidden');
}

function ownElement(): HTMLElement | null {
  return inject<ElementRef<HTMLElement>>(ElementRef, { optional: true })?.nativeElement ?? null;
}
