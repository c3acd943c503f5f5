import {
  ChangeDetectionStrategy,
  Component,
  forwardRef,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { defineCustomElement } from '@ionic/core/components/ion-router-outlet.js';

import { IonRouterOutlet } from './framework-parts';

defineCustomElement();

/**
 * Holds the pages. The framework's own one imports the index of its package, and with it forms, modals
 * and popovers into the start.
 */
@Component({
  selector: 'ion-router-outlet',
  template: '<ng-container #pages />',
  providers: [{ provide: IonRouterOutlet, useExisting: forwardRef(() => PageOutletComponent) }],
  // Pages are created inside this view, and nothing would mark it for them.
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PageOutletComponent extends IonRouterOutlet {
  private readonly pages = viewChild.required('pages', { read: ViewContainerRef });

  /** The framework creates the pages here. */
  get outletContent(): ViewContainerRef {
    return this.pages();
  }
}
