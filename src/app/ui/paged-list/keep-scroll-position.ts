import { afterNextRender, DestroyRef, effect, EnvironmentInjector, Injector } from '@angular/core';
import { isPlatform } from '@ionic/core/components';

/**
 * Keeps the visible entries in place when entries above them are added or removed. An iPhone does not do this itself,
 * and Android not with the class `entry`. `end` is an element below the entries, with the same parent.
 */
export async function keepScrollPosition(
  end: HTMLElement,
  items: () => readonly unknown[],
  injector: Injector,
): Promise<void> {
  const list = end.parentElement;
  const screen = await list?.closest('ion-content')?.getScrollElement();
  // The member may have left the list in the meantime.
  if (!list || !screen || !end.isConnected) {
    return;
  }
  const topOf = (entry: Element) => entry.getBoundingClientRect().top;
  let shown: readonly unknown[] = [];
  const keeping = effect(
    () => {
      const before = shown;
      shown = items();
      const hasOnlyMoreAtEnd = before.every((item, index) => item === shown[index]);
      // Return before the search for entries, because it takes long in a long list.
      if (hasOnlyMoreAtEnd) {
        return;
      }
      // Cards can be in sections, for example in a collection.
      const marked = list.querySelectorAll('.entry');
      const entries = marked.length || !isPlatform('ios') ? marked : list.children;
      const [first] = entries;
      // If the list begins on the screen, a new first entry must be visible, for example the member's own comment.
      if (!first || topOf(first) >= topOf(screen)) {
        return;
      }
      const seen = [...entries]
        .map((entry) => ({ entry, top: topOf(entry) }))
        .filter(({ entry, top }) => top + entry.clientHeight > topOf(screen));
      afterNextRender(
        () => {
          const kept = seen.find(({ entry }) => entry.isConnected);
          const shift = kept ? topOf(kept.entry) - kept.top : 0;
          // Setting the same position again would end a smooth scroll.
          if (shift) {
            screen.scrollTop += shift;
          }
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
