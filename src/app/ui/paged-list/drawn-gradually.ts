import { computed, effect, linkedSignal, type Signal } from '@angular/core';

/** One more entry with each picture of the screen, so that a new page of heavy cards never stops the scrolling. */
export function drawnGradually<T>(items: Signal<readonly T[]>): Signal<readonly T[]> {
  const count = linkedSignal<readonly T[], number>({
    source: items,
    computation: ({ length }, previous) => Math.min(length, Math.max(previous?.value ?? 0, 1)),
  });
  effect((onCleanup) => {
    if (count() < items().length) {
      const frame = requestAnimationFrame(() => {
        count.update((drawn) => drawn + 1);
      });
      onCleanup(() => {
        cancelAnimationFrame(frame);
      });
    }
  });
  return computed(() => items().slice(0, count()));
}
