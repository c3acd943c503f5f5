import { inject, Injectable, Injector } from '@angular/core';
import type { ActionSheetButton } from '@ionic/angular';
import { isPlatform } from '@ionic/core/components';

import { CommonIconsUrls } from '../constants/common-icons';

/** Lets the member pick one of a few options that slide in from below; on iOS without icons. */
@Injectable({ providedIn: 'root' })
export class OptionSheetService {
  private readonly injector = inject(Injector);

  /** Nothing when the member changes their mind. */
  async choose<T>(
    header: string,
    options: readonly { text: string; icon?: string; data: T }[],
  ): Promise<T | undefined> {
    const { ActionSheetController } = await import('@ionic/angular/action-sheet-controller');
    const cancel = { text: 'Cancel', icon: CommonIconsUrls.CLOSE_BUTTON, role: 'cancel' };
    const hasIcons = !isPlatform('ios') && options.some(({ icon }) => icon);
    const buttons: ActionSheetButton<T>[] = [...options, cancel].map((button) => ({
      ...button,
      icon: hasIcons ? button.icon : undefined,
    }));
    const sheet = await this.injector.get(ActionSheetController).create({ header, buttons });
    // What opens while it still closes would leave the page hidden from screen readers.
    const closed = sheet.onDidDismiss<T>();
    await sheet.present();
    return (await closed).data;
  }
}
