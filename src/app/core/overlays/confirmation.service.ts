import { inject, Injectable, Injector } from '@angular/core';

import { ScreenBlockService } from './screen-block.service';

/** Asks the member to confirm an action, for example a deletion. */
@Injectable({ providedIn: 'root' })
export class ConfirmationService {
  private readonly injector = inject(Injector);
  private readonly screen = inject(ScreenBlockService);

  async confirm(question: { header: string; message: string; yes: string }): Promise<boolean> {
    // Block the screen until the question is open, because another tap would ask a second time.
    const { answer } = await this.screen.blockDuring(this.ask(question));
    return (await answer).role === 'destructive';
  }

  private async ask({ yes, ...texts }: { header: string; message: string; yes: string }) {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector.get(AlertController).create({
      ...texts,
      buttons: [
        { text: 'No', role: 'cancel' },
        { text: yes, role: 'destructive' },
      ],
    });
    const answer = alert.onDidDismiss();
    await alert.present();
    return { answer };
  }
}
