import type { Injector } from '@angular/core';
import { ToastController } from '@ionic/angular/toast-controller';

import { escapeHtml } from '../common/escape-html';

/** The height of a long message in pixels, with the gap below it. */
const TALL_MESSAGE = 100;

let lastToast: HTMLIonToastElement | undefined;

/** Load this file only with `import()`, so that the app can start without the code of toasts. */
export async function showToast(
  injector: Injector,
  isLatest: () => boolean,
  message: string,
  closable: boolean,
  cssClass?: string,
): Promise<void> {
  const toast = await injector.get(ToastController).create({
    // Ionic reads the message as HTML, and a text from the server may contain anything.
    message: escapeHtml(message),
    duration: 6000,
    // The iOS style is pale and hard to see on the app's pale background.
    mode: 'md',
    cssClass,
    buttons: closable ? [{ text: 'Close', role: 'cancel' }] : [],
  });
  // Find the bottom bar only now, because the page may have changed: a hidden bar would put the toast off the screen.
  const below = (await findLastingSheet()) ?? findLast('ion-footer, app-tabs nav');
  if (!isLatest()) {
    toast.remove();
    return;
  }
  toast.positionAnchor = below;
  // A page that is still loading may soon have buttons at the bottom, so leave room for them.
  toast.classList.toggle('above-bar-to-come', !below && findLast('.skeleton') !== undefined);
  void showUntilTap(toast);
  // Close the previous message, because Ionic would show one over the other.
  void lastToast?.dismiss();
  lastToast = toast;
}

/** Shows the toast, and closes it early at the next tap: the member has read it, and it would only be in the way. */
async function showUntilTap(toast: HTMLIonToastElement): Promise<void> {
  const close = () => void toast.dismiss();
  // The phone's back button should close the sheet below, but Ionic ignores that sheet while a toast is visible.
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

/** Returns the open sheet if a message fits above it. Waits first, because the sheet may be about to close. */
async function findLastingSheet(): Promise<HTMLElement | undefined> {
  // Ionic removes this class when the last open sheet begins to close.
  const find = () => findLast('.backdrop-no-scroll ion-modal')?.shadowRoot;
  if (find()) {
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  const sheet = find()?.querySelector<HTMLElement>('[part="content"]');
  return sheet && sheet.getBoundingClientRect().top > TALL_MESSAGE ? sheet : undefined;
}
