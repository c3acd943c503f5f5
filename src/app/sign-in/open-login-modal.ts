import type { Injector } from '@angular/core';

import { modalController } from '../core/overlays/modal-controller';
import { waitForOpeningOverlays } from '../core/overlays/overlays';
import { LoginModalComponent, type LoginModalConfig } from './components/login.modal';

let open: Promise<void> | undefined;

/**
 * Opens the sign-in modal and waits until it is closed. The session then shows whether the guest has signed in.
 * Calls that come while it is open share the same modal.
 */
export async function openLoginModal(injector: Injector, config: LoginModalConfig): Promise<void> {
  open ??= show(injector, config).finally(() => {
    open = undefined;
  });
  await open;
}

async function show(injector: Injector, config: LoginModalConfig): Promise<void> {
  // Wait for overlays that are still opening: the framework keeps the focus in the last one, which must be this modal.
  await waitForOpeningOverlays();
  const modals = modalController(injector);
  const modal = await modals.create({ component: LoginModalComponent, componentProps: { config } });
  const closed = modal.onDidDismiss();
  await modal.present();
  await closed;
}
