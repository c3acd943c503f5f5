import { effect, type Injector } from '@angular/core';
import { Router } from '@angular/router';

/** Resolves when the router is no longer opening a page. */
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
