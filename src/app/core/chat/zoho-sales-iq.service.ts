import { inject, Injectable, Injector } from '@angular/core';

import { logWarning } from '../errors/console';
import { FirstScreenService } from '../speed/first-screen.service';
import type { ChatWorkspace, LiveChatService } from './live-chat.service';

/** The live chat about a workspace. Its code is loaded separately, so that the app starts faster. */
@Injectable({ providedIn: 'root' })
export class ZohoSalesIQService {
  private readonly injector = inject(Injector);

  init(): void {
    this.afterFirstScreen((chat) => chat.start());
  }

  async openWorkspaceHelpWithSlug(workspace: ChatWorkspace): Promise<void> {
    const chat = await this.load();
    await chat.openHelp(workspace);
  }

  endAllChats(): void {
    this.afterFirstScreen((chat) => chat.endAll());
  }

  private afterFirstScreen(step: (chat: LiveChatService) => Promise<void>): void {
    this.injector
      .get(FirstScreenService)
      .shown.then(async () => step(await this.load()))
      .catch(logWarning);
  }

  private async load(): Promise<LiveChatService> {
    const { LiveChatService } = await import('./live-chat.service');
    return this.injector.get(LiveChatService);
  }
}
