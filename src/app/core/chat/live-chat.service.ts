import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Capacitor, registerPlugin } from '@capacitor/core';

import { environment } from '../../../settings/environment';
import { UtilsService } from '../common/utils.service';
import { logInfo, logWarning } from '../errors/console';
import { OPEN_OVERLAYS } from '../overlays/screen-block.service';
import { HelpSupportNavigationService } from '../support/help-support-navigation.service';

interface Chat {
  id: string;
  question?: string;
  isClosed: boolean;
}

/** An open chat with its `id`, or a new chat with its first `question`. */
type WantedChat = { id: string } | { question: string };

/** Our own plug-in in the Android and iOS projects. Only builds with `OVRA_LIVE_CHAT = YES` have it. */
interface LiveChatPlugin {
  start(keys: { appKey: string; accessKey: string }): Promise<void>;
  getChats(): Promise<{ chats: Chat[] }>;
  openChat(chat: { id: string }): Promise<void>;
  startChat(chat: { question: string }): Promise<void>;
  endChat(chat: { id: string }): Promise<void>;
}

const LiveChat = registerPlugin<LiveChatPlugin>('LiveChat');

/** Milliseconds to wait for the plug-in, because it does not always answer. */
const LONGEST_WAIT = 8000;
const resolveAfterTimeout = <T>(meaning: T) =>
  new Promise<T>((resolve) => setTimeout(resolve, LONGEST_WAIT, meaning));

export type ChatWorkspace = { name: string; slug: string } | null | undefined;

/** The chat works only in production builds on a phone. */
@Injectable({ providedIn: 'root' })
export class LiveChatService {
  private readonly router = inject(Router);
  private readonly help = inject(HelpSupportNavigationService);
  private readonly utils = inject(UtilsService);
  private started?: Promise<void>;
  private calls = 0;

  /** Starts the plug-in. Later calls only wait for the first one. If it has failed, the next call tries again. */
  async start(): Promise<void> {
    if (!this.isOn) {
      return;
    }
    const { iosAppKey, iosAccessKey, androidAppKey, androidAccessKey } =
      environment.zohoSalesIQKeys;
    this.started ??= LiveChat.start(
      this.utils.isIos()
        ? { appKey: iosAppKey, accessKey: iosAccessKey }
        : { appKey: androidAppKey, accessKey: androidAccessKey },
    ).catch((failure: unknown) => {
      this.started = undefined;
      throw failure;
    });
    await this.started;
  }

  /**
   * Opens the member's chat about the workspace, or starts a new one. If the chat does not work, opens the help pages.
   * Opens nothing if the member has gone to another page or sheet before the plug-in has answered.
   */
  async openHelp(workspace: ChatWorkspace): Promise<void> {
    const page = this.router.url;
    const call = ++this.calls;
    const isAwaited = () =>
      call === this.calls && this.router.url === page && !document.querySelector(OPEN_OVERLAYS);
    const chat = await Promise.race([this.findChat(workspace), resolveAfterTimeout(null)]);
    if (isAwaited()) {
      // If the chat does not answer in time, do not open the help pages, because the chat may still open.
      const isOpen = chat && (await Promise.race([open(chat), resolveAfterTimeout(true)]));
      if (!isOpen && isAwaited()) {
        this.help.openHelpSupport();
      }
    }
  }

  async endAll(): Promise<void> {
    if (this.isOn) {
      await this.start();
      const { chats } = await LiveChat.getChats();
      await Promise.all(chats.map(({ id }) => LiveChat.endChat({ id })));
    }
  }

  private get isOn(): boolean {
    return environment.production && Capacitor.isPluginAvailable('LiveChat');
  }

  private async findChat(workspace: ChatWorkspace): Promise<WantedChat | null> {
    if (!this.isOn || !workspace) {
      logInfo('COULD NOT OPEN THE ZOHO CHAT, ENV MIGHT BE QA / BROWSER OR WORKSPACE IS NULL');
      return null;
    }
    const { name, slug } = workspace;
    try {
      await this.start();
      const { chats } = await LiveChat.getChats();
      const open = chats.find(({ question, isClosed }) => !isClosed && slugIn(question) === slug);
      return open ? { id: open.id } : { question: `I have queries about ${name}(${slug})` };
    } catch (failure) {
      logWarning(failure);
      return null;
    }
  }
}

async function open(chat: WantedChat): Promise<boolean> {
  try {
    await ('id' in chat ? LiveChat.openChat(chat) : LiveChat.startChat(chat));
    return true;
  } catch (failure) {
    logWarning(failure);
    return false;
  }
}

/** Reads the slug from the last pair of parentheses, because the name of the workspace may also contain parentheses. */
function slugIn(question = ''): string | undefined {
  return /\(([^(]*)\)[^)]*$/.exec(question)?.[1];
}
