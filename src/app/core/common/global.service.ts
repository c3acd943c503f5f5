import { inject, Injectable, Injector } from '@angular/core';
import type { LoadingController } from '@ionic/angular/loading-controller';

import { environment } from '../../../settings/environment';
import type { CameraOptions } from '../device/camera-options.model';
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

/** In pixels, with its distance to what is below. */
const TALL_MESSAGE = 100;

/** For refusals and failures that give no reason. */
export const NO_REASON = 'Something went wrong, please try again later';

/** The app's toolbox for toasts, loaders and a few fixed values. */
@Injectable({ providedIn: 'root' })
export class GlobalService {
  private readonly injector = inject(Injector);
  private readonly screen = inject(ScreenHoldService);
  private lastToast?: HTMLIonToastElement;

  async presentToast(message: string, closable = false, cssClass?: string): Promise<void> {
    const { ToastController } = await import('@ionic/angular/toast-controller');
    const toast = await this.injector.get(ToastController).create({
      // The framework reads toasts as HTML, and a server's text may hold anything.
      message: escapeHtml(message || NO_REASON),
      duration: 6000,
      // An iPhone's own ones are pale on our pale floor.
      mode: 'md',
      cssClass,
      buttons: closable ? [{ text: 'Close', role: 'cancel' }] : [],
    });
    // Only now: the page that asked may have been left meanwhile, and a hidden bar puts it off the screen.
    const below = (await findLastingSheet()) ?? findLast('ion-footer, app-tabs nav');
    toast.positionAnchor = below;
    // A page that still loads gets its buttons in a moment.
    toast.classList.toggle('above-bar-to-come', !below && findLast('.skeleton') !== undefined);
    void showUntilTap(toast);
    // The framework would lay one over the other.
    void this.lastToast?.dismiss();
    this.lastToast = toast;
  }

  getLoaderReference(message: string): Promise<HTMLIonLoadingElement> {
    return this.getLoadingCtrlReference({ message });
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

  /** Rupees; the digits are "least integer digits . least - most fraction digits". */
  getCurrency(amount: number, digits = '1.0-2'): string {
    const [minimumFractionDigits, maximumFractionDigits] = digits
      .slice(digits.indexOf('.') + 1)
      .split('-')
      .map(Number);
    return new Intl.NumberFormat('en-US', {
      style: 'currency',
      currency: 'INR',
      minimumFractionDigits,
      maximumFractionDigits,
    }).format(amount);
  }

  getAppStoreId(): string {
    return 'itms-apps://apps.apple.com/in/app/ovra/id1490001234';
  }

  getPlayStoreId(): string {
    return 'market://details?id=com.ovra.app';
  }
}

/** Whoever taps on has read it; over what comes next it would cover buttons and say what no longer holds. */
async function showUntilTap(toast: HTMLIonToastElement): Promise<void> {
  const close = () => void toast.dismiss();
  // The phone's back button is meant for the sheet below, which the framework overlooks while a toast is in sight.
  const goBack = () => {
    toast.classList.add('overlay-hidden');
    close();
  };
  document.addEventListener('ionBackButton', goBack, { capture: true });
  await toast.present();
  document.addEventListener('click', close, { capture: true });
  await toast.onDidDismiss();
  document.removeEventListener('click', close, { capture: true });
  document.removeEventListener('ionBackButton', goBack, { capture: true });
}

function findLast(selector: string): HTMLElement | undefined {
  const found = document.querySelectorAll<HTMLElement>(selector);
  return [...found].findLast((one) => one.getClientRects().length > 0);
}

/** The open sheet, if a message has room above it. Whoever shows one may be about to close the sheet. */
async function findLastingSheet(): Promise<HTMLElement | undefined> {
  // The framework takes this class away when a sheet begins to close.
  const find = () => findLast('.backdrop-no-scroll ion-modal')?.shadowRoot;
  if (find()) {
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  const sheet = find()?.querySelector<HTMLElement>('[part="content"]');
  return sheet && sheet.getBoundingClientRect().top > TALL_MESSAGE ? sheet : undefined;
}
