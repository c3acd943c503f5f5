import { inject, Injectable, Injector } from '@angular/core';
import type { LoadingController } from '@ionic/angular/loading-controller';

import { environment } from '../../../settings/environment';
import type { CameraOptions } from '../device/camera-options.model';
import { CONNECTION_LOST } from '../errors/connection-lost';
import { ScreenBlockService } from '../overlays/screen-block.service';
import { escapeHtml } from './escape-html';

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
  private readonly screen = inject(ScreenBlockService);
  private isExplained = false;
  private toasts = 0;
  private drawn = Promise.resolve();

  /** Shows a message for a few seconds, or until the next tap. If it is `closable`, it also has a "Close" button. */
  async presentToast(message: string, closable = false, cssClass?: string): Promise<void> {
    // The message about the lost connection also explains everything else that fails at the same moment.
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
    // If two messages come at the same moment, show only the later one, even if it was drawn first.
    const isLatest = () => turn === this.toasts;
    this.drawn = import('../overlays/show-toast').then(({ showToast }) =>
      showToast(this.injector, isLatest, message || NO_REASON, closable, cssClass),
    );
    await this.drawn;
  }

  /**
   * Waits until the open message has closed, then shows this one if it is still true. An open message with the same
   * text is not repeated. Returns whether the member has been told.
   */
  async queueToast(message: string, isTrue: () => boolean): Promise<boolean> {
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

  /** Covers and blocks the screen until the work has ended. */
  async showWhile<T>(message: string, work: Promise<T>): Promise<T> {
    // Do not wait for the overlay here: the work may fail before it is open, and the overlay itself may fail to open.
    const opened = this.getLoaderReference(message)
      .then(async (overlay) => {
        await overlay.present();
        return overlay;
      })
      .catch(() => undefined);
    try {
      return await this.screen.blockDuring(work);
    } finally {
      // Wait until the overlay is open: dismissed earlier, it would stay on the screen.
      void (await opened)?.dismiss();
    }
  }

  async getLoadingCtrlReference(
    options: Parameters<LoadingController['create']>[0],
  ): Promise<HTMLIonLoadingElement> {
    const { LoadingController } = await import('@ionic/angular/loading-controller');
    const overlay = await this.injector.get(LoadingController).create(options);
    // With a focus trap, a modal that closes at the same moment would leave the page hidden from screen readers.
    return Object.assign(overlay, { focusTrap: false });
  }

  /** The caller replaces `source` with the one that the member has chosen. */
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

  /** Writes an amount in rupees, or ₹0 if it is missing. `digits` ends with the fewest and the most decimals. */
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
    return `itms-apps://apps.apple.com/app/id${environment.appStoreId}`;
  }

  getPlayStoreId(): string {
    return 'market://details?id=com.ovra.app';
  }
}
