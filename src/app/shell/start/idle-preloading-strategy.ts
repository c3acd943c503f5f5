import { DOCUMENT, inject, Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { catchError, EMPTY, firstValueFrom, from, type Observable, switchMap, timer } from 'rxjs';

import { FirstScreenService } from '../../core/speed/first-screen.service';
import { lowPriorityQueue, runWhenIdle } from '../../core/speed/run-when-idle';

/** The route of a desk workspace's page. Its code loads first, because many taps on Home lead to it. */
const NEXT_PAGE = ['tavlo', 'workspaces/details/:slug'];

/** Milliseconds. No code loads in advance in this time, because members often scroll or tap soon after a page opens. */
const PAUSE_AFTER_PAGE_CHANGE = 1000;

/** Loads the code of other pages in advance, if possible while nothing on the screen is moving. */
@Injectable({ providedIn: 'root' })
export class IdlePreloadingStrategy implements PreloadingStrategy {
  private readonly firstScreen = inject(FirstScreenService);
  private lastPageChange = -Infinity;

  constructor() {
    inject(DOCUMENT).addEventListener(
      'ionViewWillEnter',
      () => {
        this.lastPageChange = performance.now();
      },
      // Page events do not bubble, so only a capturing listener receives them.
      true,
    );
  }

  preload({ path = '' }: Route, load: () => Observable<unknown>): Observable<unknown> {
    const queue = NEXT_PAGE.includes(path) ? undefined : lowPriorityQueue;
    return from(this.firstScreen.shown).pipe(
      switchMap(() => this.whenIdle(queue)),
      switchMap(load),
      // Ignore a failure: when the member opens the page, its code is requested again.
      catchError(() => EMPTY),
    );
  }

  private async whenIdle(queue?: Set<() => void>): Promise<void> {
    const idle = () => new Promise<void>((resolve) => runWhenIdle(resolve, queue));
    const pause = () => this.lastPageChange + PAUSE_AFTER_PAGE_CHANGE - performance.now();
    await idle();
    while (pause() > 0) {
      await firstValueFrom(timer(pause()));
      await idle();
    }
  }
}
