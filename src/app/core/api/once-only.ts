import { catchError, defer, map, type Observable, of, switchMap, tap } from 'rxjs';

import { isConnectionLost } from '../errors/connection-lost';

/**
 * What a member does counts once. When an answer gets lost, the server may have done its work all the same:
 * `find` looks for it at once, and again before another try, and what it finds is the answer.
 */
export class OnceOnly {
  /** What was sent and never answered, with the time of the first try. */
  private readonly unanswered = new Map<string, number>();

  send<Reply>(
    deed: string,
    call: Observable<Reply>,
    find: (since: number) => Observable<Reply | undefined>,
  ): Observable<Reply> {
    return defer(() => {
      const firstTry = this.unanswered.get(deed);
      const since = firstTry ?? Date.now();
      const attempt = call.pipe(
        catchError((failure: unknown) => {
          if (!isConnectionLost(failure)) {
            throw failure;
          }
          this.unanswered.set(deed, since);
          return find(since).pipe(
            catchError(() => of(undefined)),
            map((found) => {
              if (!found) {
                throw failure;
              }
              return found;
            }),
          );
        }),
      );
      return firstTry
        ? find(since).pipe(switchMap((found) => (found ? of(found) : attempt)))
        : attempt;
    }).pipe(
      tap(() => {
        this.unanswered.delete(deed);
      }),
    );
  }
}
