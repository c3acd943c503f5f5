import { computed, effect, linkedSignal, type Signal } from '@angular/core';

import { runWhenIdle } from './run-when-idle';

const FIRST_SCREEN_CARDS = 2;

/** Returns the first cards at once, then `step` more at a time, so that heavy cards hardly disturb the scrolling. */
export function revealGradually<T>(
  items: Signal<readonly T[]>,
  step: number,
): Signal<readonly T[]> {
  const count = linkedSignal<readonly T[], number>({
    source: items,
    computation: (now, previous) => {
      // Cards that are on the screen stay there, also when new ones are added before them.
      const lastDrawn = previous?.source[previous.value - 1];
      const kept = lastDrawn === undefined ? 0 : now.lastIndexOf(lastDrawn) + 1;
      return Math.min(now.length, Math.max(previous?.value ?? 0, kept, FIRST_SCREEN_CARDS));
    },
  });
  effect((onCleanup) => {
    if (count() < items().length) {
      onCleanup(
        runWhenIdle(() => {
          count.update((drawn) => Math.min(drawn + step, items().length));
        }),
      );
    }
  });
  return computed(() => items().slice(0, count()));
}
