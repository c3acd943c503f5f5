import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { pathOf } from './path-of';

/**
 * The way back from a page that is done with: saved, or without anything to show. Two calls take it once, and a page
 * that is covered by another one stays, or the member would lose the page on top. Tells whether the page goes.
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
 * To a page beneath, or else to a new one in place of this: the framework's own way back to a page that is not
 * open closes all others, and with them goes the arrow.
 */
export function returnTo(pages: NavController, url: string): Promise<boolean> {
  return pages.navigateForward(url, { replaceUrl: true, animationDirection: 'back' });
}

/** By the pages beneath: the browser's history may name one that the member has left already. */
export async function leavePage(pages: NavController): Promise<void> {
  // Of a page that is still being made, the one beneath would go.
  await Promise.resolve();
  if (!(await pages.pop())) {
    await pages.navigateRoot('/tabs/feed');
  }
}
