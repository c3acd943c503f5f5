import { linkedSignal, type Signal } from '@angular/core';

/** Returns the last value that was not empty, so that a component still shows it when its input becomes empty. */
export function lastNonEmpty<T>(source: Signal<T | null | undefined>): Signal<T | null> {
  return linkedSignal<T | null | undefined, T | null>({
    source,
    computation: (given, previous) => given || (previous?.value ?? null),
  });
}
