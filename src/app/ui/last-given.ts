import { linkedSignal, type Signal } from '@angular/core';

/** What a screen has given last: when it takes its record away, a piece goes on showing the one before. */
export function lastGiven<T>(source: Signal<T | null | undefined>): Signal<T | null> {
  return linkedSignal<T | null | undefined, T | null>({
    source,
    computation: (given, previous) => given || (previous?.value ?? null),
  });
}
