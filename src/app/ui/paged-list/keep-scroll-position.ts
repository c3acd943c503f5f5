import { afterNextRender, DestroyRef, effect, EnvironmentInjector, Injector } from '@angular/core';

/**
 * Keeps the visible entries in place when entries above them are added or removed. Used on iOS, where the browser does
 * not do this itself.
 */
export async function keepScrollPosition(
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
    // With the app's injector, the effect runs before the new entries are drawn, so it can still measure the old ones.
    { injector: injector.get(EnvironmentInjector).get(Injector) },
  );
  injector.get(DestroyRef).onDestroy(() => {
    keeping.destroy();
  });
}
