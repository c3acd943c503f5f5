import { effect, ElementRef, inject, type Signal, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, map, merge, type Observable } from 'rxjs';

import { areSame } from '../common/records';

export interface ShownAgain {
  /** What makes the page out of date though its choice is the same, as `changesOf` tells it. */
  changes?: () => unknown;
  /** Asked at each return: whether to read again though nothing changed. */
  onReturn?: () => boolean;
  /** Reads the same choice again; without it `load` does. */
  refresh?: () => void;
}

/**
 * Pages stay alive under others, so each loads when it is shown, and again when its choice (member, place,
 * slug …) has become another: at once while the member sees it, else once when they come back. Without a
 * choice it waits. Who reads the same at every visit needs no more than `ionViewWillEnter`.
 *
 *     whenShown(() => this.slug(), (slug) => { this.load(slug); }, { changes: changesOf(this.orders.changed$) });
 *
 * Gives whether the page is on the screen.
 */
export function whenShown<Choice>(
  getChoice: () => Choice | null | undefined,
  load: (choice: Choice) => void,
  { changes, onReturn, refresh }: ShownAgain = {},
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

  const wakings = countWakings();
  let loadedChoice: Choice | undefined;
  let loadedChanges: unknown;
  effect(() => {
    wakings();
    const choice = isShown() ? getChoice() : null;
    const latestChanges = changes?.();
    if (choice === null || choice === undefined) {
      return;
    }
    untracked(() => {
      const isOther = !areSame(choice, loadedChoice);
      const isOutdated = latestChanges !== loadedChanges || (isReturn && onReturn?.());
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

/** For what names days: the phone may have slept over midnight. */
export function countWakings(): Signal<number> {
  return changesOf(fromEvent(document, 'visibilitychange'));
}

/** Counts what other screens tell of, for `whenShown`. */
export function changesOf(...events: Observable<unknown>[]): Signal<number> {
  return toSignal(merge(...events).pipe(map((_event, index) => index + 1)), { initialValue: 0 });
}
