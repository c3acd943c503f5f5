import { inject, Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { catchError, EMPTY, from, Observable, switchMap } from 'rxjs';

import { FirstScreenService } from '../../core/common/first-screen.service';
import { inQuietMoment, waitingLast } from '../../core/common/quiet-moments';

/** Most taps on Home lead to a workspace: its page comes before all others. */
const NEXT_PAGE = ['tavlo', 'workspaces/details/:slug'];

/** Reads the code of pages while nothing moves, so that no tap waits for it, nor the cards of the page on show. */
@Injectable({ providedIn: 'root' })
export class ReadAhead implements PreloadingStrategy {
  private readonly firstScreen = inject(FirstScreenService);

  preload({ path = '' }: Route, load: () => Observable<unknown>): Observable<unknown> {
    const moment = new Observable<void>((moments) =>
      inQuietMoment(
        () => {
          moments.next();
          moments.complete();
        },
        NEXT_PAGE.includes(path) ? undefined : waitingLast,
      ),
    );
    return from(this.firstScreen.isShown).pipe(
      switchMap(() => moment),
      switchMap(load),
      // The tap that needs the code asks for it again.
      catchError(() => EMPTY),
    );
  }
}
