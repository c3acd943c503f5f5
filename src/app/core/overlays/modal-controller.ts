import { type Injector, runInInjectionContext } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

/** Import this file only in code that loads after the start, so that the app starts without the code of modals. */
export function modalController(injector: Injector): ModalController {
  return runInInjectionContext(injector, () => new ModalController());
}
