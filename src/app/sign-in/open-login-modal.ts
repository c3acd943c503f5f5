import type { ModalController } from '@ionic/angular';

import { LoginModalComponent, type LoginModalConfig } from './components/login.modal';

/** Signs a guest in over the current page; what came of it stands in the session. */
export async function openLoginModal(
  modals: ModalController,
  config: LoginModalConfig,
): Promise<void> {
  const modal = await modals.create({ component: LoginModalComponent, componentProps: { config } });
  const closed = modal.onDidDismiss();
  await modal.present();
  await closed;
}
