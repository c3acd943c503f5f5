import { inject, Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { catchError, EMPTY, from, Observable, switchMap } from 'rxjs';

import { FirstScreenService } from '../../core/speed/first-screen.service';
import { lowPriorityQueue, runWhenIdle } from '../../core/speed/run-when-idle';

/** The route of a desk workspace's page. Its code loads first, because many taps on Home lead to it. */
const NEXT_PAGE = ['tavlo', 'workspaces/details/:slug'];

/** Loads the code of other pages in advance, if possible while nothing on the screen is moving. */
@Injectable({ providedIn: 'root' })
export class IdlePreloadingStrategy implements PreloadingStrategy {
  private readonly firstScreen = inject(FirstScreenService);

  preload({ path = '' }: Route, load: () => Observable<unknown>): Observable<unknown> {
    const idle = new Observable<void>((subscriber) =>
      runWhenIdle(
        () => {
          subscriber.next();
          subscriber.complete();
        },
        NEXT_PAGE.includes(path) ? undefined : lowPriorityQueue,
      ),
    );
    return from(this.firstScreen.shown).pipe(
      switchMap(() => idle),
      switchMap(load),
      // Ignore a failure: when the member opens the page, its code is requested again.
      catchError(() => EMPTY),
    );
  }
}
