const OVERLAYS = 'ion-modal, ion-popover, ion-alert, ion-action-sheet';

/** For those who hear the screen or use a keyboard; the framework does neither by itself. */
export function speakScreens(document: Document): void {
  nameDialogs(document);
  noticeKeys(document);
  keepFocusWithPages(document);
}

/** A dialog is called by its heading, unless it has a name of its own. */
function nameDialogs(document: Document): void {
  document.addEventListener('ionModalWillPresent', ({ target }) => {
    const modal = target as HTMLElement;
    const dialog = dialogOf(modal);
    // Its name promises a change of size, which no sheet offers.
    modal.shadowRoot?.querySelector('[part="handle"]')?.setAttribute('aria-hidden', 'true');
    if (dialog && !dialog.ariaLabel) {
      const heading = modal.querySelector('h1, h2');
      // A name that was given while the modal loaded has stayed outside.
      dialog.ariaLabel = modal.ariaLabel ?? heading?.textContent.trim() ?? null;
    }
  });
}

const dialogOf = (modal: Element): HTMLElement | null | undefined =>
  modal.shadowRoot?.querySelector('[role="dialog"]');

/**
 * A page that opens has the focus on its heading; one that shows again, where it was. The heading also takes it
 * from what goes, or is no longer to be used, and from a sheet whose button has gone meanwhile.
 */
function keepFocusWithPages(document: Document): void {
  const left = new WeakMap<EventTarget, Element>();
  let page: Element | undefined;
  const focusShown = () => {
    if (page) {
      const last = left.get(page);
      left.delete(page);
      focusPage(page, last);
    }
  };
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
      // Sheets say so, too.
      if (!(target as Element).closest(OVERLAYS)) {
        page = target as Element;
        // Asked for its place before the first picture, the page would be laid out twice.
        setTimeout(focusShown);
      }
    },
    { capture: true },
  );
  const catchFocus = (lost?: Element) => {
    if (document.activeElement === document.body && !(lost && isUsable(lost))) {
      const modal = [...document.querySelectorAll('ion-modal:not(.overlay-hidden)')].at(-1);
      if (modal) {
        dialogOf(modal)?.focus();
      } else {
        focusShown();
      }
    }
  };
  document.addEventListener('focusout', ({ target, relatedTarget }) => {
    if (!relatedTarget) {
      setTimeout(catchFocus, 0, target);
    }
  });
  for (const overlay of ['Modal', 'Popover', 'Alert', 'ActionSheet', 'Loading']) {
    document.addEventListener(`ion${overlay}DidDismiss`, () => {
      // After the framework, which gives it back to where it was.
      setTimeout(catchFocus);
    });
  }
}

/** After typing the browser would frame what gets the focus next, also on a phone. */
let usesKeys = false;

function noticeKeys(document: Document): void {
  document.addEventListener('keydown', ({ key }) => {
    usesKeys ||= key === 'Tab';
  });
  document.addEventListener('pointerdown', () => {
    usesKeys = false;
  });
}

const isUsable = (element: Element): boolean =>
  element.getClientRects().length > 0 && !element.matches(':disabled, [inert] *');

function focusPage(page: Element, last?: Element): void {
  const { activeElement } = page.ownerDocument;
  if (page.contains(activeElement) || activeElement?.closest(OVERLAYS)) {
    return;
  }
  const goal = [last, headingOf(page)].find((element) => element && isUsable(element));
  if (goal) {
    focusOnce(goal);
    return;
  }
  const content = page.querySelector('ion-content');
  if (content && isUsable(content)) {
    focusOnce(content);
    waitForHeading(page, content);
  }
}

const headingOf = (page: Element): Element | undefined =>
  [...page.querySelectorAll('h1')].find((heading) => heading.getClientRects().length);

/** Placeholders have none; whoever has gone on meanwhile stays where they are. */
function waitForHeading(page: Element, content: Element): void {
  const changes = new MutationObserver(() => {
    const heading = headingOf(page);
    if (heading) {
      focusOnce(heading);
    }
  });
  changes.observe(page, { childList: true, subtree: true });
  for (const goingOn of ['blur', 'pointerdown']) {
    content.addEventListener(
      goingOn,
      () => {
        changes.disconnect();
      },
      { once: true },
    );
  }
}

function focusOnce(element: Element): void {
  if (!(element instanceof HTMLElement)) {
    return;
  }
  // Makes it take the focus once: the Tab key would pass over all that lies in it.
  const isStop = element.tabIndex >= 0;
  if (!isStop) {
    element.tabIndex = -1;
  }
  if (!usesKeys) {
    element.style.outline = 'none';
  }
  element.addEventListener(
    'blur',
    () => {
      element.style.outline = '';
      if (!isStop) {
        element.removeAttribute('tabindex');
      }
    },
    { once: true },
  );
  element.focus({ preventScroll: true });
}
