import { inject, Injectable } from '@angular/core';
import { AlertController } from '@ionic/angular/alert-controller';

import { PermissionDeniedMessages } from './permission-denied-messages';
import type { PermissionErrorType } from './permissions';
import { logWarning } from '../errors/console';
import { SettingsService } from './settings.service';

@Injectable({ providedIn: 'root' })
export class PermissionsService {
  private readonly alerts = inject(AlertController);
  private readonly settings = inject(SettingsService);

  /** Explains the missing permission and leads to the phone's settings. */
  async handlePermissionDenied(
    type: PermissionErrorType,
    onOpenSettings?: () => void,
  ): Promise<void> {
    const alert = await this.alerts.create({
      header: 'Permissions denied',
      message: PermissionDeniedMessages[type],
      animated: true,
      buttons: [
        { text: 'Cancel', role: 'cancel' },
        {
          text: 'Go to settings',
          cssClass: 'primary_button',
          handler: () => {
            onOpenSettings?.();
            this.settings.open().catch((failure: unknown) => {
              logWarning(failure);
            });
          },
        },
      ],
    });
    await alert.present();
  }
}
