import type { Locator, Page, Route } from '@playwright/test';

import { shellScript } from './shell-script';

type Options = Record<string, string>;
/** What a plug-in answers, by "Plugin.method"; one that is not named answers with nothing. */
type Answers = Record<string, (options: Options) => unknown>;

interface Call {
  /** Of the older plug-ins, which need no answer here. */
  action?: string;
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Options;
}

/** As the shell's script hands it over. */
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

/** Plays the native side of an Android phone, so that the app runs as it does in its shell. */
export class Phone {
  /** "Plugin.method" of each call, oldest first. */
  readonly calls: string[] = [];
  /** Outlive the page, as on a phone. */
  readonly preferences = new Map<string, string>();
  readonly secrets = new Map<string, string>();
  isOffline = false;

  /** By event: the scripts that tell the page. */
  private readonly listeners = new Map<string, ((data: object) => string)[]>();
  /** What happens before the page listens is kept for it, as in the shell. */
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

  /** The shell tells its plug-in's listeners and the document. */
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

  /** As hurried fingers do, once what they aim at has come to rest. */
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

  /** The phone's own HTTP: no preflight, no origin. */
  private async request({ url, method, headers, data, dataType }: Options): Promise<object> {
    const isForm = dataType === 'formData';
    const sent = new Headers(headers as unknown as Record<string, string>);
    if (isForm) {
      // Names the mark between the parts, which is another one here.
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

  /** Calls without a body reach it through an address of the page's own server. */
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
    // What the app sends to other companies stays here.
    if (this.isOffline || new URL(url).hostname !== 'localhost') {
      throw new Error('Unable to resolve host');
    }
    return fetch(url.replace(this.server.builtIn, this.server.actual), init);
  }
}
