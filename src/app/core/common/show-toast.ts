import type { Injector } from '@angular/core';
import { ToastController } from '@ionic/angular/toast-controller';

import { escapeHtml } from './escape-html';

/** In pixels, with its distance to what is below. */
const TALL_MESSAGE = 100;

let lastToast: HTMLIonToastElement | undefined;

/** Its code comes with the first message. */
export async function showToast(
  injector: Injector,
  isLatest: () => boolean,
  message: string,
  closable: boolean,
  cssClass?: string,
): Promise<void> {
  const toast = await injector.get(ToastController).create({
    // The framework reads toasts as HTML, and a server's text may hold anything.
    message: escapeHtml(message),
    duration: 6000,
    // An iPhone's own ones are pale on our pale floor.
    mode: 'md',
    cssClass,
    buttons: closable ? [{ text: 'Close', role: 'cancel' }] : [],
  });
  // Only now: the page that asked may have been left meanwhile, and a hidden bar puts it off the screen.
  const below = (await findLastingSheet()) ?? findLast('ion-footer, app-tabs nav');
  if (!isLatest()) {
    toast.remove();
    return;
  }
  toast.positionAnchor = below;
  // A page that still loads gets its buttons in a moment.
  toast.classList.toggle('above-bar-to-come', !below && findLast('.skeleton') !== undefined);
  void showUntilTap(toast);
  // The framework would lay one over the other.
  void lastToast?.dismiss();
  lastToast = toast;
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
