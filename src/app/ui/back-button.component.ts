import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { defineCustomElement } from '@ionic/core/components/ion-back-button.js';

import { IonBackButton, IonRouterOutlet } from './framework-parts';

defineCustomElement();

/** The arrow that leads one page back. Ionic's own component does not work with `PageOutletComponent`. */
@Component({
  selector: 'ion-back-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class BackButtonComponent extends IonBackButton {
  private readonly outlet = inject(IonRouterOutlet, { optional: true });
  private readonly pages = inject(NavController);

  override onClick(event: Event): void {
    if (this.outlet?.canGoBack()) {
      super.onClick(event);
    } else {
      // There is no page to go back to, so open Home instead.
      void this.pages.navigateRoot('/tabs/feed');
    }
  }
}
