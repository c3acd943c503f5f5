import { inject, Injectable, Injector } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { UtilsService } from '../common/utils.service';
import { StorageService } from '../device/storage.service';
import { StartupService } from './startup.service';

const LAST_PROMPT = 'lastUpdatePrompt';
const DAYS_BETWEEN_PROMPTS = 4;

/** Asks for an update if the installed version of the app is old. */
@Injectable({ providedIn: 'root' })
export class UserActionService {
  private readonly startup = inject(StartupService);
  private readonly utils = inject(UtilsService);
  private readonly storage = inject(StorageService);
  private readonly injector = inject(Injector);
  private isForced = false;

  checkAndShowForceUpdatePopup(): Promise<void> {
    return this.check('force');
  }

  checkAndShowNormalUpdatePopup(): Promise<void> {
    return this.check('update');
  }

  private async check(kind: 'force' | 'update'): Promise<void> {
    if (!(await this.utils.getAppVersion())) {
      return;
    }
    const info = await firstValueFrom(this.startup.checkAppVersion(), { defaultValue: null });
    if (!info?.[kind] || this.isForced) {
      return;
    }
    if (info.force) {
      // On a phone, this prompt stays open until the app is updated, so never show another one.
      this.isForced = true;
    } else {
      if (!(await this.isPromptDue())) {
        return;
      }
      void this.storage.setItem(LAST_PROMPT, new Date());
    }
    const { showUpdatePrompt } = await import('./update-prompt');
    await showUpdatePrompt(this.injector, info);
  }

  private async isPromptDue(): Promise<boolean> {
    const last = await this.storage.getItemAsPromise<Date>(LAST_PROMPT);
    if (!last) {
      return true;
    }
    const due = new Date(last);
    due.setDate(due.getDate() + DAYS_BETWEEN_PROMPTS);
    return Date.now() >= due.getTime();
  }
}
