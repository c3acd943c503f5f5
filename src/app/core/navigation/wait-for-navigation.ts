import { effect, type Injector } from '@angular/core';
import { Router } from '@angular/router';

/** Waits only if the router is opening a page now. */
export function waitForNavigation(injector: Injector): Promise<void> {
  const router = injector.get(Router);
  return new Promise((resolve) => {
    const watch = effect(
      () => {
        if (!router.currentNavigation()) {
          watch.destroy();
          resolve();
        }
      },
      { injector },
    );
  });
}
