import { inject, Injectable } from '@angular/core';

import { environment } from '../../../settings/environment';
import { UtilsService } from '../common/utils.service';
import { logInfo, logWarning } from '../errors/console';

interface Chat {
  id: string;
  question?: string;
  status: string;
}

/** What the chat's plug-in puts into the page on a phone. */
interface ChatKit {
  init(appKey: string, accessKey: string): void;
  setVisitorNameVisibility(isVisible: boolean): void;
  disablePreChatForms(): void;
  getChats(callback: (chats: Chat[] | null) => void): void;
  setQuestion(question: string): void;
  openChatWithID(id: string): void;
  openNewChat(): void;
  endChat(id: string): void;
}

const CLOSED = 'CLOSED';

/** The live chat about a workspace; on in production on a phone. */
@Injectable({ providedIn: 'root' })
export class ZohoSalesIQService {
  private readonly utils = inject(UtilsService);

  init(): void {
    const { kit } = this;
    if (!kit) {
      return;
    }
    const keys = environment.zohoSalesIQKeys;
    if (this.utils.isIos()) {
      kit.init(keys.iosAppKey, keys.iosAccessKey);
    } else {
      kit.init(keys.androidAppKey, keys.androidAccessKey);
    }
    kit.setVisitorNameVisibility(true);
    kit.disablePreChatForms();
  }

  /** Goes on with the open chat about the workspace, if there is one. */
  openWorkspaceHelpWithSlug(workspace: { name: string; slug: string } | null | undefined): void {
    const { kit } = this;
    const question = workspace && `I have queries about ${workspace.name}(${workspace.slug})`;
    if (!kit || !question) {
      logInfo('COULD NOT OPEN THE ZOHO CHAT, ENV MIGHT BE QA / BROWSER OR WORKSPACE IS NULL');
      if (question) {
        logInfo('The chat would begin with:', question);
      }
      return;
    }
    kit.getChats((chats) => {
      const open = chats?.find(
        (chat) => slugIn(chat.question) === workspace.slug && chat.status !== CLOSED,
      );
      if (open) {
        kit.setQuestion('');
        kit.openChatWithID(open.id);
      } else {
        kit.setQuestion(question);
        kit.openNewChat();
      }
    });
  }

  endAllChats(): void {
    const { kit } = this;
    kit?.getChats((chats) => {
      for (const { id } of chats ?? []) {
        kit.endChat(id);
      }
    });
  }

  private get kit(): ChatKit | undefined {
    if (!environment.production || !this.utils.isRealMobileDevice()) {
      return undefined;
    }
    const { ZohoSalesIQ } = window as { ZohoSalesIQ?: ChatKit };
    if (!ZohoSalesIQ) {
      logWarning('This phone build lacks the plug-in of the live chat');
    }
    return ZohoSalesIQ;
  }
}

/** Names may hold parentheses too; the slug stands in the last pair. */
function slugIn(question = ''): string | undefined {
  return /\(([^(]*)\)[^)]*$/.exec(question)?.[1];
}
