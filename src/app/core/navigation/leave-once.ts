import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { pathOf } from './path-of';

/**
 * Returns a function that leaves the current page, for example after saving. It leaves only once, and only while the
 * page is on top: otherwise the member would lose the page above it. It returns whether it has left.
 */
export function leaveOnce(): () => boolean {
  const pages = inject(NavController);
  const router = inject(Router);
  const currentPath = () => pathOf(router.url);
  const ownPath = currentPath();
  let hasLeft = false;
  return () => {
    if (hasLeft || currentPath() !== ownPath) {
      return false;
    }
    hasLeft = true;
    void leavePage(pages);
    return true;
  };
}

/**
 * Goes back to an open page, or opens it in place of the current one. Ionic's `navigateBack` would close all other
 * pages if that page is not open, and the new page would have no back arrow.
 */
export function returnTo(pages: NavController, url: string): Promise<boolean> {
  return pages.navigateForward(url, { replaceUrl: true, animationDirection: 'back' });
}

/** Goes back to the page under this one, or to Home. Avoids the browser's history, which may contain closed pages. */
export async function leavePage(pages: NavController): Promise<void> {
  // Wait until the current page has been created: otherwise `pop` would close the page under it.
  await Promise.resolve();
  if (!(await pages.pop())) {
    await pages.navigateRoot('/tabs/feed');
  }
}
