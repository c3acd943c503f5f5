import { inject, Injectable } from '@angular/core';

import { environment } from '../../../settings/environment';
import { UtilsService } from '../common/utils.service';
import { logInfo } from '../errors/console';

interface Chat {
  id: string;
  question?: string;
  status: string;
}

/** What the chat's kit puts into the page on a phone. */
interface ChatKit {
  CHAT_CLOSED: string;
  init(appKey: string, accessKey: string): void;
  setVisitorNameVisibility(isVisible: boolean): void;
  disablePreChatForms(): void;
  getChats(callback: (chats: Chat[]) => void): void;
  setQuestion(question: string): void;
  openChatWithID(id: string): void;
  openNewChat(): void;
  endChat(id: string): void;
}

/** The live chat about a workspace; on in production on a phone. */
@Injectable({ providedIn: 'root' })
export class ZohoSalesIQService {
  private readonly utils = inject(UtilsService);

  init(): void {
    const { iosAppKey, iosAccessKey, androidAppKey, androidAccessKey } =
      environment.zohoSalesIQKeys;
    if (this.utils.isIos()) {
      this.kit?.init(iosAppKey, iosAccessKey);
    } else {
      this.kit?.init(androidAppKey, androidAccessKey);
    }
    this.kit?.setVisitorNameVisibility(true);
    this.kit?.disablePreChatForms();
  }

  /** Goes on with the open chat about the workspace, if there is one. */
  openWorkspaceHelpWithSlug(workspace?: { name: string; slug: string } | null): void {
    const { kit } = this;
    if (!kit || !workspace) {
      logInfo('COULD NOT OPEN THE ZOHO CHAT, ENV MIGHT BE QA / BROWSER OR WORKSPACE IS NULL');
      return;
    }
    const { name, slug } = workspace;
    kit.getChats((chats) => {
      const open = chats.find(
        ({ question, status }) => slugIn(question) === slug && status !== kit.CHAT_CLOSED,
      );
      if (open) {
        kit.setQuestion('');
        kit.openChatWithID(open.id);
      } else {
        kit.setQuestion(`I have queries about ${name}(${slug})`);
        kit.openNewChat();
      }
    });
  }

  endAllChats(): void {
    const { kit } = this;
    kit?.getChats((chats) => {
      for (const { id } of chats) {
        kit.endChat(id);
      }
    });
  }

  private get kit(): ChatKit | undefined {
    return environment.production && this.utils.isRealMobileDevice()
      ? (window as { ZohoSalesIQ?: ChatKit }).ZohoSalesIQ
      : undefined;
  }
}

/** Names may hold parentheses too; the slug stands in the last pair. */
function slugIn(question = ''): string {
  return question.slice(question.lastIndexOf('(') + 1, question.lastIndexOf(')'));
}
