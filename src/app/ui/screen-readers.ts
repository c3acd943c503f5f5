const OVERLAYS = 'ion-modal, ion-popover, ion-alert, ion-action-sheet, ion-loading';

/** Helps members who use a screen reader or a keyboard: names dialogs, and moves the focus where Ionic does not. */
export function supportScreenReaders(document: Document): void {
  // Page events do not bubble, so only a capturing listener receives them.
  const on = (event: string, react: (target: HTMLElement, event: Event) => void) => {
    document.addEventListener(
      event,
      (report) => {
        react(report.target as HTMLElement, report);
      },
      true,
    );
  };
  on('ionModalWillPresent', nameDialog);

  /** Whether the member moves with the Tab key. Only then does the focused element get a visible frame. */
  let usesKeys = false;
  on('keydown', (_, event) => {
    usesKeys ||= (event as KeyboardEvent).key === 'Tab';
  });
  on('pointerdown', () => {
    usesKeys = false;
  });

  // An iPhone does not focus a tapped button. Focus it here, so that the focus can return to it later.
  // Do not take the focus from a field, because the phone's keyboard would close.
  on('click', (target) => {
    const tapped = target.closest<HTMLElement>('button, a, [tabindex]');
    if (tapped && !document.activeElement?.matches('input, textarea')) {
      focusOnce(tapped, usesKeys);
    }
  });

  /** For each page and modal: the element that had the focus last, and the headings before it. */
  const ways = new WeakMap<Element, Element[]>();
  on('focusin', (target) => {
    const around = target.closest('ion-modal') ?? target.closest('.ion-page');
    // Skip this if the focus returns to the same element, because searching a long list for headings takes long.
    if (around && ways.get(around)?.at(-1) !== target) {
      const way = [...around.querySelectorAll('h1, h2, h3, h4')].filter(
        (heading) => heading.compareDocumentPosition(target) & Node.DOCUMENT_POSITION_FOLLOWING,
      );
      // Leave out a field: to focus it again would open the phone's keyboard over the page.
      const isField = target.matches('input, textarea') && !usesKeys;
      ways.set(around, isField ? way : [...way, target]);
    }
  });

  let page: HTMLElement | undefined;
  /** Moves a lost focus to the element that had it last or, if that is gone or disabled, to the heading before it. */
  const catchFocus = () => {
    if (document.activeElement !== document.body) {
      return;
    }
    const modal = [...document.querySelectorAll('ion-modal:not(.overlay-hidden)')].at(-1);
    const around = modal ?? page;
    if (around) {
      const goal = ways.get(around)?.findLast(isUsable) ?? startOf(around);
      if (isUsable(goal)) {
        focusOnce(goal, usesKeys);
        waitForHeading(around, goal);
      }
    }
  };
  on('ionViewDidEnter', (entered) => {
    // Overlays may send this event, too, but they are not pages.
    if (!entered.closest(OVERLAYS)) {
      // Wait until the page is drawn: to measure it earlier would lay it out twice.
      setTimeout(() => {
        // Use the innermost page: the page with the tabs contains the open tab, and that can contain a list's page.
        page =
          [...entered.querySelectorAll<HTMLElement>('.ion-page')].findLast(isUsable) ?? entered;
        const focused = document.activeElement as HTMLElement | null;
        if (!entered.contains(focused) && !focused?.closest(OVERLAYS)) {
          focused?.blur();
          catchFocus();
        }
      });
    }
  });
  on('focusout', (lost, event) => {
    if (!(event as FocusEvent).relatedTarget) {
      setTimeout(() => {
        if (!isUsable(lost)) {
          catchFocus();
        }
      });
    }
  });
  for (const overlay of ['Modal', 'Popover', 'Alert', 'ActionSheet', 'Loading']) {
    on(`ion${overlay}DidDismiss`, () => {
      // Wait, because Ionic first returns the focus to the element that had it before the overlay opened.
      setTimeout(catchFocus);
    });
  }
}

/** Sets the name that screen readers say for a dialog: its heading, unless it has another name. */
function nameDialog(modal: HTMLElement): void {
  const dialog = dialogOf(modal);
  // Hide the handle from screen readers: Ionic says that it resizes the sheet, which is not true here.
  modal.shadowRoot?.querySelector('[part="handle"]')?.setAttribute('aria-hidden', 'true');
  if (dialog && !dialog.ariaLabel) {
    const heading = modal.querySelector('h1, h2');
    // A name that was set while the modal was loading is still on the outer element.
    dialog.ariaLabel = modal.ariaLabel ?? heading?.textContent.trim() ?? null;
  }
}

const dialogOf = (modal: Element): HTMLElement | null | undefined =>
  modal.shadowRoot?.querySelector('[role="dialog"]');

/** Where the focus goes in a page or modal that has no element to return it to. */
const startOf = (around: Element): Element | null | undefined =>
  around.localName === 'ion-modal'
    ? dialogOf(around)
    : (headingOf(around) ?? around.querySelector('ion-content'));

const isUsable = (element: Element | null | undefined): element is HTMLElement =>
  !!element?.getClientRects().length && !element.matches(':disabled, [inert] *');

const headingOf = (page: Element): Element | undefined =>
  [...page.querySelectorAll('h1')].find(isUsable);

function focusOnce(element: HTMLElement, isFramed: boolean): void {
  if (element.tabIndex < 0 && !element.hasAttribute('tabindex')) {
    // Remove `tabindex` again on `blur`. If it stayed, the Tab key would skip the content of the element.
    element.tabIndex = -1;
    element.addEventListener(
      'blur',
      () => {
        element.removeAttribute('tabindex');
      },
      { once: true },
    );
  }
  element.focus({ preventScroll: true, focusVisible: isFramed });
}

/** Focuses the heading of a page as soon as it has loaded, unless the member has already moved on. */
function waitForHeading(page: Element, content: HTMLElement): void {
  if (content.localName !== 'ion-content') {
    return;
  }
  const changes = new MutationObserver(() => {
    const heading = headingOf(page);
    if (isUsable(heading)) {
      focusOnce(heading, false);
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
