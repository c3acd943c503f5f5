import { supportScreenReaders } from './screen-readers';

describe('screen reader support', () => {
  beforeAll(() => {
    supportScreenReaders(document);
  });

  beforeEach(() => {
    vi.useFakeTimers();
    document.body.replaceChildren();
    vi.spyOn(Element.prototype, 'getClientRects').mockImplementation(function (this: Element) {
      return (this.isConnected ? [{}] : []) as unknown as DOMRectList;
    });
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  function place(html: string): HTMLElement {
    const element = document.body.appendChild(document.createElement('div'));
    element.className = 'ion-page';
    element.innerHTML = html;
    return element;
  }

  const report = (element: Element, event: string) => {
    element.dispatchEvent(new CustomEvent(event, { bubbles: event.startsWith('ionModal') }));
    vi.runAllTimers();
  };

  it.each([
    ['the heading', '', 'Working hours'],
    ['the `aria-label` instead of the heading', 'Hours', 'Hours'],
  ])('uses %s as the name of a dialog', (_, given, name) => {
    const modal = place('<h2> Working hours </h2>');
    modal.attachShadow({ mode: 'open' }).innerHTML = '<div role="dialog"></div>';
    if (given) {
      modal.ariaLabel = given;
    }
    report(modal, 'ionModalWillPresent');
    expect(modal.shadowRoot?.querySelector('div')?.ariaLabel).toBe(name);
  });

  it('focuses the last used button again after Back', () => {
    const [list, details] = [
      place('<h1>Home</h1><button>Book</button>'),
      place('<h1>Lamplight</h1>'),
    ];
    const button = list.querySelector('button')!;
    button.focus();
    report(list, 'ionViewWillLeave');
    report(details, 'ionViewDidEnter');
    const heading = document.activeElement as HTMLElement;
    expect(heading.textContent).toBe('Lamplight');
    heading.blur();
    expect(heading.hasAttribute('tabindex'), 'keeps the Tab key out of what lies in it').toBe(
      false,
    );
    details.remove();
    report(list, 'ionViewDidEnter');
    expect(document.activeElement).toBe(button);
    expect(button.tabIndex, 'still a stop of the Tab key').toBe(0);
  });

  it('after Back to a tab that contains the page of a list, focuses the last used card again', () => {
    const list = '<div class="ion-page"><h1>Desks</h1><button>Lamplight</button></div>';
    const tabs = place(`<div class="ion-page">${list}</div>`);
    const card = tabs.querySelector('button')!;
    card.focus();
    const details = place('<h1>Lamplight</h1>');
    report(details, 'ionViewDidEnter');
    details.remove();
    report(tabs, 'ionViewDidEnter');
    expect(document.activeElement).toBe(card);
  });

  it.each([
    ['focuses the button', '<i>Book</i>', 'BUTTON'],
    ['leaves the focus in a text field, so that the keyboard stays open', '<input />', 'INPUT'],
  ])('after a tap on a button, %s', (_, before, focused) => {
    const page = place(`${before}<button><b>Book</b></button>`);
    page.querySelector('input')?.focus();
    page.querySelector('b')!.click();
    expect(document.activeElement?.tagName).toBe(focused);
  });

  it('after Back, focuses the heading instead of the last used text field, so that the keyboard stays closed', () => {
    const [search, details] = [place('<h1>Search</h1><input />'), place('<h1>Lamplight</h1>')];
    search.querySelector('input')!.focus();
    report(search, 'ionViewWillLeave');
    report(details, 'ionViewDidEnter');
    details.remove();
    report(search, 'ionViewDidEnter');
    expect(document.activeElement?.textContent).toBe('Search');
  });

  it('focuses a heading that appears late, unless the member has already focused a button', async () => {
    const page = place('<ion-content></ion-content><button>Back</button>');
    report(page, 'ionViewDidEnter');
    expect(document.activeElement?.localName).toBe('ion-content');
    const heading = page.appendChild(document.createElement('h1'));
    await Promise.resolve();
    expect(document.activeElement).toBe(heading);

    heading.remove();
    report(page, 'ionViewDidEnter');
    page.querySelector('button')?.focus();
    page.append(heading);
    await Promise.resolve();
    expect(document.activeElement?.textContent).toBe('Back');
  });

  it('when the focused button and the heading above it are removed, focuses the next heading above them', () => {
    const page = place(
      '<h1>Lamplight</h1><h2>About</h2><h3>More</h3><button>More</button><h2>Reviews</h2>',
    );
    report(page, 'ionViewDidEnter');
    const button = page.querySelector('button')!;
    button.focus();
    button.blur();
    page.querySelector('h3')!.remove();
    button.remove();
    vi.runAllTimers();
    expect(document.activeElement?.textContent).toBe('About');
  });

  it.each([
    [
      'is removed, focuses the heading above it',
      (button: HTMLButtonElement) => {
        button.remove();
      },
      'H1',
    ],
    [
      'is disabled, focuses the heading above it',
      (button: HTMLButtonElement) => {
        button.disabled = true;
      },
      'H1',
    ],
    ['loses the focus but stays on the page, focuses no other element', () => undefined, 'BODY'],
  ])('when the focused button %s', (_, lose, next) => {
    const page = place('<h1>Tickets</h1><button>Retry</button>');
    report(page, 'ionViewDidEnter');
    const button = page.querySelector('button')!;
    button.focus();
    button.blur();
    lose(button);
    vi.runAllTimers();
    expect(document.activeElement?.tagName).toBe(next);
  });

  it('when an alert closes and the button that opened it is gone, focuses the heading above that button', () => {
    const page = place('<h1>Guests</h1><h2>Asha</h2><button>Delete</button><h2>Dev</h2>');
    report(page, 'ionViewDidEnter');
    const button = page.querySelector('button')!;
    button.focus();
    const question = document.body.appendChild(document.createElement('ion-alert'));
    question.innerHTML = '<button>Yes</button>';
    question.querySelector('button')!.focus();
    button.remove();
    question.remove();
    report(place(''), 'ionAlertDidDismiss');
    expect(document.activeElement?.textContent).toBe('Asha');
  });
});
