import { supportScreenReaders } from './screen-readers';

describe('for those who hear the screen', () => {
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
    ['its heading', '', 'Working hours'],
    ['the name that it was given late', 'Hours', 'Hours'],
  ])('a dialog is called by %s', (_, given, name) => {
    const modal = place('<h2> Working hours </h2>');
    modal.attachShadow({ mode: 'open' }).innerHTML = '<div role="dialog"></div>';
    if (given) {
      modal.ariaLabel = given;
    }
    report(modal, 'ionModalWillPresent');
    expect(modal.shadowRoot?.querySelector('div')?.ariaLabel).toBe(name);
  });

  it('a page that opens begins with its heading, and one that shows again where it was left', () => {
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

  it.each([
    ['also on an iPhone, which gives it to fields only', '<i>Book</i>', 'BUTTON'],
    ['but for a field with its keyboard', '<input />', 'INPUT'],
  ])('what is tapped takes the focus, %s', (_, before, focused) => {
    const page = place(`${before}<button><b>Book</b></button>`);
    page.querySelector('input')?.focus();
    page.querySelector('b')!.click();
    expect(document.activeElement?.tagName).toBe(focused);
  });

  it('the way back leads into no field, which would open the keyboard over the page', () => {
    const [search, details] = [place('<h1>Search</h1><input />'), place('<h1>Lamplight</h1>')];
    search.querySelector('input')!.focus();
    report(search, 'ionViewWillLeave');
    report(details, 'ionViewDidEnter');
    details.remove();
    report(search, 'ionViewDidEnter');
    expect(document.activeElement?.textContent).toBe('Search');
  });

  it('a heading that comes late takes the focus, unless the member has gone on', async () => {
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

  it('the focus stays near what goes', () => {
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
      'goes',
      (button: HTMLButtonElement) => {
        button.remove();
      },
      'H1',
    ],
    [
      'is disabled',
      (button: HTMLButtonElement) => {
        button.disabled = true;
      },
      'H1',
    ],
    ['is left by the member', () => undefined, 'BODY'],
  ])('when what has the focus %s', (_, lose, next) => {
    const page = place('<h1>Tickets</h1><button>Retry</button>');
    report(page, 'ionViewDidEnter');
    const button = page.querySelector('button')!;
    button.focus();
    button.blur();
    lose(button);
    vi.runAllTimers();
    expect(document.activeElement?.tagName).toBe(next);
  });

  it('a question whose button has gone meanwhile gives the focus to what stood above it', () => {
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
