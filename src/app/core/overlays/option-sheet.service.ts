import { inject, Injectable, Injector } from '@angular/core';
import type { ActionSheetButton } from '@ionic/angular';
import { isPlatform } from '@ionic/core/components';

import { CommonIconsUrls } from '../constants/common-icons';
import { ScreenBlockService } from './screen-block.service';

/** Lets the member pick one of a few options that slide in from below; on iOS without icons. */
@Injectable({ providedIn: 'root' })
export class OptionSheetService {
  private readonly injector = inject(Injector);
  private readonly screen = inject(ScreenBlockService);

  /** Returns undefined if the member cancels. */
  async choose<T>(
    header: string,
    options: readonly { text: string; icon?: string; data: T }[],
  ): Promise<T | undefined> {
    const cancel = { text: 'Cancel', icon: CommonIconsUrls.CLOSE_BUTTON, role: 'cancel' };
    const hasIcons = !isPlatform('ios') && options.some(({ icon }) => icon);
    const buttons: ActionSheetButton<T>[] = [...options, cancel].map((button) => ({
      ...button,
      icon: hasIcons ? button.icon : undefined,
    }));
    // Block the screen until the sheet is open, because another tap would open a second one.
    const { closed } = await this.screen.blockDuring(this.open<T>(header, buttons));
    return (await closed).data;
  }

  private async open<T>(header: string, buttons: ActionSheetButton<T>[]) {
    const { ActionSheetController } = await import('@ionic/angular/action-sheet-controller');
    const sheet = await this.injector.get(ActionSheetController).create({ header, buttons });
    // Wait until the sheet has closed: an overlay that opens earlier would hide the page from screen readers.
    const closed = sheet.onDidDismiss<T>();
    await sheet.present();
    return { closed };
  }
}
