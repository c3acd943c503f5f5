import { inject, Injectable, Injector } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { GlobalService } from '../common/global.service';
import { UtilsService } from '../common/utils.service';
import { StorageService } from '../device/storage.service';
import { StartupService } from './startup.service';

const LAST_PROMPT = 'lastUpdatePrompt';
const DAYS_BETWEEN_PROMPTS = 4;

interface UpdatePromptContent {
  title: string;
  description: string;
  /** The member may go on without the update. */
  dismiss: boolean;
}

const FORCED: UpdatePromptContent = {
  title: 'Update the Ovra app',
  description:
    'You are using an outdated version of the app which is no longer supported.\nPlease update to the latest version to continue using the app.',
  dismiss: false,
};
const OPTIONAL: UpdatePromptContent = {
  title: 'New version available',
  description:
    'You are using an outdated version of the the Ovra app. Update to the latest version to make the most of Ovra.',
  dismiss: true,
};

/** Sends members with an old app to the store. */
@Injectable({ providedIn: 'root' })
export class UserActionService {
  private readonly startup = inject(StartupService);
  private readonly utils = inject(UtilsService);
  private readonly global = inject(GlobalService);
  private readonly storage = inject(StorageService);
  private readonly injector = inject(Injector);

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
    if (!info?.[kind]) {
      return;
    }
    if (info.force) {
      await this.show(FORCED);
    } else if (await this.isPromptDue()) {
      void this.storage.setItem(LAST_PROMPT, new Date());
      await this.show(OPTIONAL);
    }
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

  private async show({ title, description, dismiss }: UpdatePromptContent): Promise<void> {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector.get(AlertController).create({
      header: title,
      subHeader: description,
      backdropDismiss: false,
      buttons: [
        ...(dismiss ? [{ text: 'Cancel', role: 'cancel' }] : []),
        { text: 'Update App', handler: () => !this.openStorePage() },
      ],
    });
    await alert.present();
  }

  /** Whether there is a store to go to; the alert then waits for the member's return. */
  private openStorePage(): boolean {
    if (!this.utils.isRealMobileDevice()) {
      return false;
    }
    const url = this.utils.isIos() ? this.global.getAppStoreId() : this.global.getPlayStoreId();
    void import('@capacitor/app-launcher').then(({ AppLauncher }) => AppLauncher.openUrl({ url }));
    return true;
  }
}
