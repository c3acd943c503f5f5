import { catchError, defer, map, type Observable, of, switchMap, tap } from 'rxjs';

import { isConnectionLost } from '../errors/connection-lost';

const wordsOf = (text: string) => text.trim().replace(/\s+/g, ' ').toLowerCase();

/** What was typed and what came of it: a form ends lines in its own way, the server may cut off blanks and capitals. */
export const isSameText = (typed: string, kept?: string | null): boolean =>
  wordsOf(typed) === wordsOf(kept ?? '');

/** What `find` gives where an answer says no more than that it is done. */
export const doneIf = (isDone = false) => (isDone ? { success: true } : undefined);

/** Also when a gateway says in its own words that it waited in vain: the server may have done its work. */
function isUnanswered(failure: unknown): boolean {
  const { status = 0 } = (failure ?? {}) as { status?: number };
  return isConnectionLost(failure) || [502, 503, 504].includes(status);
}

/**
 * What a member does counts once. When the answer to a `call` gets lost, the server may have done its work all the
 * same: `find` looks for that, at once and before another try of the same `deed`. What it gives is the answer; nothing
 * means that the work is still to be done. Where the like may have been there before, as with two equal posts,
 * `whatIsKnown` is asked before the first try, and `find` gets it.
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
          if (!isUnanswered(failure)) {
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
