import { inject, Injectable, Injector } from '@angular/core';
import type { ActionSheetButton } from '@ionic/angular';

/** Lets the member pick one of a few options that slide in from below. */
@Injectable({ providedIn: 'root' })
export class OptionSheetService {
  private readonly injector = inject(Injector);

  /** Nothing when the member changes their mind. */
  async choose<T>(
    header: string,
    options: readonly { text: string; data: T }[],
  ): Promise<T | undefined> {
    const { ActionSheetController } = await import('@ionic/angular/action-sheet-controller');
    const buttons: ActionSheetButton<T>[] = [...options, { text: 'Cancel', role: 'cancel' }];
    const sheet = await this.injector.get(ActionSheetController).create({ header, buttons });
    const closed = sheet.onWillDismiss<T>();
    await sheet.present();
    return (await closed).data;
  }
}
