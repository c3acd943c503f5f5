const OVERLAYS = 'ion-modal, ion-popover, ion-alert, ion-action-sheet, ion-loading';

/** For those who hear the screen or use a keyboard; the framework does neither by itself. */
export function speakScreens(document: Document): void {
  // Of a page's events only a capturing listener hears.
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

  /** By keyboard; after a touch the browser would still frame what gets the focus next. */
  let usesKeys = false;
  on('keydown', (_, event) => {
    usesKeys ||= (event as KeyboardEvent).key === 'Tab';
  });
  on('pointerdown', () => {
    usesKeys = false;
  });

  // Fields keep it, and with it the keyboard. Other taps give an iPhone nothing to come back to.
  on('click', (target) => {
    const tapped = target.closest<HTMLElement>('button, a, [tabindex]');
    if (tapped && !document.activeElement?.matches('input, textarea')) {
      focusOnce(tapped, usesKeys);
    }
  });

  /** On each page and sheet: the headings before what had the focus last, and that itself. */
  const ways = new WeakMap<Element, Element[]>();
  on('focusin', (target) => {
    const around = target.closest('ion-modal') ?? target.closest('.ion-page');
    if (around) {
      const way = [...around.querySelectorAll('h1, h2, h3, h4')].filter(
        (heading) => heading.compareDocumentPosition(target) & Node.DOCUMENT_POSITION_FOLLOWING,
      );
      // On the way back the keyboard of a field would cover the page.
      const isField = target.matches('input, textarea') && !usesKeys;
      ways.set(around, isField ? way : [...way, target]);
    }
  });

  /** Whatever went, was disabled or left: the last that is there of the way to it has the focus next. */
  let page: HTMLElement | undefined;
  const catchFocus = () => {
    const modal = [...document.querySelectorAll('ion-modal:not(.overlay-hidden)')].at(-1);
    const around = modal ?? page;
    if (around && document.activeElement === document.body) {
      const start = modal
        ? dialogOf(modal)
        : (headingOf(around) ?? around.querySelector('ion-content'));
      const goal = [start, ...(ways.get(around) ?? [])].findLast(isUsable);
      if (goal) {
        focusOnce(goal, usesKeys);
        waitForHeading(around, goal);
      }
    }
  };
  on('ionViewDidEnter', (entered) => {
    // Sheets send this event, too.
    if (!entered.closest(OVERLAYS)) {
      // Asked for its place before the first picture, the page would be laid out twice.
      setTimeout(() => {
        // The tabs hold pages of their own.
        page = [...entered.querySelectorAll<HTMLElement>('.ion-page')].find(isUsable) ?? entered;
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
      // After the framework, which gives it back to where it was.
      setTimeout(catchFocus);
    });
  }
}

/** A dialog is called by its heading, unless it has a name of its own. */
function nameDialog(modal: HTMLElement): void {
  const dialog = dialogOf(modal);
  // The framework calls the handle a way to resize the sheet, which it is not.
  modal.shadowRoot?.querySelector('[part="handle"]')?.setAttribute('aria-hidden', 'true');
  if (dialog && !dialog.ariaLabel) {
    const heading = modal.querySelector('h1, h2');
    // A name that was given while the modal loaded has stayed outside.
    dialog.ariaLabel = modal.ariaLabel ?? heading?.textContent.trim() ?? null;
  }
}

const dialogOf = (modal: Element): HTMLElement | null | undefined =>
  modal.shadowRoot?.querySelector('[role="dialog"]');

const isUsable = (element: Element | null | undefined): element is HTMLElement =>
  !!element?.getClientRects().length && !element.matches(':disabled, [inert] *');

const headingOf = (page: Element): Element | undefined =>
  [...page.querySelectorAll('h1')].find(isUsable);

function focusOnce(element: HTMLElement, isFramed: boolean): void {
  if (element.tabIndex < 0 && !element.hasAttribute('tabindex')) {
    // Only for this once: with a lasting `tabindex` the Tab key would skip what lies inside.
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

/** A page that still loads has no heading yet. It gets the focus later, unless the member has moved on. */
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
