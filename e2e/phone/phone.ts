import type { Locator, Page, Route } from '@playwright/test';

import { shellScript } from './shell-script';

type Options = Record<string, string>;
/** What the phone's plug-ins answer, by "Plugin.method". Methods without an entry answer with an empty object. */
type Answers = Record<string, (options: Options) => unknown>;

interface Call {
  /** Set only in calls to Cordova plug-ins, which need no answer here. */
  action?: string;
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Options;
}

/** A field or file of a form, as Capacitor's `native-bridge.js` passes it to the phone. */
interface FormPart {
  key: string;
  value: string;
  type: 'string' | 'base64File';
  fileName: string;
  contentType: string;
}

function toForm(parts: FormPart[]): FormData {
  const form = new FormData();
  for (const { key, value, type, fileName, contentType } of parts) {
    const isFile = type === 'base64File';
    form.append(
      key,
      isFile ? new File([Buffer.from(value, 'base64')], fileName, { type: contentType }) : value,
    );
  }
  return form;
}

/** Plays the native side of an Android phone, so that the app runs as if it were installed there. */
export class Phone {
  /** "Plugin.method" of each call to a Capacitor plug-in, oldest first. */
  readonly calls: string[] = [];
  /** What the app has stored on the phone. Like `secrets`, it is still there after a reload of the page. */
  readonly preferences = new Map<string, string>();
  readonly secrets = new Map<string, string>();
  isOffline = false;

  /** The page's listeners by event name. Each returns the script that passes the event's data to the page. */
  private readonly listeners = new Map<string, ((data: object) => string)[]>();
  /** Events that happened before the page listened for them, by name. The page gets them later, as on a phone. */
  private readonly kept = new Map<string, object>();
  private readonly answers: Answers = {
    'Preferences.get': ({ key }) => ({ value: this.preferences.get(key!) ?? null }),
    'Preferences.set': ({ key, value }) => void this.preferences.set(key!, value!),
    'Preferences.remove': ({ key }) => void this.preferences.delete(key!),
    'SecureStorage.internalGetItem': ({ prefixedKey }) => ({
      data: this.secrets.get(prefixedKey!) ?? null,
    }),
    'SecureStorage.internalSetItem': ({ prefixedKey, data }) =>
      void this.secrets.set(prefixedKey!, data!),
    'SecureStorage.internalRemoveItem': ({ prefixedKey }) => ({
      success: this.secrets.delete(prefixedKey!),
    }),
    'App.getInfo': () => ({ name: 'Ovra', id: 'com.ovra.app', build: '1', version: '99.0.0' }),
    'CapacitorHttp.request': (options) => this.request(options),
  };

  private constructor(
    readonly page: Page,
    private readonly server: { builtIn: string; actual: string },
  ) {}

  static async play(page: Page, app: string, server: Phone['server']): Promise<Phone> {
    const phone = new Phone(page, server);
    await page.exposeFunction('playedPhone', (call: string) =>
      phone.take(JSON.parse(call) as Call),
    );
    await page.addInitScript(shellScript(app));
    page.on('request', (request) => {
      if (request.isNavigationRequest() && request.frame() === page.mainFrame())
        phone.listeners.clear();
    });
    await page.route('**/_capacitor_http_interceptor_*', (route) => phone.fetch(route));
    return phone;
  }

  answer(method: string, reply: (options: Options) => unknown): void {
    this.answers[method] = reply;
  }

  count(method: string): number {
    return this.calls.filter((call) => call === method).length;
  }

  /** Presses the phone's Back. Capacitor then informs the listeners of its `App` plug-in and the document. */
  async back(): Promise<void> {
    await this.tell('App.backButton', { canGoBack: true });
    await this.page.evaluate("Capacitor.triggerEvent('backbutton', 'document')");
  }

  openLink(url: string): Promise<void> {
    return this.tell('App.appUrlOpen', { url });
  }

  async tapPush(target: object): Promise<void> {
    await this.tell('push', {
      custom: [{ key: 'navigationData', value: JSON.stringify(target) }],
    });
  }

  /** Taps twice without waiting for the result of the first tap, but only after `target` has stopped moving. */
  async doubleTap(target: Locator, pause = 0): Promise<void> {
    await target.tap({ trial: true });
    const { x, y, width, height } = (await target.boundingBox())!;
    const tap = () => this.page.touchscreen.tap(x + width / 2, y + height / 2);
    const first = tap();
    await this.page.waitForTimeout(pause);
    await Promise.all([first, tap()]);
  }

  private async tell(event: string, data: object): Promise<void> {
    const scripts = this.listeners.get(event)?.map((toScript) => toScript(data));
    if (scripts) {
      await this.page.evaluate(scripts.join(';'));
    } else {
      this.kept.set(event, data);
    }
  }

  private listen(event: string, toScript: (data: object) => string): void {
    this.listeners.set(event, [...(this.listeners.get(event) ?? []), toScript]);
    const data = this.kept.get(event);
    this.kept.delete(event);
    if (data) {
      void this.tell(event, data);
    }
  }

  private async take({
    action,
    callbackId,
    pluginId,
    methodName,
    options,
  }: Call): Promise<unknown> {
    if (action === 'engage') {
      this.listen(
        'push',
        (data) => `webengage.push.onCallbackReceived('click', '', ${JSON.stringify(data)})`,
      );
    }
    if (action) {
      return null;
    }
    const method = `${pluginId}.${methodName}`;
    this.calls.push(method);
    if (methodName === 'addListener') {
      this.listen(`${pluginId}.${options['eventName']!}`, (data) => {
        const notice = { callbackId, success: true, save: true, data };
        return `Capacitor.fromNative(${JSON.stringify(notice)})`;
      });
      return null;
    }
    const answer = { callbackId, pluginId, methodName };
    try {
      const data = (await this.answers[method]?.(options)) ?? {};
      return { ...answer, success: true, data };
    } catch (failure) {
      const { message, ...more } = failure as Error;
      return { ...answer, success: false, error: { message, ...more } };
    }
  }

  /** Sends a request as the phone's native HTTP does: without a preflight and without an `Origin` header. */
  private async request({ url, method, headers, data, dataType }: Options): Promise<object> {
    const isForm = dataType === 'formData';
    const sent = new Headers(headers as unknown as Record<string, string>);
    if (isForm) {
      // `fetch` sets this header itself, with the boundary that it puts between the parts of the form.
      sent.delete('Content-Type');
    }
    const text = typeof data === 'string' ? data : JSON.stringify(data);
    const reply = await this.send(url!, {
      method,
      headers: sent,
      body: isForm ? toForm(data as unknown as FormPart[]) : text,
    });
    const answer = await reply.text();
    const type = reply.headers.get('content-type') ?? '';
    return {
      status: reply.status,
      url,
      headers: { 'Content-Type': type },
      data: type.includes('json') && answer ? (JSON.parse(answer) as unknown) : answer,
    };
  }

  /** Answers GET requests, which Capacitor sends to the page's own server with the real address as parameter `u`. */
  private async fetch(route: Route): Promise<void> {
    const headers = Object.fromEntries(
      Object.entries(route.request().headers()).filter(
        ([name]) => !['host', 'origin', 'referer'].includes(name),
      ),
    );
    const url = new URL(route.request().url()).searchParams.get('u')!;
    try {
      const reply = await this.send(url, { headers });
      const contentType = reply.headers.get('content-type') ?? undefined;
      const body = Buffer.from(await reply.arrayBuffer());
      await route.fulfill({ status: reply.status, contentType, body });
    } catch {
      await route.abort('connectionfailed').catch(() => undefined);
    }
  }

  private async send(url: string, init: RequestInit): Promise<Response> {
    // Requests to the servers of other companies fail, so that no test data reaches them.
    if (this.isOffline || new URL(url).hostname !== 'localhost') {
      throw new Error('Unable to resolve host');
    }
    return fetch(url.replace(this.server.builtIn, this.server.actual), init);
  }
}
