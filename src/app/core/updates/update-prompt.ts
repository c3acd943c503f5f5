import type { Injector } from '@angular/core';
import { AlertController } from '@ionic/angular/alert-controller';

import { GlobalService } from '../common/global.service';
import { UtilsService } from '../common/utils.service';
import type { AppVersionInfo } from './startup.service';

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

/** Import this file with the first prompt only: most members never see one. */
export async function showUpdatePrompt(
  injector: Injector,
  { force }: Pick<AppVersionInfo, 'force'>,
): Promise<void> {
  const { title, description, dismiss } = force ? FORCED : OPTIONAL;
  const alert = await injector.get(AlertController).create({
    header: title,
    subHeader: description,
    backdropDismiss: false,
    buttons: [
      ...(dismiss ? [{ text: 'Cancel', role: 'cancel' }] : []),
      { text: 'Update App', handler: () => !openStorePage(injector) },
    ],
  });
  await alert.present();
}

/** Whether there is a store to go to; the alert then waits for the member's return. */
function openStorePage(injector: Injector): boolean {
  const utils = injector.get(UtilsService);
  if (!utils.isRealMobileDevice()) {
    return false;
  }
  const global = injector.get(GlobalService);
  const url = utils.isIos() ? global.getAppStoreId() : global.getPlayStoreId();
  void import('@capacitor/app-launcher').then(({ AppLauncher }) => AppLauncher.openUrl({ url }));
  return true;
}
