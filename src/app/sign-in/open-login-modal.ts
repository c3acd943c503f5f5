import type { Injector } from '@angular/core';

import { modalController } from '../core/common/modal-controller';
import { LoginModalComponent, type LoginModalConfig } from './components/login.modal';

/** Signs a guest in over the current page; what came of it stands in the session. */
export async function openLoginModal(injector: Injector, config: LoginModalConfig): Promise<void> {
  const modals = modalController(injector);
  const modal = await modals.create({ component: LoginModalComponent, componentProps: { config } });
  const closed = modal.onDidDismiss();
  await modal.present();
  await closed;
}
