import { catchError, defer, map, type Observable, of, switchMap, tap } from 'rxjs';

import { isConnectionLost } from '../errors/connection-lost';

const wordsOf = (text: string) => text.trim().replace(/\s+/g, ' ').toLowerCase();

/** What was typed and what came of it: a form ends lines in its own way, the server may cut off blanks and capitals. */
export const isSameText = (typed: string, kept?: string | null): boolean =>
  wordsOf(typed) === wordsOf(kept ?? '');

/** What `find` gives where an answer says no more than that it is done. */
export const doneIf = (isDone = false) => (isDone ? { success: true } : undefined);

/**
 * What a member does counts once. When an answer gets lost, the server may have done its work all the same:
 * `find` looks for it at once, and again before another try, and what it finds is the answer. What was there
 * before the first try is the work of an earlier call, so `find` is told what the app knew then.
 */
export class OnceOnly<Before = undefined> {
  /** What was sent and never answered. */
  private readonly unanswered = new Map<string, Before>();

  constructor(private readonly whatIsKnown = () => undefined as Before) {}

  send<Reply>(
    deed: string,
    call: Observable<Reply>,
    find: (before: Before) => Observable<Reply | undefined>,
  ): Observable<Reply> {
    return defer(() => {
      const isFirstTry = !this.unanswered.has(deed);
      const before = this.unanswered.get(deed) ?? this.whatIsKnown();
      const attempt = call.pipe(
        catchError((failure: unknown) => {
          if (!isConnectionLost(failure)) {
            throw failure;
          }
          this.unanswered.set(deed, before);
          return find(before).pipe(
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
      return isFirstTry
        ? attempt
        : find(before).pipe(switchMap((found) => (found ? of(found) : attempt)));
    }).pipe(
      tap(() => {
        this.unanswered.delete(deed);
      }),
    );
  }
}
