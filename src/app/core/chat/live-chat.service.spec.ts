import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Capacitor } from '@capacitor/core';
import { NavController } from '@ionic/angular/nav-controller';

import { environment } from '../../../settings/environment';
import { FirstScreenService } from '../speed/first-screen.service';
import { LiveChatService } from './live-chat.service';
import { ZohoSalesIQService } from './zoho-sales-iq.service';

const kit = vi.hoisted(() => ({
  start: vi.fn(),
  getChats: vi.fn(),
  openChat: vi.fn(),
  startChat: vi.fn(),
  endChat: vi.fn(),
}));
vi.mock('@capacitor/core', (original) =>
  original<object>().then((core) => Object.assign({}, core, { registerPlugin: () => kit })),
);

const cowork = { name: 'Cowork (One)', slug: 'cowork-one' };
const question = 'I have queries about Cowork (One)(cowork-one)';

describe('live chat', () => {
  const { production } = environment;
  const navigateForward = vi.fn();
  const router = { url: '/workspace' };
  let chat: LiveChatService;

  beforeEach(() => {
    vi.resetAllMocks();
    environment.production = true;
    router.url = '/workspace';
    vi.spyOn(console, 'info').mockReturnValue();
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(Capacitor, 'isPluginAvailable').mockReturnValue(true);
    kit.start.mockResolvedValue(undefined);
    kit.getChats.mockResolvedValue({ chats: [] });
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useValue: { navigateForward } },
        { provide: Router, useValue: router },
      ],
    });
    chat = TestBed.inject(LiveChatService);
  });

  afterEach(() => {
    environment.production = production;
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it.each([
    [
      'the old chat about the workspace if that chat has not been closed',
      { id: '1', question, isClosed: false },
      true,
    ],
    [
      'a new chat if the old chat about the workspace is closed',
      { id: '1', question, isClosed: true },
      false,
    ],
    [
      "a new chat about the workspace if the member's open chat is about another workspace",
      { id: '1', question: 'I have queries about cowork-one(other)', isClosed: false },
      false,
    ],
    [
      "a new chat about the workspace if the member's open chat names no workspace",
      { id: '1', isClosed: false },
      false,
    ],
  ])('opens %s', async (_, known, isOpen) => {
    kit.getChats.mockResolvedValue({ chats: [known] });
    await chat.openHelp(cowork);

    expect(kit.openChat.mock.calls).toEqual(isOpen ? [[{ id: '1' }]] : []);
    expect(kit.startChat.mock.calls).toEqual(isOpen ? [] : [[{ question }]]);
    expect(navigateForward).not.toHaveBeenCalled();
  });

  it.each([
    [
      'if the build has no live chat',
      () => vi.mocked(Capacitor.isPluginAvailable).mockReturnValue(false),
    ],
    ['in a test build', () => (environment.production = false)],
    ['if the chat does not start', () => kit.start.mockRejectedValue(new Error('offline'))],
    [
      'if the chat does not answer',
      () => kit.getChats.mockReturnValue(new Promise(() => undefined)),
    ],
  ])('opens the help pages %s', async (_, prepare) => {
    vi.useFakeTimers();
    prepare();
    const opened = chat.openHelp(cowork);
    await vi.advanceTimersByTimeAsync(10_000);
    await opened;
    expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/account/help-support', {});
  });

  // Without a namespace, Ionic does not treat this element as its own modal. Another test may have loaded Ionic.
  const sheet = document.createElementNS(null, 'ion-modal');

  it.each([
    ['another page', () => (router.url = '/tabs/feed')],
    ['a sheet over the page', () => document.body.appendChild(sheet)],
  ])(
    'opens neither a chat nor the help pages if the member opens %s while the chat is loading',
    async (_, goOn) => {
      for (const isOnline of [true, false]) {
        router.url = '/workspace';
        kit.getChats.mockImplementationOnce(() =>
          isOnline ? Promise.resolve({ chats: [] }) : Promise.reject(new Error('offline')),
        );
        const opened = chat.openHelp(cowork);
        goOn();
        await opened;
        sheet.remove();
      }
      expect(kit.startChat).not.toHaveBeenCalled();
      expect(navigateForward).not.toHaveBeenCalled();
    },
  );

  it('opens no chat if the chat service answers only after the help pages have opened', async () => {
    vi.useFakeTimers();
    let answer: (list: object) => void = vi.fn();
    kit.getChats.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const opened = chat.openHelp(cowork);
    await vi.advanceTimersByTimeAsync(10_000);
    await opened;
    expect(navigateForward).toHaveBeenCalledOnce();
    answer({ chats: [] });
    await vi.advanceTimersByTimeAsync(0);
    expect(kit.startChat).not.toHaveBeenCalled();
  });

  it('endAllChats() waits until the app has shown its first screen', async () => {
    kit.getChats.mockResolvedValue({
      chats: [
        { id: '1', isClosed: true },
        { id: '2', isClosed: false },
      ],
    });
    TestBed.inject(ZohoSalesIQService).endAllChats();
    expect(kit.start).not.toHaveBeenCalled();
    TestBed.inject(FirstScreenService).reportShown();
    await vi.waitFor(() => {
      expect(kit.endChat.mock.calls).toEqual([[{ id: '1' }], [{ id: '2' }]]);
    });
  });
});
