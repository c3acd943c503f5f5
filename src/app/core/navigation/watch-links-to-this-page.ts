import { inject } from '@angular/core';
import { NavigationSkipped, Router } from '@angular/router';
import { filter, type Observable } from 'rxjs';

import { pathOf } from './path-of';

/** Emits when a link or message leads to exactly the address that is already open. */
export function watchLinksToThisPage(): Observable<unknown> {
  const router = inject(Router);
  const ownPath = pathOf(router.url);
  return router.events.pipe(
    filter((event) => event instanceof NavigationSkipped && pathOf(event.url) === ownPath),
  );
}
