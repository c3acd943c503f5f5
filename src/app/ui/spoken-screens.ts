const OVERLAYS = 'ion-modal, ion-popover, ion-alert, ion-action-sheet';

/** For those who hear the screen or use a keyboard; the framework does neither by itself. */
export function speakScreens(document: Document): void {
  nameDialogs(document);
  keepFocusWithPages(document);
}

/** A dialog is called by its heading, unless it has a name of its own. */
function nameDialogs(document: Document): void {
  document.addEventListener('ionModalWillPresent', ({ target }) => {
    const modal = target as HTMLElement;
    const dialog = modal.shadowRoot?.querySelector('[role="dialog"]');
    if (dialog && !dialog.ariaLabel) {
      const heading = modal.querySelector('h1, h2');
      // A name that was given while the modal loaded has stayed outside.
      dialog.ariaLabel = modal.ariaLabel ?? heading?.textContent.trim() ?? null;
    }
  });
}

/** A page that opens has the focus on its heading; one that shows again, where it was. */
function keepFocusWithPages(document: Document): void {
  const left = new WeakMap<EventTarget, Element>();
  document.addEventListener(
    'ionViewWillLeave',
    ({ target }) => {
      const { activeElement } = document;
      if (activeElement && (target as Element).contains(activeElement)) {
        left.set(target as Element, activeElement);
      }
    },
    { capture: true },
  );
  document.addEventListener(
    'ionViewDidEnter',
    ({ target }) => {
      const page = target as Element;
      // Asked for its place before the first picture, the page would be laid out twice.
      setTimeout(() => {
        focusPage(page, left.get(page));
      });
    },
    { capture: true },
  );
}

function focusPage(page: Element, last: Element | undefined): void {
  const { activeElement } = page.ownerDocument;
  if (page.contains(activeElement) || activeElement?.closest(OVERLAYS)) {
    return;
  }
  const goals = [last, ...page.querySelectorAll('h1'), page.querySelector('ion-content')];
  const goal = goals.find((element) => element?.getClientRects().length);
  if (goal instanceof HTMLElement) {
    if (goal.tabIndex < 0) {
      // Makes it take the focus once: the Tab key would pass over all that lies in it.
      goal.tabIndex = -1;
      goal.addEventListener(
        'blur',
        () => {
          goal.removeAttribute('tabindex');
        },
        { once: true },
      );
    }
    goal.focus({ preventScroll: true });
  }
}
