import { inject, Injectable, Injector } from '@angular/core';
import type { LoadingController } from '@ionic/angular/loading-controller';

import { environment } from '../../../settings/environment';
import type { CameraOptions } from '../device/camera-options.model';
import { CONNECTION_LOST } from '../errors/connection-lost';
import { escapeHtml } from './escape-html';
import { ScreenHoldService } from './screen-hold.service';

const cameraOptions: CameraOptions = {
  allowEditing: false,
  quality: 60,
  width: 640,
  height: 640,
  resultType: 'dataUrl',
  source: 'PHOTOS',
};

/** For refusals and failures that give no reason. */
export const NO_REASON = 'Something went wrong, please try again later';

/** The app's toolbox for toasts, loaders and a few fixed values. */
@Injectable({ providedIn: 'root' })
export class GlobalService {
  private readonly injector = inject(Injector);
  private readonly screen = inject(ScreenHoldService);
  private isExplained = false;
  private toasts = 0;
  private drawn = Promise.resolve();

  /** Any tap takes it away; `closable` adds a button that says so, as most toasts have. */
  async presentToast(message: string, closable = false, cssClass?: string): Promise<void> {
    // What fails at once because the connection is lost has been explained by that.
    if (this.isExplained) {
      return;
    }
    if (message === CONNECTION_LOST) {
      this.isExplained = true;
      setTimeout(() => {
        this.isExplained = false;
      });
    }
    this.toasts += 1;
    const turn = this.toasts;
    // Of two that are asked for at once, the later one counts, whichever is drawn first.
    const isLatest = () => turn === this.toasts;
    this.drawn = import('./show-toast').then(({ showToast }) =>
      showToast(this.injector, isLatest, message || NO_REASON, closable, cssClass),
    );
    await this.drawn;
  }

  /** After any other message, if it is still true by then; what that one says already has been said. */
  async mention(message: string, isTrue: () => boolean): Promise<boolean> {
    await this.drawn.catch(() => undefined);
    const open = document.querySelector('ion-toast');
    if (open?.message === escapeHtml(message)) {
      return isTrue();
    }
    await open?.onDidDismiss();
    if (isTrue()) {
      void this.presentToast(message, true);
      return true;
    }
    return false;
  }

  getLoaderReference(message: string): Promise<HTMLIonLoadingElement> {
    return this.getLoadingCtrlReference({ message, htmlAttributes: { 'aria-label': 'Loading' } });
  }

  /** Covers and holds the screen until the work has ended, and never longer. */
  async showWhile<T>(message: string, work: Promise<T>): Promise<T> {
    // The work comes first: it may fail before the overlay is there, and an overlay may fail to come.
    const opened = this.getLoaderReference(message)
      .then(async (overlay) => {
        await overlay.present();
        return overlay;
      })
      .catch(() => undefined);
    try {
      return await this.screen.during(work);
    } finally {
      // One that is closed before it has opened would stay.
      void (await opened)?.dismiss();
    }
  }

  async getLoadingCtrlReference(
    options: Parameters<LoadingController['create']>[0],
  ): Promise<HTMLIonLoadingElement> {
    const { LoadingController } = await import('@ionic/angular/loading-controller');
    const overlay = await this.injector.get(LoadingController).create(options);
    // Or a modal that closes at the same moment would leave the page hidden from screen readers.
    return Object.assign(overlay, { focusTrap: false });
  }

  /** One record for all callers, who set its `source` before they ask for a picture. */
  getCameraOptions(): CameraOptions {
    return cameraOptions;
  }

  getRazorpayOptions() {
    return {
      currency: 'INR',
      key: environment.razorpayKey,
      name: 'Ovra',
      theme: { color: '#1e22aa' },
      amount: 0,
      retry: { enabled: false },
    };
  }

  /** Rupees, none where a record lacks them; the digits are "least integer digits . least - most fraction digits". */
  getCurrency(amount: number | undefined, digits = '1.0-2'): string {
    const [minimumFractionDigits, maximumFractionDigits] = digits
      .slice(digits.indexOf('.') + 1)
      .split('-')
      .map(Number);
    return new Intl.NumberFormat('en-US', {
      style: 'currency',
      currency: 'INR',
      minimumFractionDigits,
      maximumFractionDigits,
    }).format(amount || 0);
  }

  getAppStoreId(): string {
    return 'itms-apps://apps.apple.com/in/app/ovra/id1490001234';
  }

  getPlayStoreId(): string {
    return 'market://details?id=com.ovra.app';
  }
}
