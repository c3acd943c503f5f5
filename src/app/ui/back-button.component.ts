import { ChangeDetectionStrategy, Component } from '@angular/core';
import { defineCustomElement } from '@ionic/core/components/ion-back-button.js';

import { IonBackButton } from './framework-parts';

defineCustomElement();

/** The arrow that leads one page back. The framework's own one knows only the outlet that we replace. */
@Component({
  selector: 'ion-back-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class BackButtonComponent extends IonBackButton {}
