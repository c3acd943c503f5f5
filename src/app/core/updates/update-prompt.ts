import type { Injector } from '@angular/core';
import { AlertController } from '@ionic/angular/alert-controller';
import { Platform } from '@ionic/angular/platform';

import { UtilsService } from '../common/utils.service';
import type { AppVersionInfo } from './startup.service';
import { openStorePage } from './store-page';

interface UpdatePromptContent {
  title: string;
  description: string;
  /** Whether the member can close the prompt without the update. */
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

/** Import this file only when a prompt is needed, so that the app starts without this code. */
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
      { text: 'Update App', handler: () => !openStore(injector) },
    ],
  });
  if (dismiss) {
    // Back must close the alert. With `backdropDismiss: false`, Ionic would go back on the page under it instead.
    const back = injector.get(Platform).backButton.subscribeWithPriority(100, () => {
      void alert.dismiss();
    });
    alert.addEventListener('didDismiss', () => {
      back.unsubscribe();
    });
  }
  await alert.present();
}

/** Opens the app store, but only on a phone. Returns true there, so that the alert stays open. */
function openStore(injector: Injector): boolean {
  const isOnPhone = injector.get(UtilsService).isRealMobileDevice();
  if (isOnPhone) {
    void openStorePage(injector);
  }
  return isOnPhone;
}
