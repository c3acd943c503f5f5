import { catchError, defer, map, type Observable, of, switchMap, tap, throwError } from 'rxjs';

import { isConnectionLost } from '../errors/connection-lost';
import { isRefusal } from './reply';

const normalizeText = (text: string) => text.trim().replace(/\s+/g, ' ').toLowerCase();

/** Returns whether the text on the server is the typed one. Spaces, line breaks and capital letters may differ. */
export const isSameText = (typed: string, kept?: string | null): boolean =>
  normalizeText(typed) === normalizeText(kept ?? '');

/** For `find` of `OnceOnly`: returns a reply with `success: true` if the server has made the change, else undefined. */
export const successIf = (isDone = false) => (isDone ? { success: true } : undefined);

/** Returns whether the app has got no usable answer. The server may still have made the change. */
function isUnanswered(failure: unknown): boolean {
  const { status = 0 } = (failure ?? {}) as { status?: number };
  return isConnectionLost(failure) || [502, 503, 504].includes(status);
}

/**
 * Sends a change so that the server makes it only once, even if the answer gets lost and the member tries again.
 * `key` is a name for the change. After a lost answer, and again before the next try, `find` asks the server whether
 * it has made the change. `find` emits the missing answer, or undefined if the change must be sent again.
 * `getStateBefore` is called before the first try. `find` gets its result, so that it can ignore an older change that
 * looks the same, such as an equal post.
 */
export class OnceOnly<Before = undefined> {
  /** The changes whose answer got lost, by `key`, each with the result of `getStateBefore`. */
  private readonly unanswered = new Map<string, Before>();

  constructor(private readonly getStateBefore = () => undefined as Before) {}

  send<Reply>(
    key: string,
    call: Observable<Reply>,
    find: (before: Before) => Observable<Reply | undefined>,
  ): Observable<Reply> {
    return defer(() => {
      const isFirstTry = !this.unanswered.has(key);
      const before = this.unanswered.get(key) ?? this.getStateBefore();
      const attempt = call.pipe(
        catchError((failure: unknown) => {
          if (!isUnanswered(failure)) {
            throw failure;
          }
          this.unanswered.set(key, before);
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
        : find(before).pipe(
            // If the server refuses to tell, send the change again. Otherwise, the member could never send it.
            catchError((failure: unknown) =>
              isRefusal(failure) ? of(undefined) : throwError(() => failure),
            ),
            switchMap((found) => (found ? of(found) : attempt)),
          );
    }).pipe(
      tap(() => {
        this.unanswered.delete(key);
      }),
    );
  }
}
