import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Capacitor, registerPlugin } from '@capacitor/core';

import { environment } from '../../../settings/environment';
import { HelpSupportNavigationService } from '../common/help-support-navigation.service';
import { OPEN_OVERLAYS } from '../common/screen-hold.service';
import { UtilsService } from '../common/utils.service';
import { logInfo, logWarning } from '../errors/console';

interface Chat {
  id: string;
  question?: string;
  isClosed: boolean;
}

/** An open one, or a new one. */
type WantedChat = { id: string } | { question: string };

/** Of the phone projects, in builds that have the keys of a chat. */
interface LiveChatPlugin {
  start(keys: { appKey: string; accessKey: string }): Promise<void>;
  getChats(): Promise<{ chats: Chat[] }>;
  openChat(chat: { id: string }): Promise<void>;
  startChat(chat: { question: string }): Promise<void>;
  endChat(chat: { id: string }): Promise<void>;
}

const LiveChat = registerPlugin<LiveChatPlugin>('LiveChat');

/** The chat's kit does not always answer. */
const LONGEST_WAIT = 8000;
const silence = <T>(meaning: T) =>
  new Promise<T>((resolve) => setTimeout(resolve, LONGEST_WAIT, meaning));

export type ChatWorkspace = { name: string; slug: string } | null | undefined;

/** On in production on a phone. */
@Injectable({ providedIn: 'root' })
export class LiveChatService {
  private readonly router = inject(Router);
  private readonly help = inject(HelpSupportNavigationService);
  private readonly utils = inject(UtilsService);
  private started?: Promise<void>;
  private calls = 0;

  /** Once, or again after a failure. */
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
   * Goes on with the open chat about the workspace, if there is one. Without a chat the help pages open. Who
   * has gone on to something else meanwhile gets neither, unless the kit has been asked by then.
   */
  async openHelp(workspace: ChatWorkspace): Promise<void> {
    const page = this.router.url;
    const call = ++this.calls;
    const isAwaited = () =>
      call === this.calls && this.router.url === page && !document.querySelector(OPEN_OVERLAYS);
    const chat = await Promise.race([this.findChat(workspace), silence(null)]);
    if (isAwaited()) {
      // Once asked, the kit may open the chat at any time, and help pages would get in its way.
      const isOpen = chat && (await Promise.race([open(chat), silence(true)]));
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

/** Names may hold parentheses too; the slug stands in the last pair. */
function slugIn(question = ''): string | undefined {
  return /\(([^(]*)\)[^)]*$/.exec(question)?.[1];
}
