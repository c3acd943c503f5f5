import type { Injector } from '@angular/core';

import { modalController } from '../core/common/modal-controller';
import { openingOverlays } from '../core/common/overlays';
import { LoginModalComponent, type LoginModalConfig } from './components/login.modal';

let open: Promise<void> | undefined;

/**
 * Signs a guest in over the current page; what came of it stands in the session. Several calls may ask for it at once.
 */
export async function openLoginModal(injector: Injector, config: LoginModalConfig): Promise<void> {
  open ??= show(injector, config).finally(() => {
    open = undefined;
  });
  await open;
}

async function show(injector: Injector, config: LoginModalConfig): Promise<void> {
  // The framework keeps the focus in the last overlay of the document: this one has to come after the others.
  await openingOverlays();
  const modals = modalController(injector);
  const modal = await modals.create({ component: LoginModalComponent, componentProps: { config } });
  const closed = modal.onDidDismiss();
  await modal.present();
  await closed;
}
