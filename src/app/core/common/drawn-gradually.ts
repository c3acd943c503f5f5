import { computed, effect, linkedSignal, type Signal } from '@angular/core';

import { inQuietMoment } from './quiet-moments';

/** They fill the first screen. */
const AT_ONCE = 2;

/** Heavy cards: the first ones at once, the others one by one, so that they never stop the scrolling. */
export function drawnGradually<T>(items: Signal<readonly T[]>): Signal<readonly T[]> {
  const count = linkedSignal<readonly T[], number>({
    source: items,
    computation: (now, previous) => {
      // What stands on the screen stays there, also when something comes before it.
      const lastDrawn = previous?.source[previous.value - 1];
      const kept = lastDrawn === undefined ? 0 : now.lastIndexOf(lastDrawn) + 1;
      return Math.min(now.length, Math.max(previous?.value ?? 0, kept, AT_ONCE));
    },
  });
  effect((onCleanup) => {
    if (count() < items().length) {
      onCleanup(
        inQuietMoment(() => {
          count.update((drawn) => drawn + 1);
        }),
      );
    }
  });
  return computed(() => items().slice(0, count()));
}
