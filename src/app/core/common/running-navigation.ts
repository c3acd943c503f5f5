import { effect, type Injector } from '@angular/core';
import { Router } from '@angular/router';

/** Resolves when no page is on its way any more. */
export function runningNavigation(injector: Injector): Promise<void> {
  const router = injector.get(Router);
  return endOf(() => router.currentNavigation(), injector);
}

/** Resolves when the signals that it reads tell of nothing any more. */
export function endOf(getWork: () => unknown, injector: Injector): Promise<void> {
  return new Promise((resolve) => {
    const watch = effect(
      () => {
        if (!getWork()) {
          watch.destroy();
          resolve();
        }
      },
      { injector },
    );
  });
}
