import { inject } from '@angular/core';
import { NavigationSkipped, Router } from '@angular/router';
import { filter, type Observable } from 'rxjs';

import { pathOf } from './path-of';

/** Tells when a message leads to this very page while the member is looking at it. */
export function openedAgain(): Observable<unknown> {
  const router = inject(Router);
  const ownPath = pathOf(router.url);
  return router.events.pipe(
    filter((event) => event instanceof NavigationSkipped && pathOf(event.url) === ownPath),
  );
}
