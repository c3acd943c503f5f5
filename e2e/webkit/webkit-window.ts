import { devices, expect } from '@playwright/test';

/** What a member can tap or fill in. */
const CONTROLS = 'button, a, input, [role=link]';

/** A window of WebKit in the size of a phone. The app takes it for an iPhone. */
export class WebKitWindow {
  private constructor(private readonly session: string) {}

  /** Opens a window through a WebDriver that listens on `port`. */
  static async open(port: number): Promise<WebKitWindow> {
    const driver = `http://127.0.0.1:${port}`;
    await expect.poll(() => fetch(`${driver}/status`).catch(() => null)).toBeTruthy();
    const userAgent = devices['iPhone 15'].userAgent;
    const args = ['--automation', '--full-screen', `--user-agent=${userAgent}`];
    const capabilities = { alwaysMatch: { 'webkitgtk:browserOptions': { args } } };
    const { sessionId } = await send<{ sessionId: string }>('POST', `${driver}/session`, {
      capabilities,
    });
    const window = new WebKitWindow(`${driver}/session/${sessionId}`);
    await window.do('window/rect', { x: 0, y: 0, width: 390, height: 844 });
    return window;
  }

  goto(url: string): Promise<unknown> {
    return this.do('url', { url });
  }

  /** Runs a function in the page. It cannot use anything outside itself. */
  evaluate<Values extends unknown[], Result>(
    script: (...values: Values) => Result,
    ...args: Values
  ): Promise<Result> {
    return this.do('execute/sync', { script: `return (${String(script)})(...arguments)`, args });
  }

  /** Waits until a control whose label or text contains `name` can be tapped. Scrolls to it if none is in sight. */
  async find(name: string | RegExp): Promise<number[]> {
    const pattern = name instanceof RegExp ? name.source : name;
    let place: number[] | null = null;
    const isStill = async () => {
      const before = place;
      place = await this.evaluate(placeOf, CONTROLS, pattern);
      return place && String(place) === String(before);
    };
    await expect
      .poll(isStill, { message: `${name} can be tapped`, intervals: [100], timeout: 60_000 })
      .toBe(true);
    return place!;
  }

  async tap(name: string | RegExp): Promise<void> {
    const [x, y] = await this.find(name);
    const actions = [
      { type: 'pointerMove', x, y },
      { type: 'pointerDown', button: 0 },
      { type: 'pointerUp', button: 0 },
    ];
    await this.do('actions', { actions: [{ type: 'pointer', id: 'finger', actions }] });
  }

  async type(field: string, text: string): Promise<void> {
    await this.tap(field);
    const actions = text.split('').flatMap((value) => [
      { type: 'keyDown', value },
      { type: 'keyUp', value },
    ]);
    await this.do('actions', { actions: [{ type: 'key', id: 'keys', actions }] });
  }

  /** Scrolls the page that is on the screen, and returns how far it is scrolled then. */
  scroll(distance: number): Promise<number> {
    return this.evaluate((top) => {
      const content = document
        .elementFromPoint(innerWidth / 2, innerHeight / 2)
        ?.closest('ion-content');
      const scroller = content?.shadowRoot?.querySelector('.inner-scroll');
      scroller?.scrollBy({ top });
      return Math.round(scroller?.scrollTop ?? 0);
    }, distance);
  }

  async expectText(text: string): Promise<void> {
    await expect.poll(() => this.evaluate(() => document.body.innerText)).toContain(text);
  }

  async screenshot(): Promise<Buffer> {
    return Buffer.from(await send<string>('GET', `${this.session}/screenshot`), 'base64');
  }

  private do<Result>(command: string, options: object): Promise<Result> {
    return send('POST', `${this.session}/${command}`, options);
  }
}

async function send<Result>(method: string, url: string, body?: object): Promise<Result> {
  const reply = await fetch(url, { method, body: body && JSON.stringify(body) });
  const { value } = (await reply.json()) as { value: Result & { message?: string } };
  if (!reply.ok) throw new Error(value.message);
  return value;
}

/** Runs in the page. Returns null while there is no such element, or while something covers it. */
function placeOf(selector: string, pattern: string): number[] | null {
  const named = [...document.querySelectorAll<HTMLInputElement>(selector)].filter((element) => {
    const texts = [element.ariaLabel, element.labels?.[0]?.textContent, element.textContent];
    return !element.disabled && new RegExp(pattern, 'm').test(texts.join('\n'));
  });
  // A card that is a link also contains the text of its buttons.
  const innermost = named.filter(
    (element) => !named.some((other) => other !== element && element.contains(other)),
  );
  for (const element of innermost.reverse()) {
    const { x, y, width, height } = element.getBoundingClientRect();
    const middle = [Math.round(x + width / 2), Math.round(y + height / 2)] as const;
    if (element.contains(document.elementFromPoint(...middle))) return [...middle];
  }
  innermost.find((element) => element.checkVisibility())?.scrollIntoView({ block: 'center' });
  return null;
}
