import { afterNextRender, DestroyRef, effect, EnvironmentInjector, Injector } from '@angular/core';

/**
 * What a member looks at stays under their eyes when entries above it come or go. Other browsers see to that by
 * themselves.
 */
export async function keepPlace(
  list: HTMLElement,
  items: () => unknown,
  injector: Injector,
): Promise<void> {
  const screen = await list.closest('ion-content')?.getScrollElement();
  const topOf = (entry: Element) => entry.getBoundingClientRect().top;
  const keeping = effect(
    () => {
      items();
      if (!screen?.scrollTop) {
        return;
      }
      const seen = [...list.children]
        .map((entry) => ({ entry, top: topOf(entry) }))
        .filter(({ entry, top }) => top + entry.clientHeight > topOf(screen));
      afterNextRender(
        () => {
          const kept = seen.find(({ entry }) => entry.isConnected);
          screen.scrollTop += kept ? topOf(kept.entry) - kept.top : 0;
        },
        { injector },
      );
    },
    // An effect of the whole app runs before those of components, which draw the new entries.
    { injector: injector.get(EnvironmentInjector).get(Injector) },
  );
  injector.get(DestroyRef).onDestroy(() => {
    keeping.destroy();
  });
}
