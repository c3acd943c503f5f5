import { effect, ElementRef, inject, type Signal, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map, merge, type Observable } from 'rxjs';

import { areSame } from '../common/records';

export interface ReloadOptions {
  /** When this value changes, the page loads again, even with the same choice. See `countEvents`. */
  changes?: () => unknown;
  /** Whether to load again when the member comes back to the page, although nothing has changed. */
  reloadsOnReturn?: () => boolean;
  /** Loads the same choice again. If absent, `load` is called instead. */
  refresh?: () => void;
}

/**
 * Loads a page when it is shown, and again when its choice (member, place, slug …) has changed. A page under another
 * page waits until the member comes back. While the choice is null or undefined, nothing loads. For a page that simply
 * loads at every visit, `ionViewWillEnter` is enough.
 *
 *     whenShown(() => this.slug(), (slug) => { this.load(slug); }, { changes: countEvents(this.orders.changed$) });
 *
 * Returns whether the page is on the screen.
 */
export function whenShown<Choice>(
  getChoice: () => Choice | null | undefined,
  load: (choice: Choice) => void,
  { changes, reloadsOnReturn, refresh }: ReloadOptions = {},
): Signal<boolean> {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const isShown = signal(true);
  let isReturn = false;
  page.addEventListener('ionViewWillEnter', () => {
    isShown.set(true);
  });
  page.addEventListener('ionViewWillLeave', () => {
    isReturn = true;
    isShown.set(false);
  });

  const visibilityChanges = countVisibilityChanges();
  let loadedChoice: Choice | undefined;
  let loadedChanges: unknown;
  effect(() => {
    visibilityChanges();
    const choice = isShown() ? getChoice() : null;
    const latestChanges = changes?.();
    if (choice === null || choice === undefined) {
      return;
    }
    untracked(() => {
      const isOther = !areSame(choice, loadedChoice);
      const isOutdated = latestChanges !== loadedChanges || (isReturn && reloadsOnReturn?.());
      loadedChoice = choice;
      loadedChanges = latestChanges;
      isReturn = false;
      if (isOther || (isOutdated && !refresh)) {
        load(choice);
      } else if (isOutdated) {
        refresh?.();
      }
    });
  });
  return isShown.asReadonly();
}

/** Changes when the member leaves the app or comes back. Use it for texts such as "Today": the day may be over. */
export function countVisibilityChanges(): Signal<number> {
  return countEvents(fromEvent(document, 'visibilitychange'));
}

/** Counts the events of all given streams, for the option `changes` of `whenShown`. */
export function countEvents(...events: Observable<unknown>[]): Signal<number> {
  return toSignal(merge(...events).pipe(map((_event, index) => index + 1)), { initialValue: 0 });
}
